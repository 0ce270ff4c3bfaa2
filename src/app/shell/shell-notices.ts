/*
 * Brings notices and questions to the user, with the code for them loaded on demand or ahead of
 * time. loadNotices() calls the same import functions that the class uses later; as the browser
 * keeps a loaded module, a notice can then appear without the network. Short messages go through
 * the snack bar, while questions and the release note are dialogs. Methods that return a promise
 * wait for the user, the others show their notice and return at once.
 */
import { Injectable, Injector, inject } from '@angular/core';
import { EventBusService } from '@app/core/events/event-bus.service';
import { matchSupportedLanguage } from '@app/core/language/languages';
import { showStartLoader } from '@app/core/session/start-loader';
import { UserNotices } from '@app/core/session/user-notices';
import { askWithoutCode } from '@app/core/start/start-failure';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { TextKey } from '@app/core/language/text-key';

const loadSnackBar = () =>
  import('@app/shared/feedback/snack-bar-notification/snack-bar-notification.service');
const loadAcknowledgement = () =>
  import('@app/shared/dialogs/acknowledgement-dialog.component').then(m => m.AcknowledgementDialogComponent);

const loadQuestion = () =>
  import('@app/shared/dialogs/confirmation-dialog.component').then(m => m.ConfirmationDialogComponent);

/**
 * What has to reach the user is loaded ahead, `others` too: with the line lost, or its file gone after a
 * release, it could not.
 */
export async function loadNotices(...others: (() => Promise<unknown>)[]): Promise<void> {
  // Comes first and alone: if it fails, the promise rejects and nothing else is requested.
  await loadSnackBar();
  // Not every browser knows when nothing else is to do.
  await new Promise(resolve => (window.requestIdleCallback ?? setTimeout)(resolve));
  // The loaders are handed over as functions, so that their requests start here, after the idle
  // moment, and not at the call. One failure rejects the whole.
  await Promise.all([loadAcknowledgement, ...others].map(load => load()));
}

/** Loads each notice when it is first needed: few users ever see one on the sign-in page. */
@Injectable()
export class ShellNotices extends UserNotices {
  private readonly injector = inject(Injector);
  private readonly dialogs = inject(DialogService);

  /**
   * Resolves when the dialog has closed. disableClose keeps Escape and a click beside it from
   * doing that, so the message has to be acknowledged.
   */
  async showUnauthorised(): Promise<void> {
    await this.dialogs.open(loadAcknowledgement, {
      data: { title: 'warning', message: 'unauthorized_message', buttonText: 'OK' },
      disableClose: true,
    });
  }

  showReleaseNote(): void {
    void this.dialogs.open(() =>
      import('./release-note/release-note-dialog.component').then(m => m.ReleaseNoteDialogComponent),
    );
  }

  showError(key: TextKey): void {
    void this.snackBar().then(snackBar => snackBar.error(key));
  }

  showOtherCompany(company: string, current: string): void {
    void this.snackBar().then(snackBar =>
      snackBar.addSnackBarNotification(
        { message: 'company_out_of_reach_other', params: { company, current } },
        'action',
      ),
    );
  }

  /**
   * Asks whether to switch to the account that a link is meant for. Closing the question without
   * an answer counts as staying.
   */
  async confirmOtherAccount(name: string, company: string): Promise<boolean> {
    // A link may be the first page of a visit, when no account has told its language yet.
    const language = this.injector.get(TranslateService).getCurrentLang()
      ? undefined
      : matchSupportedLanguage();
    // Set only when no language is current, so a language already in use is never replaced by the
    // browser's match.
    if (language) {
      this.injector.get(EventBusService).emit({ type: 'LANGUAGE_SET', payload: language.code });
    }
    // The start loader makes way for the question and returns after it, whatever the answer, as
    // the start goes on from there.
    showStartLoader(false);
    const isWanted = await this.dialogs.open(loadQuestion, {
      data: {
        title: 'other_account_title',
        message: 'other_account_message',
        messageParams: { name, company },
        primaryButtonText: 'switch_account',
        secondaryButtonText: 'other_account_stay',
      },
    });
    showStartLoader(true);
    return !!isWanted;
  }

  /**
   * The event goes out before the promise resolves, so it is emitted ahead of whatever the caller
   * does with the acceptance.
   */
  async offerReload(): Promise<boolean> {
    const isAccepted = await this.askToReload();
    if (isAccepted) {
      this.injector.get(EventBusService).emit({ type: 'reload-accepted' });
    }
    return isAccepted;
  }

  /**
   * Asks in the snack bar, or without it when its code can't be loaded, which is likely just when
   * a release has replaced the files. The second way gets finished texts, so they are translated
   * here.
   */
  private async askToReload(): Promise<boolean> {
    const snackBar = await this.snackBar().catch(() => undefined);
    if (!snackBar) {
      const translate = this.injector.get(TranslateService);
      return askWithoutCode(
        translate.instant('new_version_alert') as string,
        translate.instant('refresh_now') as string,
      );
    }
    // Waits until the bar is gone. Only a press on its action gives true; being closed or replaced
    // by another notice gives false.
    const { dismissedByAction } = await firstValueFrom(
      snackBar.addSnackBarNotification({ message: 'new_version_alert', action: 'refresh_now' }, 'action'),
    );
    return dismissedByAction;
  }

  /**
   * The class is known only once its module is loaded, so the service can't be injected as a field
   * like the dialogs.
   */
  private async snackBar() {
    const { SnackBarNotificationService } = await loadSnackBar();
    return this.injector.get(SnackBarNotificationService);
  }
}
