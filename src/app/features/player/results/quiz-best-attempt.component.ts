/*
 * Lays out one attempt as pairs of label and value: score, badge, verdict and rank in the first
 * list, points in the second. Score and points appear for any attempt, while the other columns
 * each have a condition of their own. A missing badge drops its column, but 'NOTHING' keeps it
 * with a dash. The verdict column needs exactly 'PASSED' or 'FAILED', so 'FINISHED' adds none.
 * Names and icons come from `AwardComponent`.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PlaySuccess } from '@app/api/model/lot-response-result-dto';
import { QuizAttemptDTO } from '@app/api/model/quiz-attempt-dto';
import { AwardComponent } from './award.component';

/** What one attempt achieved, as the server counted it. */
@Component({
  selector: 'trelva-quiz-best-attempt',
  imports: [AwardComponent, TranslatePipe],
  template: `
    @if (attempt(); as attempt) {
      <dl class="score">
        <div>
          <dt class="details">{{ 'score' | translate }}</dt>
          <dd>{{ attempt.ratingRounded }}%</dd>
        </div>
        @if (attempt.badge; as badge) {
          <div>
            <dt class="details">{{ 'achievement' | translate }}</dt>
            <dd>
              @if (badge === 'NOTHING') {
                -
              } @else {
                <trelva-award showText [kind]="badge" />
              }
            </dd>
          </div>
        }
        @if (playSuccess() === 'PASSED' || playSuccess() === 'FAILED') {
          <div>
            <dt class="details">{{ 'quiz_test_result' | translate }}</dt>
            <dd><trelva-award showText [kind]="playSuccess()" /></dd>
          </div>
        }
        @if (attempt.leaderboardEnabled) {
          <div class="rank">
            <dt class="details">{{ 'Rank' | translate }}</dt>
            <dd>{{ attempt.leaderBoardRank ?? '-' }}</dd>
          </div>
        }
      </dl>
      <dl>
        <div>
          <dt class="details">{{ 'points' | translate }}</dt>
          <dd>{{ attempt.numberOfReachedPoints }}/{{ attempt.availableTotalPoints }}</dd>
        </div>
      </dl>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;

      @media (min-width: 1194px) {
        grid-template-columns: 1fr minmax(112px, auto);
      }
    }

    dl {
      display: flex;
      flex-wrap: wrap;
      gap: 12px 24px;
      margin: 0;
      padding: 12px 16px;
      border-radius: 8px;
      background: var(--mat-sys-background);
    }

    dd {
      display: flex;
      align-items: center;
      min-height: 32px;
      margin: 0;
      font: var(--mat-sys-title-large);
    }

    trelva-award {
      font: var(--mat-sys-title-small);
    }

    .rank {
      @media (min-width: 600px) {
        margin-inline-start: auto;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizBestAttemptComponent {
  /**
   * Without an attempt nothing is rendered, not even zeros. The numbers are printed as they
   * arrive: a `ratingRounded` of 70 with 7 of 10 points reads 70% and 7/10, with neither derived
   * from the other. `leaderboardEnabled` alone decides whether the rank column exists; a missing
   * rank then shows as a dash.
   */
  readonly attempt = input<QuizAttemptDTO | null>();
  /** Only for a test: its verdict. */
  readonly playSuccess = input<PlaySuccess | '' | null>();
}
