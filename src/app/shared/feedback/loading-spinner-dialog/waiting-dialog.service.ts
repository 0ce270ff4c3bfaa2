import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, Injectable, inject } from '@angular/core';
import { Observable, filter, finalize, takeUntil } from 'rxjs';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { saveFile } from '@app/shared/files/file/save-file';
import { SnackBarNotificationService } from '../snack-bar-notification/snack-bar-notification.service';
import { LoadingSpinnerDialogComponent, LoadingSpinnerDialogData } from './loading-spinner-dialog.component';

export interface Export {
  request: Observable<Blob>;
  fileName: string;
  /** What the dialog is called; a translation key. */
  title?: string;
  /** What the notice says when it fails. */
  error?: string | ((error: unknown) => string);
}

/** For exports and other requests that take long. */
@Injectable({ providedIn: 'root' })
export class WaitingDialogService {
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly errors = inject(ErrorHandler);

  /** Waits for a file from the server and saves it: `waiting.export({ request, fileName: 'users.xlsx' })`. */
  export({ request, fileName, title = 'export_data', error = 'server_error' }: Export): void {
    this.waitFor(request, { title, message: 'preparing_for_download' }).subscribe({
      next: file => saveFile(file, fileName),
      error: failure => {
        const message = typeof error === 'string' ? error : error(failure);
        this.notices.addSnackBarNotification({ message }, 'error');
        if (!(failure instanceof HttpErrorResponse)) {
          this.errors.handleError(failure);
        }
      },
    });
  }

  /**
   * The same request, behind a dialog that lasts until it has ended. When the user cancels, the request
   * is abandoned and completes without an answer.
   */
  waitFor<Answer>(
    request: Observable<Answer>,
    data: LoadingSpinnerDialogData = { title: 'export_data', message: 'preparing_for_download' },
  ): Observable<Answer> {
    return new Observable(subscriber => {
      const dialog = this.dialogs.open<LoadingSpinnerDialogComponent, LoadingSpinnerDialogData, true | ''>(
        LoadingSpinnerDialogComponent,
        { data, disableClose: true },
      );
      const isCancelled = dialog.beforeClosed().pipe(filter(result => result !== true));
      return request
        .pipe(
          takeUntil(isCancelled),
          finalize(() => dialog.close(true)),
        )
        .subscribe(subscriber);
    });
  }
}
