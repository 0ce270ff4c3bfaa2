/*
 * Shows the learner's attempt and, in a game against an opponent, the opponent's attempt below it.
 * Both go through `QuizBestAttemptComponent`, but only the learner's gets `playSuccess`, so the
 * opponent's has no verdict column. Requests to review the answers or start a conversation leave
 * as outputs.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { PlaySuccess } from '@app/api/model/lot-response-result-dto';
import { QuizAttemptDTO } from '@app/api/model/quiz-attempt-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { QuizBestAttemptComponent } from './quiz-best-attempt.component';

/** The learner's attempt and, below it, the opponent's. */
@Component({
  selector: 'trelva-quiz-results',
  imports: [AvatarComponent, MatButton, QuizBestAttemptComponent, SvgIconComponent, TranslatePipe],
  template: `
    <section [attr.aria-label]="'you' | translate">
      <header>
        <h3>{{ 'you' | translate }}</h3>
        <button matButton type="button" (click)="reviewAnswers.emit()">
          <trelva-svg-icon icon="review--small" />
          {{ 'quiz_review_answers' | translate }}
        </button>
      </header>
      <trelva-quiz-best-attempt [attempt]="playerBestAttempt()" [playSuccess]="playSuccess()" />
    </section>
    @if (isPlayAgainstOpponent() && opponentUser(); as opponent) {
      <section [attr.aria-label]="opponent.screenName">
        <header>
          <trelva-avatar
            size="medium"
            showText
            isTitleTextStrong
            [isCursorPointer]="false"
            [logoUrl]="opponent.avatar?.tiny || opponent.avatar?.url"
            [titleText]="opponent.screenName"
            [secondaryText]="opponent.title"
          />
          @if (isChatEnabled()) {
            <button matButton type="button" (click)="startConversation.emit(opponent.userId)">
              <trelva-svg-icon icon="chat-user--small" />
              {{ 'start_a_conversation' | translate }}
            </button>
          }
        </header>
        <trelva-quiz-best-attempt [attempt]="opponentBestAttempt()" />
      </section>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 24px;
    }

    header {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 4px 8px;
      margin-block-end: 8px;
    }

    button {
      margin-inline: -12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizResultsComponent {
  readonly playerBestAttempt = input<QuizAttemptDTO>();
  /**
   * If it is missing while the opponent is known, the section still shows the opponent's header,
   * with no figures below.
   */
  readonly opponentBestAttempt = input<QuizAttemptDTO>();
  /**
   * The section needs this user and `isPlayAgainstOpponent` together. The template tests the flag
   * first because `&&` yields its right operand, which makes `opponent` the user; the other way
   * round it would be the boolean.
   */
  readonly opponentUser = input<UserProfileDTO>();
  readonly isPlayAgainstOpponent = input(false);
  /**
   * Passed on unchanged; the attempt decides whether the value deserves a column.
   */
  readonly playSuccess = input<PlaySuccess>();
  /**
   * Affects only the button inside the opponent's section, so it does nothing when that section is
   * absent.
   */
  readonly isChatEnabled = input(false);

  readonly reviewAnswers = output();
  /**
   * Emits the opponent's `userId`, not the learner's.
   */
  readonly startConversation = output<number>();
}
