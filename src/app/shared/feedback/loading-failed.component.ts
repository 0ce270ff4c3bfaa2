/*
 * Shows a message, whatever the parent puts between the tags, and a button; loading again is left
 * to the parent. Two flags choose the look. With neither, a round sign stands above a larger text.
 * With isBesideContent the sign goes, and with it the larger font, which the style ties to the
 * sign. With isAboveContent the sign goes too, and the parts form a wrapping row on an error
 * background.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TextKey } from '@app/core/language/text-key';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Says that something could not be loaded, and offers to try again. */
@Component({
  selector: 'trelva-loading-failed',
  imports: [MatButton, SvgIconComponent, TranslatePipe],
  template: `
    @if (!isBesideContent() && !isAboveContent()) {
      <span class="sign"><trelva-svg-icon icon="error--medium" /></span>
    }
    <p role="alert">{{ message() | translate }}</p>
    <ng-content />
    <button matButton="outlined" type="button" (click)="retry.emit()">{{ buttonText() | translate }}</button>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: 12px;
    }

    :host(.above-content) {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      padding: 12px 16px;
      background: var(--mat-sys-error-container);

      > p {
        flex: 1 1 120px;
      }
    }

    .sign {
      display: grid;
      place-items: center;
      width: 56px;
      height: 56px;
      border-radius: 50%;
      background: var(--mat-sys-error-container);
      color: var(--mat-sys-error);
    }

    .sign + p {
      font: var(--mat-sys-title-medium);
    }
  `,
  host: { '[class.above-content]': 'isAboveContent()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingFailedComponent {
  /** What was loaded before still shows: then one quiet line is enough. */
  readonly isBesideContent = input(false, { transform: booleanAttribute });
  /** The same over a `trelvaOutdated` list, which would be taken for the answer. */
  readonly isAboveContent = input(false, { transform: booleanAttribute });
  /**
   * The default is general; a parent that knows what failed can pass a more precise key.
   */
  readonly message = input<TextKey>('loading_failed');
  readonly buttonText = input<TextKey>('try_again');
  /**
   * Emits at each press and changes nothing here: the message stays until the parent takes it
   * away.
   */
  readonly retry = output();
}
