/*
 * Shows a message with a button to close it, and keeps no state of its own. The `alert` role sits
 * on the host element, which stays in place while empty, so that a message arriving later is
 * announced.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** What went wrong in a sign-in form; shows nothing without a message. */
@Component({
  selector: 'trelva-error-banner',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    @if (message(); as message) {
      <trelva-svg-icon icon="error--small" />
      <span>{{ message }}</span>
      <button type="button" [attr.aria-label]="'close' | translate" (click)="dismiss.emit()">
        <trelva-svg-icon icon="close--tiny" size="xsmall" />
      </button>
    }
  `,
  styleUrl: './error-banner.component.scss',
  host: { role: 'alert' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorBannerComponent {
  /** Already translated. */
  readonly message = input<string>();

  /**
   * Only reports the press: the message stays until the parent empties `message`.
   */
  readonly dismiss = output();
}
