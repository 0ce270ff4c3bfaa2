/*
 * Runs a single question: it starts the countdown, collects the choice, and emits it once through
 * submit or timeOut. It doesn't judge the answer; the parent hands the judged one back through the
 * answer input, and that locks the question. Choices are kept as places in the item's own list,
 * while the options are shown in a random order, so the two must not be mixed up.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  OnInit,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { ResponseItem } from '@app/api/model/response-lot-list-dto';
import { AcknowledgementDialogComponent } from '@app/shared/dialogs/acknowledgement-dialog.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { QuizImageComponent } from '@app/shared/media/quiz-image.component';
import { answerOptions, isSingleChoice } from '../../questions/answer-options';
import { AnswerVerdictComponent } from '../../questions/answer-verdict.component';
import { MultipleChoiceComponent } from '../../questions/multiple-choice.component';
import { QuizSingleChoiceQuestionComponent } from '../../questions/quiz-single-choice-question.component';
import { QuizNavigationButtonsComponent } from '../../ui/quiz-navigation-buttons.component';
import { TakeFocusDirective } from '../../ui/take-focus.directive';
import { Countdown } from '../data/countdown';
import { applyRandomOptionOrder, randomPermutation } from '../data/option-order';
import { QuizExplanationComponent } from './quiz-explanation.component';
import { QuizHeaderSubComponent, Standing } from './quiz-header-sub.component';
import { Subject } from 'rxjs';

/** One question from its countdown to its verdict. Each question gets a new one. */
@Component({
  selector: 'trelva-quiz-question-page',
  imports: [
    AnswerVerdictComponent,
    MatButton,
    MultipleChoiceComponent,
    QuizExplanationComponent,
    QuizHeaderSubComponent,
    QuizImageComponent,
    QuizNavigationButtonsComponent,
    QuizSingleChoiceQuestionComponent,
    TakeFocusDirective,
    TranslatePipe,
  ],
  templateUrl: './quiz-question-page.component.html',
  styleUrl: './quiz-question-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizQuestionPageComponent implements OnInit {
  private readonly dialogs = inject(DialogService);

  readonly item = input.required<ItemPublicDTO>();
  /** Once it is given, or the time has run out. */
  readonly answer = input<ResponseItem>();
  /**
   * Shows the explanation after a correct answer, too.
   */
  readonly alwaysShowExplanation = input(false);
  readonly standings = input<readonly Standing[]>([]);

  /** The chosen places in the item's own list of options; none when the time has run out. */
  readonly submitAnswer = output<readonly number[] | undefined>();
  readonly goNext = output();

  private readonly verdict = viewChild<ElementRef<HTMLElement>>('verdict');
  /**
   * Handed to the time-out dialog as its until, and emits when this page goes.
   */
  private readonly destroyed = new Subject<void>();
  private readonly chosen = signal<readonly number[]>([]);
  /**
   * Kept apart from options, because it depends on the item alone. Drawn inside options, the order
   * would change with every click. No options give a permutation of length 0.
   */
  private readonly order = computed(() => randomPermutation(this.item().options?.length ?? 0));

  protected readonly countdown = new Countdown();
  protected readonly isSingle = computed(() => isSingleChoice(this.item()));
  /**
   * The choice is marked first, by places in the item's list, and only then is the result
   * reordered. The other way round, the marks would land on the wrong options.
   */
  protected readonly options = computed(() =>
    applyRandomOptionOrder(answerOptions(this.item(), this.chosen()), this.order()),
  );
  /**
   * A single-choice question needs a choice. Any other can be submitted empty, since "none of
   * them" may be meant. A given answer blocks both.
   */
  protected readonly canSubmit = computed(
    () => !this.answer() && (!this.isSingle() || this.chosen().length > 0),
  );
  /**
   * A missing answer counts as not correct, so this can be true before anything is submitted.
   * Whoever shows the explanation has to look at the answer as well.
   */
  protected readonly hasExplanation = computed(() => {
    const { explanationAfterSubmit, explanationMedia } = this.item();
    return (
      !!(explanationAfterSubmit || explanationMedia) &&
      (!this.answer()?.wasCorrect || this.alwaysShowExplanation())
    );
  });

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      // A countdown left running could call timeOut for a question that is no longer shown.
      this.countdown.stop();
      this.destroyed.next();
    });
  }

  /**
   * Required inputs can't be read in the constructor yet, so the countdown starts here. Without a
   * duration, or with 0, none starts and timeOut isn't called.
   */
  ngOnInit(): void {
    const { duration } = this.item();
    if (duration) {
      this.countdown.start(duration, () => void this.timeOut());
    }
  }

  protected choose(index: number): void {
    // Replaces the list, so it holds one place at most.
    this.chosen.set([index]);
  }

  protected toggle(index: number): void {
    // Builds a new list each time, because a signal sees no change in an array altered in place.
    // From [0, 2], toggling 2 gives [0] and toggling 1 gives [0, 2, 1]: the order is that of
    // choosing.
    this.chosen.update(chosen =>
      chosen.includes(index) ? chosen.filter(one => one !== index) : [...chosen, index],
    );
  }

  protected submit(): void {
    // Stopped before emitting, so that the time can't run out afterwards and send a second answer.
    this.countdown.stop();
    this.submitAnswer.emit(this.chosen());
  }

  private async timeOut(): Promise<void> {
    // What was chosen but not submitted doesn't count.
    this.chosen.set([]);
    // Undefined, not an empty list, which would mean a question submitted without a choice. It is
    // emitted before the dialog opens, so the answer doesn't wait for the learner to close it.
    this.submitAnswer.emit(undefined);
    await this.dialogs.open(AcknowledgementDialogComponent, {
      data: { title: 'quiz_timeout_title', message: 'quiz_timeout_message', buttonText: 'OK' },
      until: this.destroyed,
    });
    // Once the dialog is closed, focus goes to the verdict, if there is one by then.
    this.verdict()?.nativeElement.focus();
  }
}
