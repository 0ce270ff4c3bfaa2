/*
 * Draws one answer as a row with its text and, once results may be shown, its share and number of
 * votes over a bar. The percentage serves both as text and as the CSS width of the bar, which is
 * why it comes with its sign. The component holds no state and handles no clicks; the element
 * around it does that.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** One answer of a poll, with its votes once they may be seen. Content stands before the answer. */
@Component({
  selector: 'trelva-chat-poll-answer',
  imports: [SvgIconComponent],
  template: `
    @if (showResults() && voteCount()) {
      <span class="bar" [style.width]="percentage()"></span>
    }
    <ng-content />
    <span class="answer">{{ answer() }}</span>
    @if (showResults()) {
      <span class="votes"> {{ percentage() }} ({{ voteCount() }})</span>
    }
    @if (showChevron()) {
      <trelva-svg-icon icon="next--small" />
    }
  `,
  styles: `
    :host {
      position: relative;
      isolation: isolate;
      display: flex;
      align-items: center;
      gap: 10px;
      padding: 10px 12px;
      overflow: hidden;
      border: 1px solid var(--answer-frame, var(--mat-sys-outline-variant));
      border-radius: var(--mat-sys-corner-extra-small);
      background: var(--mat-sys-surface);
      color: var(--mat-sys-on-surface);
      font: var(--mat-sys-body-medium);
    }

    :host(.leading) {
      color: var(--mat-sys-primary);
      font: var(--mat-sys-title-small);

      .bar {
        background: color-mix(in srgb, var(--mat-sys-primary) 16%, transparent);
      }
    }

    .bar {
      position: absolute;
      inset-block: 0;
      inset-inline-start: 0;
      z-index: -1;
      background: var(--mat-sys-surface-variant);
      transition: width 0.3s;
    }

    .answer {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .votes {
      white-space: nowrap;
      font-variant-numeric: tabular-nums;
    }
  `,
  host: { '[class.leading]': 'showResults() && isHighestVote()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatPollAnswerComponent {
  readonly answer = input.required<string>();
  /**
   * With 0 votes the bar is left out, but the text still reads "0% (0)" when results are shown.
   */
  readonly voteCount = input(0);
  /** With its sign: "40%". */
  readonly percentage = input('0%');
  /**
   * Has no effect until showResults is set, so the highlighted row doesn't give away the leader
   * early.
   */
  readonly isHighestVote = input(false, { transform: booleanAttribute });
  /**
   * Governs the bar, the numbers and the highlight together.
   */
  readonly showResults = input(false, { transform: booleanAttribute });
  /**
   * Adds an arrow at the end of the row. It is off by default, and the ballot leaves it so.
   */
  readonly showChevron = input(false, { transform: booleanAttribute });
}
