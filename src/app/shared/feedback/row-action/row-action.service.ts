import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, Injectable, inject } from '@angular/core';
import { EMPTY, Observable, catchError, filter, of, switchMap, tap } from 'rxjs';
import {
  ConfirmationDialogComponent,
  ConfirmationDialogData,
} from '@app/shared/dialogs/confirmation-dialog.component';
import { DeleteDialogComponent, DeleteDialogData } from '@app/shared/dialogs/delete-dialog.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { SnackBarNotificationService } from '../snack-bar-notification/snack-bar-notification.service';

export interface RowAction<Answer> {
  /** The question before it; without one the request goes out at once. */
  confirm?: ConfirmationDialogData;
  /** The question before something is lost. */
  confirmDeletion?: DeleteDialogData;
  request: () => Observable<Answer>;
  /** What the notice says when it is done, and when it fails. */
  success?: string;
  error?: string | ((error: unknown) => string);
}

/** What the menu of a table's row does: ask, send, tell how it ended. The table reloads on the answer. */
@Injectable({ providedIn: 'root' })
export class RowActionService {
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly errors = inject(ErrorHandler);

  /** Answers only when it was done: `rowActions.run({…}).subscribe(() => this.reload())`. */
  run<Answer>({
    confirm,
    confirmDeletion,
    request,
    success,
    error = 'server_error',
  }: RowAction<Answer>): Observable<Answer> {
    const question = confirmDeletion
      ? this.dialogs.open(DeleteDialogComponent, { data: confirmDeletion })
      : confirm && this.dialogs.open(ConfirmationDialogComponent, { data: confirm });
    return (question?.afterClosed() ?? of(true)).pipe(
      filter(answer => answer === true),
      switchMap(request),
      tap(() => success && this.notices.addSnackBarNotification({ message: success }, 'success')),
      catchError((failure: unknown) => {
        const message = typeof error === 'string' ? error : error(failure);
        this.notices.addSnackBarNotification({ message }, 'error');
        if (!(failure instanceof HttpErrorResponse)) {
          this.errors.handleError(failure);
        }
        return EMPTY;
      }),
    );
  }
}
