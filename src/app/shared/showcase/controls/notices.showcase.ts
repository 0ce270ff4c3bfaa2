/*
 * Offers a button for each snack bar type and two for awkward texts. Every click goes through one
 * method, which wraps the text and passes it with its type to the notification service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import {
  SnackBarNotificationService,
  SnackBarNotificationType,
} from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { plainText } from '@app/core/language/text-key';
import { StateComponent } from '../state.component';

const LONG = 'The file “Winter blend recipe (final, really).pdf” is too large: at most 25.00 MB can be sent.';

@Component({
  selector: 'trelva-notices-showcase',
  imports: [MatButton, StateComponent],
  template: `
    <trelva-state name="types">
      @for (type of types; track type) {
        <button matButton="outlined" (click)="notify(type, 'Saved, as “' + type + '”')">{{ type }}</button>
      }
    </trelva-state>
    <trelva-state name="long text">
      <button matButton="outlined" (click)="notify('error', long)">long</button>
      <button matButton="outlined" (click)="notify('error', word)">one word</button>
    </trelva-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class NoticesShowcase {
  private readonly notices = inject(SnackBarNotificationService);

  /**
   * The const assertion keeps the literal types, so a value from the loop can be passed to notify;
   * as plain strings they would not fit its parameter.
   */
  protected readonly types = ['success', 'error', 'warning', 'neutral', 'action'] as const;
  protected readonly long = LONG;
  /**
   * 96 characters without a space, which gives a line no ordinary place to break.
   */
  protected readonly word = 'Betriebsferienvertretungsplanung'.repeat(3);

  /**
   * Only the action type gets a button label; the other types pass undefined.
   */
  protected notify(type: SnackBarNotificationType, message: string): void {
    this.notices.addSnackBarNotification(
      { message: plainText(message), action: type === 'action' ? 'refresh_now' : undefined },
      type,
    );
  }
}
