import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { AnswerResult } from '../data/poll-results';
import { ChatPollAnswerComponent } from './chat-poll-answer.component';

/**
 * The answers to choose from, once. They are buttons, because the arrow keys of native radio buttons would
 * cast a vote on the way to another answer.
 */
@Component({
  selector: 'trelva-poll-ballot',
  imports: [ChatPollAnswerComponent],
  template: `
    @let isCast = chosen() !== undefined;
    @for (result of results(); track $index) {
      <button
        type="button"
        role="radio"
        [attr.aria-checked]="$index === chosen()"
        [attr.aria-disabled]="isCast"
        (click)="isCast || choose.emit($index)"
      >
        <trelva-chat-poll-answer
          [answer]="result.answer"
          [isHighestVote]="result.isHighest"
          [percentage]="result.percent + '%'"
          [showResults]="showResults()"
          [voteCount]="result.votes"
        >
          <span class="mark"></span>
        </trelva-chat-poll-answer>
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 6px;
    }

    button {
      padding: 0;
      border: 0;
      border-radius: var(--mat-sys-corner-extra-small);
      background: none;
      text-align: start;

      &[aria-disabled='false'] {
        cursor: pointer;

        &:hover {
          --answer-frame: var(--mat-sys-primary);
        }
      }
    }

    .mark {
      flex: none;
      box-sizing: border-box;
      width: 18px;
      height: 18px;
      border: 2px solid var(--mat-sys-outline);
      border-radius: 50%;
      background: var(--mat-sys-surface);

      [aria-checked='true'] & {
        border: 6px solid var(--mat-sys-primary);
      }
    }
  `,
  host: { role: 'radiogroup' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PollBallotComponent {
  readonly results = input.required<readonly AnswerResult[]>();
  /** The position of the user's answer, also while it is on its way. */
  readonly chosen = input<number>();
  readonly showResults = input(false, { transform: booleanAttribute });

  readonly choose = output<number>();
}
