import { Injectable, Injector, inject } from '@angular/core';
import { UserNotices } from '@app/core/authentication/user-notices';
import { firstValueFrom } from 'rxjs';

/** Loads each notice when it is first needed: few users ever see one on the sign-in page. */
@Injectable()
export class ShellNotices extends UserNotices {
  private readonly injector = inject(Injector);

  async showUnauthorised(): Promise<void> {
    const [{ DialogService }, { AcknowledgementDialogComponent }] = await Promise.all([
      import('@app/shared/dialog/dialog.service'),
      import('@app/shared/acknowledgement-dialog/acknowledgement-dialog.component'),
    ]);
    const notice = this.injector.get(DialogService).open(AcknowledgementDialogComponent, {
      data: { title: 'warning', message: 'unauthorized_message', buttonText: 'OK' },
      disableClose: true,
    });
    await firstValueFrom(notice.afterClosed(), { defaultValue: undefined });
  }

  showReleaseNote(): void {
    // The release notes plug in here.
  }

  async showError(key: string): Promise<void> {
    (await this.snackBar()).addSnackBarNotification({ message: key }, 'error');
  }

  async offerReload(): Promise<boolean> {
    const snackBar = await this.snackBar();
    const { dismissedByAction } = await firstValueFrom(
      snackBar.addSnackBarNotification({ message: 'new_version_alert', action: 'refresh_now' }, 'action'),
    );
    return dismissedByAction;
  }

  private async snackBar() {
    const { SnackBarNotificationService } =
      await import('@app/shared/snack-bar-notification/snack-bar-notification.service');
    return this.injector.get(SnackBarNotificationService);
  }
}
