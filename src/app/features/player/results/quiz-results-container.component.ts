/*
 * Steers what the learner sees after submitting a level. The `view` signal names the current
 * stage: `firstResultView` picks the first one, and `leaveLastLevel` picks the one after the last
 * level. Both go through `show`, which also asks the parent for the dialog on unlocked content
 * when the content's result opens. Ways out of the results are outputs, so the parent does the
 * navigating.
 */
import {
  ChangeDetectionStrategy,
  Component,
  Injector,
  OnInit,
  afterNextRender,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { LotResponseResultDTO } from '@app/api/model/lot-response-result-dto';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { UnlockedLearningContent } from '@app/api/model/unlocked-learning-content';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { BackLinkComponent } from '@app/shared/layout/back-link.component';
import { QuizLevelPlayedComponent } from '../review/quiz-level-played.component';
import { QuizLevelsPlayedContainerComponent } from '../review/quiz-levels-played-container.component';
import { TakeFocusDirective } from '../ui/take-focus.directive';
import { QuizPassFailComponent } from './quiz-pass-fail.component';
import { QuizResultsComponent } from './quiz-results.component';
import { ResultView, firstResultView, viewAfterLastLevel } from './result-view';

/** What follows a submitted level: results, the verdict of a test, the review, and the ways on. */
@Component({
  selector: 'trelva-quiz-results-container',
  imports: [
    BackLinkComponent,
    MatButton,
    QuizLevelPlayedComponent,
    QuizLevelsPlayedContainerComponent,
    QuizPassFailComponent,
    QuizResultsComponent,
    TakeFocusDirective,
    TranslatePipe,
  ],
  templateUrl: './quiz-results-container.component.html',
  styleUrl: './quiz-results-container.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizResultsContainerComponent implements OnInit {
  /**
   * Needed because `show` runs outside an injection context, where `afterNextRender` can't find an
   * injector by itself.
   */
  private readonly injector = inject(Injector);

  readonly quizResults = input.required<LotResponseResultDTO>();
  readonly quizDetails = input.required<QuizPlayDetailsDTO>();
  readonly opponentUser = input<UserProfileDTO>();
  readonly isChatEnabled = input(false);
  readonly moduleId = input<number>();

  readonly nextLevel = output();
  readonly exitQuiz = output<'FINISH'>();
  readonly repeat = output();
  readonly startConversation = output<number>();
  /**
   * The payload is undefined when the result carries no unlocked content, so the listener has to
   * handle that.
   */
  readonly showUnlockableContentResultDialog = output<UnlockedLearningContent[] | undefined>();

  /**
   * 'level' is just the starting value; `ngOnInit` replaces it with the computed view.
   */
  protected readonly view = signal<ResultView>('level');
  protected readonly showAnswersReview = signal(false);
  /**
   * Levels count up to `totalCount`, so with three levels only sequence 3 is final.
   */
  protected readonly isFinalLevel = computed(
    () => this.quizResults().responseLot.sequence === this.quizDetails().totalCount,
  );

  /**
   * The required inputs aren't set yet in the constructor, so the first view is chosen here.
   */
  ngOnInit(): void {
    this.show(firstResultView(this.quizDetails(), this.quizResults().responseLot.sequence));
  }

  /**
   * Leads to the verdict for a test and straight to the content's result otherwise.
   */
  protected leaveLastLevel(): void {
    this.show(viewAfterLastLevel(this.quizDetails()));
  }

  /**
   * Switch views through this method: setting `view` directly to 'content' would skip the dialog.
   * Each call with 'content' emits once more.
   */
  protected show(view: ResultView): void {
    this.view.set(view);
    if (view === 'content') {
      const read = () =>
        this.showUnlockableContentResultDialog.emit(this.quizResults().unlockedLearningContent);
      // Once the results have the focus: the dialog gives it back to where it found it.
      afterNextRender({ read }, { injector: this.injector });
    }
  }
}
