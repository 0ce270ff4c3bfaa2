/*
 * Draws a ring in plain CSS next to a translated text. The inputs feed the template alone; the
 * surroundings set size and direction through the custom properties --spinner-size and
 * --spinner-direction, which fall back to 20px and row.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A turning ring with a text. It keeps its place while nothing loads, so that nothing moves. */
@Component({
  selector: 'trelva-loading-spinner',
  imports: [TranslatePipe],
  template: `
    <span class="row" role="status" [class.idle]="!isLoading()">
      <span class="ring"></span>
      <span [class.visually-hidden]="hideText()">{{ text() | translate }}</span>
    </span>
  `,
  styles: `
    :host {
      display: block;
      text-align: center;
    }

    .row {
      display: inline-flex;
      flex-direction: var(--spinner-direction, row);
      align-items: center;
      gap: 8px;
      color: var(--mat-sys-on-surface-variant);
    }

    .ring {
      flex: none;
      box-sizing: border-box;
      width: var(--spinner-size, 20px);
      height: var(--spinner-size, 20px);
      border: 2px solid var(--mat-sys-outline-variant);
      border-top-color: var(--mat-sys-primary);
      border-radius: 50%;
      animation: turn 1s linear infinite;
    }

    .idle {
      visibility: hidden;

      .ring {
        animation: none;
      }
    }

    @keyframes turn {
      to {
        rotate: 1turn;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingSpinnerComponent {
  /**
   * False hides the row by visibility, which keeps its space but also takes the status text from
   * screen readers, and stops the animation.
   */
  readonly isLoading = input(true);
  /**
   * The bare attribute counts as true. The text stays in the DOM, so the status role still has
   * something to announce.
   */
  readonly hideText = input(false, { transform: booleanAttribute });
  readonly text = input('loading');
}
