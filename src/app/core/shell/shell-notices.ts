/*
 * Shows the notices that UserNotices asks for, as dialogs or snack bars whose code is imported on
 * demand. Methods that need an answer wait for the user, while the release note is opened without
 * waiting. The class names no scope of its own, so an injector has to list it as a provider.
 */
import { Injectable, Injector, inject } from '@angular/core';
import { UserNotices } from '@app/core/authentication/user-notices';
import { firstValueFrom } from 'rxjs';
import { openDialog } from './open-dialog';

/** Loads each notice when it is first needed: few users ever see one on the sign-in page. */
@Injectable()
export class ShellNotices extends UserNotices {
  /**
   * Kept in a field because inject() no longer works after an await.
   */
  private readonly injector = inject(Injector);

  async showUnauthorised(): Promise<void> {
    const notice = await openDialog(
      this.injector,
      () =>
        import('@app/shared/acknowledgement-dialog/acknowledgement-dialog.component').then(
          m => m.AcknowledgementDialogComponent,
        ),
      {
        data: { title: 'warning', message: 'unauthorized_message', buttonText: 'OK' },
        disableClose: true,
      },
    );
    // The caller goes on only after the dialog has closed. Without the default, a stream that ends
    // with no value would reject.
    await firstValueFrom(notice.afterClosed(), { defaultValue: undefined });
  }

  showReleaseNote(): void {
    void openDialog(
      this.injector,
      () => import('./release-note/release-note-dialog.component').then(m => m.ReleaseNoteDialogComponent),
      { size: 'medium' },
    );
  }

  async showError(key: string): Promise<void> {
    (await this.snackBar()).addSnackBarNotification({ message: key }, 'error');
  }

  async offerReload(): Promise<boolean> {
    const snackBar = await this.snackBar();
    const { dismissedByAction } = await firstValueFrom(
      snackBar.addSnackBarNotification({ message: 'new_version_alert', action: 'refresh_now' }, 'action'),
    );
    // True only for a press on the action; ReloadOfferService then loads the page anew.
    return dismissedByAction;
  }

  private async snackBar() {
    const { SnackBarNotificationService } =
      await import('@app/shared/snack-bar-notification/snack-bar-notification.service');
    return this.injector.get(SnackBarNotificationService);
  }
}
