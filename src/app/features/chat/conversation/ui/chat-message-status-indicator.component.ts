/*
 * Turns the status of a pending message into a warning button, a spinner or nothing. A failed
 * message gets the button at once, while a pending one has to outlast a short delay before the
 * spinner shows. The menu behind the button only reports the choice, and the parent resends or
 * deletes.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatIconButton } from '@angular/material/button';
import { PendingMessageStatus } from '@app/core/chat/pending-chat-message';
import { MenuService } from '@app/shared/dialogs/menu/menu.service';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { map, timer } from 'rxjs';

/** Most messages are confirmed within so many milliseconds, and a spinner would only flicker. */
const USUAL_WAIT = 200;

/** Beside an own message that the server hasn't confirmed: it is on its way, or it failed. */
@Component({
  selector: 'trelva-chat-message-status-indicator',
  imports: [LoadingSpinnerComponent, MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    @if (status() === 'FAILED') {
      <button
        matIconButton
        type="button"
        aria-haspopup="menu"
        [attr.aria-label]="'retry_or_delete' | translate"
        (click)="openMenu($event)"
      >
        <trelva-svg-icon icon="warning-full--medium" />
      </button>
    } @else if (status() === 'PENDING' && isOverdue()) {
      <trelva-loading-spinner hideText text="sending" />
    }
  `,
  styles: `
    :host {
      --mat-icon-button-icon-color: var(--mat-sys-error);
    }

    trelva-loading-spinner {
      width: 40px;
      line-height: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessageStatusIndicatorComponent {
  private readonly menus = inject(MenuService);

  /**
   * Undefined for a message without a pending status, and then nothing is rendered.
   */
  readonly status = input<PendingMessageStatus>();

  readonly resendMessage = output();
  readonly deleteMessage = output();

  /**
   * Undefined at first, then true for good. The wait counts from the creation of this component,
   * not from a change of status, so a retry later on in the same instance shows the spinner
   * immediately. toSignal() also ends the timer if the component goes first.
   */
  protected readonly isOverdue = toSignal(timer(USUAL_WAIT).pipe(map(() => true)));

  protected openMenu({ currentTarget }: Event): void {
    void this.menus.open(currentTarget, [
      { text: 'retry', icon: 'retry--small', run: () => this.resendMessage.emit() },
      { text: 'delete', icon: 'delete--small', isDanger: true, run: () => this.deleteMessage.emit() },
    ]);
  }
}
