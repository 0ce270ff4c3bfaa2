import { Injectable, inject } from '@angular/core';
import { EMPTY, Observable, catchError, filter, from, of, switchMap, tap } from 'rxjs';
import {
  ConfirmationDialogComponent,
  ConfirmationDialogData,
} from '@app/shared/dialogs/confirmation-dialog.component';
import { DeleteDialogComponent, DeleteDialogData } from '@app/shared/dialogs/delete-dialog.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { TextParams, UiText } from '@app/core/language/text-key';
import {
  FailureText,
  SnackBarNotificationService,
} from '../snack-bar-notification/snack-bar-notification.service';

export interface RowAction<Answer> {
  /** The question before it; without one the request goes out at once. */
  confirm?: ConfirmationDialogData;
  /** The question before something is lost. */
  confirmDeletion?: DeleteDialogData;
  request: () => Observable<Answer>;
  /** What the notice says when it is done, and when it fails. */
  success?: UiText;
  successParams?: TextParams;
  error?: FailureText;
}

/** What the menu of a table's row does: ask, send, tell how it ended. The table reloads on the answer. */
@Injectable({ providedIn: 'root' })
export class RowActionService {
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);

  /** Answers only when it was done: `rowActions.run({…}).subscribe(() => this.reload())`. */
  run<Answer>({
    confirm,
    confirmDeletion,
    request,
    success,
    successParams,
    error,
  }: RowAction<Answer>): Observable<Answer> {
    const question = confirmDeletion
      ? this.dialogs.open(DeleteDialogComponent, { data: confirmDeletion })
      : confirm && this.dialogs.open(ConfirmationDialogComponent, { data: confirm });
    return (question ? from(question) : of(true)).pipe(
      filter(answer => answer === true),
      switchMap(request),
      tap(() => success && this.notices.success(success, successParams)),
      catchError((failure: unknown) => {
        this.notices.failure(failure, error);
        return EMPTY;
      }),
    );
  }
}
