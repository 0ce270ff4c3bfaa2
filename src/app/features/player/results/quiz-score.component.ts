/*
 * Puts the percentage and up to two signs, badge and verdict, on one unwrapped line. `showText` is
 * left off, so the names of the awards are only visually hidden. A missing badge or verdict takes
 * up no room.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PlaySuccess } from '@app/api/model/lot-response-result-dto';
import { Badge } from '@app/api/model/quiz-play-details';
import { AwardComponent } from './award.component';

/** The score of a content in one line, for its card. */
@Component({
  selector: 'trelva-quiz-score',
  imports: [AwardComponent, TranslatePipe],
  template: `
    <span class="details"
      >{{ 'score' | translate }}{{ ':' | translate }} <strong>{{ ratingRounded() ?? 0 }}%</strong></span
    >
    <trelva-award [kind]="badge()" />
    <trelva-award [kind]="playSuccess()" />
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: 4px;
      white-space: nowrap;
    }

    strong {
      color: var(--mat-sys-on-surface);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizScoreComponent {
  readonly badge = input<Badge | null>();
  readonly playSuccess = input<PlaySuccess | null>();
  /**
   * Null and undefined show as 0%, so a content without a rating looks the same as one rated 0.
   */
  readonly ratingRounded = input<number | null>();
}
