/*
 * Asks the user to agree to the terms of the company, whose name and text come from the store as
 * signals and so follow its changes. Agreeing sends a request, and the dialog closes only when
 * that succeeds. Meanwhile a spinner covers the text. The caller says through the dialog's data
 * whether this is the first time.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { MediaDTO } from '@app/api/model/media-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { selectEnterpriseName, selectTermsOfUse } from '@app/core/store';
import { FileService } from '@app/shared/files/file/file.service';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';

/** Closes with true when the user agreed and the server knows it, with false when they disagreed. */
@Component({
  selector: 'trelva-terms-modal',
  imports: [LoadingSpinnerComponent, MatButton, MatDialogModule, SvgIconComponent, TranslatePipe],
  templateUrl: './terms-modal.component.html',
  styles: `
    button.file {
      align-self: start;
      margin-inline-start: -12px;
    }

    // The spinner stands in the place of the text, so that the dialog keeps its size.
    .is-loading {
      position: relative;

      > :not(trelva-loading-spinner) {
        visibility: hidden;
      }
    }

    trelva-loading-spinner {
      position: absolute;
      inset: 0;
      align-content: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TermsModalComponent extends BaseDialog<{ isFirstTime: boolean }, boolean> {
  /**
   * Neither Escape, a click beside the dialog nor a step back in the history may end it, since
   * each would leave the question without an answer.
   */
  static override readonly config: DialogConfig = { disableClose: true, closeOnNavigation: false };

  readonly #store = inject(Store);
  readonly #usersApi = inject(UsersApiService);
  readonly #files = inject(FileService);
  readonly #notices = inject(SnackBarNotificationService);

  protected readonly isFirstTime = this.data.isFirstTime;
  protected readonly companyName = this.#store.selectSignal(selectEnterpriseName);
  protected readonly terms = this.#store.selectSignal(selectTermsOfUse);
  protected readonly isLoading = signal(false);

  /**
   * The spinner is switched on before the request starts. After a success it stays on, as the
   * dialog closes; after a failure it goes off, the error is shown, and the dialog remains open
   * for another try.
   */
  protected agreeTerms(): void {
    this.isLoading.set(true);
    this.#usersApi.acceptTermsOfUsageUsingPOST().subscribe({
      next: () => this.close(true),
      error: (error: unknown) => {
        this.isLoading.set(false);
        this.#notices.failure(error);
      },
    });
  }

  /**
   * The defaults stand in for a url or name that is undefined, so that the file service gets
   * strings for them.
   */
  protected downloadTerms({ url = '', name = '' }: MediaDTO): void {
    this.#files.download(url, name);
  }
}
