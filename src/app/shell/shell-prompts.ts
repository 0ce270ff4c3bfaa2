import { Injectable, inject } from '@angular/core';
import { NotificationPrompts } from '@app/core/notifications/notification-prompts';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { firstValueFrom, map } from 'rxjs';
import { TermsOfUseService } from './terms-of-use/terms-of-use.service';

/** What signed-in users are asked while they work. */
@Injectable()
export class ShellPrompts extends NotificationPrompts {
  readonly #notices = inject(SnackBarNotificationService);
  readonly #termsOfUse = inject(TermsOfUseService);

  async offerNotifications(): Promise<boolean> {
    await this.#notices.whenFree();
    return firstValueFrom(
      this.#notices
        .addSnackBarNotification({ message: 'notifications_offer', action: 'notifications_allow' }, 'action')
        .pipe(map(({ dismissedByAction }) => dismissedByAction)),
    );
  }

  confirmChangedTerms(): Promise<boolean> {
    return firstValueFrom(this.#termsOfUse.getUserConfirmation(false));
  }
}
