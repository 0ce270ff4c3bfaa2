/*
 * Renders one notice: an icon that depends on its type, the translated message, an optional action
 * button and a close button. It neither times nor removes itself. Both buttons only emit how the
 * notice was closed, and the service that created it destroys it and passes the result on.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TextParams, UiText } from '@app/core/language/text-key';

/**
 * The type is also the CSS class of the host. In the service, "action" notices have no time limit,
 * and "error" is announced assertively.
 */
export type SnackBarNotificationType = 'success' | 'error' | 'warning' | 'neutral' | 'action';

export interface SnackBarNotificationData {
  message: UiText;
  /**
   * Values for the placeholders of the message; the action's label is translated without them.
   */
  params?: TextParams;
  /** The label of the link that acts on the notice. */
  action?: UiText;
}

/**
 * Running out of time, being replaced and a change of page count as not taken, just like the close
 * button.
 */
export interface SnackBarNotificationResult {
  /** Whether the user took the notice's action, and didn't only close it. */
  dismissedByAction: boolean;
}

/**
 * The record type demands an entry for each type, so a new one can't be forgotten. Undefined means
 * that the template leaves the icon out.
 */
const ICONS: Record<SnackBarNotificationType, IconName | undefined> = {
  success: 'success-info--small',
  error: 'error--small',
  warning: 'warning--small',
  neutral: 'warning--small',
  action: undefined,
};

/** The strip at the top of the window; `SnackBarNotificationService` shows it. */
@Component({
  selector: 'trelva-snack-bar-notification',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    @if (icon(); as icon) {
      <trelva-svg-icon [icon]="icon" />
    }
    <span class="message">{{ data().message | translate: data().params }}</span>
    @if (data().action; as action) {
      <button type="button" class="action" (click)="dismissWithAction()">{{ action | translate }}</button>
    }
    <button type="button" class="close" [attr.aria-label]="'close' | translate" (click)="dismiss()">
      <trelva-svg-icon icon="close--tiny" size="xsmall" />
    </button>
  `,
  styleUrl: './snack-bar-notification.component.scss',
  // A popover stands above open dialogs and menus.
  host: { popover: 'manual', '[class]': 'data().type' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SnackBarNotificationComponent {
  readonly data = input.required<SnackBarNotificationData & { type: SnackBarNotificationType }>();
  readonly closed = output<SnackBarNotificationResult>();

  protected readonly icon = computed(() => ICONS[this.data().type]);

  dismissWithAction(): void {
    this.closed.emit({ dismissedByAction: true });
  }

  dismiss(): void {
    this.closed.emit({ dismissedByAction: false });
  }
}
