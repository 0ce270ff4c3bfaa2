import { Injectable, Injector, inject } from '@angular/core';
import { UserNotices } from '@app/core/session/user-notices';
import { firstValueFrom } from 'rxjs';
import { loadDialogs, openDialog } from './open-dialog';

const loadSnackBar = () =>
  import('@app/shared/feedback/snack-bar-notification/snack-bar-notification.service');
const loadAcknowledgement = () =>
  import('@app/shared/dialogs/acknowledgement-dialog.component').then(m => m.AcknowledgementDialogComponent);

/** Loaded ahead: with the line lost, or its file gone after a release, a notice could not say so. */
export async function loadNotices(): Promise<void> {
  await loadSnackBar();
  // Not every browser knows when nothing else is to do.
  await new Promise(resolve => (window.requestIdleCallback ?? setTimeout)(resolve));
  await Promise.all([loadAcknowledgement(), loadDialogs()]);
}

/** Loads each notice when it is first needed: few users ever see one on the sign-in page. */
@Injectable()
export class ShellNotices extends UserNotices {
  private readonly injector = inject(Injector);

  async showUnauthorised(): Promise<void> {
    const notice = await openDialog(this.injector, loadAcknowledgement, {
      data: { title: 'warning', message: 'unauthorized_message', buttonText: 'OK' },
      disableClose: true,
    });
    await firstValueFrom(notice.afterClosed(), { defaultValue: undefined });
  }

  showReleaseNote(): void {
    void openDialog(
      this.injector,
      () => import('./release-note/release-note-dialog.component').then(m => m.ReleaseNoteDialogComponent),
      { size: 'medium' },
    );
  }

  showError(key: string): void {
    void this.snackBar().then(snackBar => snackBar.addSnackBarNotification({ message: key }, 'error'));
  }

  async offerReload(): Promise<boolean> {
    const snackBar = await this.snackBar();
    const { dismissedByAction } = await firstValueFrom(
      snackBar.addSnackBarNotification({ message: 'new_version_alert', action: 'refresh_now' }, 'action'),
    );
    return dismissedByAction;
  }

  private async snackBar() {
    const { SnackBarNotificationService } = await loadSnackBar();
    return this.injector.get(SnackBarNotificationService);
  }
}
