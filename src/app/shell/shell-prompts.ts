import { Injectable, Injector, inject } from '@angular/core';
import { NotificationPrompts } from '@app/core/notifications/notification-prompts';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { firstValueFrom } from 'rxjs';
import { TermsOfUseService } from './terms-of-use/terms-of-use.service';

/** What signed-in users are asked while they work. */
@Injectable()
export class ShellPrompts extends NotificationPrompts {
  readonly #notices = inject(SnackBarNotificationService);
  readonly #termsOfUse = inject(TermsOfUseService);
  readonly #injector = inject(Injector);

  /** Only the user ends the offer: it stays on other pages, and comes back after a notice that took its place. */
  async offerNotifications(): Promise<boolean> {
    await this.#notices.whenFree();
    const { dismissedByAction } = await firstValueFrom(
      this.#notices.addSnackBarNotification(
        { message: 'notifications_offer', action: 'notifications_allow' },
        'action',
        true,
      ),
    );
    return dismissedByAction || (!this.#notices.isFree && this.offerNotifications());
  }

  /** Drafts belong to whoever has signed in, which is nobody yet when this service is made. */
  async mayReload(): Promise<boolean> {
    const { UnsavedChangesGuard } = await import('@app/shared/dialogs/unsaved-changes/unsaved-changes.guard');
    return this.#injector.get(UnsavedChangesGuard).mayReload();
  }

  confirmChangedTerms(): Promise<boolean> {
    return firstValueFrom(this.#termsOfUse.getUserConfirmation(false));
  }
}
