/*
 * Derives what the header and the current step show from the level in QuizPlayService and the user
 * in the store. Nearly all of it hangs on the level signal: a new level brings a new step,
 * opponent and standings and sets the frame's state back. The component doesn't navigate; it emits
 * what should happen, and its parent decides where that leads. It shares the play service and the
 * roleplay session with that parent.
 */
import { CdkScrollable } from '@angular/cdk/scrolling';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { UnlockedLearningContent } from '@app/api/model/unlocked-learning-content';
import { selectCurrentUserInfo, selectIsChatEnabled, selectIsGuestUser } from '@app/core/store';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { LoadingFailedComponent } from '@app/shared/feedback/loading-failed.component';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { StartChat } from '@app/shared/people/start-chat';
import { ContentMode } from '../../frame/data/content-frame';
import { QuizExternalContentComponent } from '../../frame/quiz-external-content.component';
import { QuizResultsContainerComponent } from '../../results/quiz-results-container.component';
import { ActionsHeaderComponent } from '../../ui/actions-header.component';
import { TakeFocusDirective } from '../../ui/take-focus.directive';
import { QuizProceedAction } from '../data/play-sequence';
import { QuizPlayService } from '../data/quiz-play.service';
import { RoleplaySession } from '../../roleplay/data/roleplay-session';
import { RoleplayChatbotContainerComponent } from '../../roleplay/ui/roleplay-chatbot-container.component';
import { Player } from './player';
import { ProgressLabelComponent } from './progress-label.component';
import { QuizAttachmentsPageComponent } from './quiz-attachments-page.component';
import { Standing } from './quiz-header-sub.component';
import { QuizMultipleIntroPageComponent } from './quiz-multiple-intro-page.component';
import { QuizQuestionPageComponent } from './quiz-question-page.component';

/** The header of the player and, below it, the step that is being played. */
@Component({
  selector: 'trelva-quiz-base-layout',
  imports: [
    ActionsHeaderComponent,
    CdkScrollable,
    EmptyViewComponent,
    LoadingFailedComponent,
    LoadingSpinnerComponent,
    MatButton,
    ProgressLabelComponent,
    QuizAttachmentsPageComponent,
    QuizExternalContentComponent,
    QuizMultipleIntroPageComponent,
    QuizQuestionPageComponent,
    QuizResultsContainerComponent,
    RecordStateComponent,
    RoleplayChatbotContainerComponent,
    TakeFocusDirective,
    TranslatePipe,
  ],
  templateUrl: './quiz-base-layout.component.html',
  styleUrl: './quiz-base-layout.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizBaseLayoutComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly store = inject(Store);
  protected readonly play = inject(QuizPlayService);
  protected readonly roleplay = inject(RoleplaySession);
  protected readonly chat = new StartChat();

  readonly isDrawerOpened = input(false);

  readonly proceedTo = output<QuizProceedAction>();
  readonly showUnlockableContentResultDialog = output<UnlockedLearningContent[] | undefined>();
  readonly deactivateDrawer = output();

  /**
   * Undefined unless external content is being shown. Public, so that whoever holds the layout can
   * reach the frame through it.
   */
  readonly externalContent = viewChild(QuizExternalContentComponent);
  /**
   * A required query throws when it is read before the view exists, so it is read only after
   * rendering.
   */
  private readonly stepArea = viewChild.required<ElementRef<HTMLElement>>('stepArea');
  private readonly currentUser = this.store.selectSignal(selectCurrentUserInfo);
  private readonly hasChat = this.store.selectSignal(selectIsChatEnabled);
  private readonly isGuest = this.store.selectSignal(selectIsGuestUser);

  /**
   * The signal itself, not its present value: calling level() below is what makes the computed
   * values follow it.
   */
  protected readonly level = this.play.level.value;
  /** Each level has a frame of its own, which starts anew. */
  protected readonly isIFrameLoaded = linkedSignal({ source: this.level, computation: () => false });
  /**
   * Can be changed while a level is played, and falls back to 'ANNOTATION' as soon as the level
   * signal yields another value.
   */
  protected readonly mode = linkedSignal({
    source: this.level,
    computation: (): ContentMode => 'ANNOTATION',
  });
  /**
   * Undefined while no level is loaded.
   */
  protected readonly step = computed(() => this.level()?.currentStep());
  /**
   * The details decide: without playAgainstOpponent there is none, even if the level's logic holds
   * one. Players, standings and chat all rely on this.
   */
  private readonly opponent = computed(() =>
    this.play.details().playAgainstOpponent ? this.level()?.logic.opponent : undefined,
  );
  /**
   * Without an opponent the last condition holds as well, since undefined is not 'BOT'; then the
   * two settings from the store decide alone.
   */
  protected readonly isChatEnabled = computed(
    () => this.hasChat() && !this.isGuest() && this.opponent()?.accountStatus !== 'BOT',
  );
  /**
   * flat() removes the empty list that stands for a missing opponent: [user, []] becomes [user],
   * and [user, opponent] stays as it is.
   */
  protected readonly players = computed<Player[]>(() => [this.currentUser(), this.opponent() ?? []].flat());
  /**
   * The learner has to come first, because the sub-header marks the first entry as the learner's
   * own. Empty unless both a level and an opponent are there.
   */
  protected readonly standings = computed<Standing[]>(() => {
    const [level, opponent] = [this.level(), this.opponent()];
    return level && opponent
      ? [
          { ...this.currentUser(), points: level.userPoints() },
          { ...opponent, points: level.opponentPoints() },
        ]
      : [];
  });

  constructor() {
    // Runs after rendering, when the new step is already in the DOM. A new step would otherwise
    // open at the place to which the last one was scrolled.
    afterRenderEffect(() => {
      // Read only to be tracked: without this line a change of step would not run the effect
      // again.
      this.step();
      // In a low window all of it scrolls.
      [this.host, this.stepArea()].forEach(area => (area.nativeElement.scrollTop = 0));
    });
  }

  protected exit(): void {
    // Nothing is left to do in a frame, after a response, or in a lesson.
    const isDone =
      this.step()?.pageType === 'IFRAME' ||
      !!this.level()?.submitResponse() ||
      this.play.details().quizType === 'LESSON';
    // Unsent answers outweigh isDone: a lesson that still has some emits 'EXIT'. 'FINISH' may
    // offer the next content, 'EXIT' doesn't.
    this.proceedTo.emit(isDone && !this.play.hasUnsentAnswers() ? 'FINISH' : 'EXIT');
  }
}
