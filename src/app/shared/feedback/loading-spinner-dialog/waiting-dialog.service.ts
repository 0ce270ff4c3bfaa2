import { Injectable, inject } from '@angular/core';
import { Observable, Subject, defer, finalize, takeUntil } from 'rxjs';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { saveFile } from '@app/shared/files/file/save-file';
import { TextKey } from '@app/core/language/text-key';
import {
  FailureText,
  SnackBarNotificationService,
} from '../snack-bar-notification/snack-bar-notification.service';
import { LoadingSpinnerDialogComponent, LoadingSpinnerDialogData } from './loading-spinner-dialog.component';

export interface Export {
  request: Observable<Blob>;
  fileName: string;
  /** What the dialog is called. */
  title?: TextKey;
  /** What the notice says when it fails. */
  error?: FailureText;
}

/** For exports and other requests that take long. */
@Injectable({ providedIn: 'root' })
export class WaitingDialogService {
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);

  /** Waits for a file from the server and saves it: `waiting.export({ request, fileName: 'users.xlsx' })`. */
  export({ request, fileName, title = 'export_data', error }: Export): void {
    this.waitFor(request, { title, message: 'preparing_for_download' }).subscribe({
      next: file => saveFile(file, fileName),
      error: failure => this.notices.failure(failure, error),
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
    return defer(() => {
      const ended = new Subject<void>();
      const closed = this.dialogs.open(LoadingSpinnerDialogComponent, { data, until: ended });
      return request.pipe(
        takeUntil(closed),
        finalize(() => ended.next()),
      );
    });
  }
}
