/*
 * Shows the company's terms and lets the client open only after the user agrees. Agreeing is
 * recorded on the server first, then in the store, and then the redirect handler goes on to the
 * next page; disagreeing goes through a store action instead. Company name and document come from
 * the store as signals, so the page follows when they change.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { RedirectHandlerService } from '@app/core/session/redirect-handler.service';
import { AccountActions, CurrentUserActions, selectEnterpriseName, selectTermsOfUse } from '@app/core/store';
import { DocumentComponent } from '@app/shared/files/document/document.component';
import { FileService } from '@app/shared/files/file/file.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { AuthPageComponent } from './auth-page/auth-page.component';

/** Asks for consent to the company's terms before the client opens. */
@Component({
  selector: 'trelva-terms-of-use',
  imports: [AuthPageComponent, DocumentComponent, TranslatePipe],
  template: `
    <trelva-auth-page heading="terms_and_conditions">
      @if (companyName(); as companyName) {
        <p>{{ 'confirm_terms_and_conditions_help' | translate: { companyName } }}</p>
      }
      @if (termsOfUse(); as file) {
        <trelva-document showDownloadIcon [media]="file" (download)="download($event)" />
      }
      <button type="button" class="main-action" [disabled]="isLoading()" (click)="agreeTerms()">
        {{ 'agree' | translate }}
      </button>
      <button type="button" class="link danger" (click)="disagreeTerms()">
        {{ 'disagree' | translate }}
      </button>
    </trelva-auth-page>
  `,
  styles: `
    trelva-document {
      max-width: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TermsOfUsePageComponent {
  private readonly usersApi = inject(UsersApiService);
  private readonly redirectHandler = inject(RedirectHandlerService);
  private readonly files = inject(FileService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly store = inject(Store);

  protected readonly companyName = this.store.selectSignal(selectEnterpriseName);
  protected readonly termsOfUse = this.store.selectSignal(selectTermsOfUse);
  protected readonly isLoading = signal(false);

  protected async agreeTerms(): Promise<void> {
    // Disables the agree button, so a second click can't send the consent twice.
    this.isLoading.set(true);
    try {
      await firstValueFrom(this.usersApi.acceptTermsOfUsageUsingPOST());
    } catch (error) {
      this.notices.failure(error);
      // Without a recorded consent the user stays here, and the store still says that the terms
      // are due; the button works again after the finally block.
      return;
    } finally {
      this.isLoading.set(false);
    }
    // Dispatched before navigating, so that the next page already finds the terms settled in the
    // store.
    this.store.dispatch(CurrentUserActions.updateShowTermsOfUse({ showTermsOfUse: false }));
    void this.redirectHandler.navigateTo({ path: '/home' });
  }

  protected disagreeTerms(): void {
    // No refusal is sent from here, and there is no navigation either: what follows is left to
    // whatever handles the action.
    this.store.dispatch(AccountActions.unsubscribePNAndLogout());
  }

  /**
   * The defaults replace undefined only, so the file service gets a text even when the document
   * lacks a url or name.
   */
  protected download({ url = '', name = '' }: MediaDTO): void {
    this.files.download(url, name);
  }
}
