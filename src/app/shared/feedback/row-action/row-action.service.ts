import { Injectable, inject } from '@angular/core';
import { EMPTY, Observable, catchError, defer, filter, finalize, from, switchMap, tap } from 'rxjs';
import type { ConfirmationDialogData } from '@app/shared/dialogs/confirmation-dialog.component';
import type { DeleteDialogData } from '@app/shared/dialogs/delete-dialog.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { TextParams, UiText } from '@app/core/language/text-key';
import {
  FailureText,
  SnackBarNotificationService,
} from '../snack-bar-notification/snack-bar-notification.service';

const loadDeletion = () =>
  import('@app/shared/dialogs/delete-dialog.component').then(m => m.DeleteDialogComponent);
const loadConfirmation = () =>
  import('@app/shared/dialogs/confirmation-dialog.component').then(m => m.ConfirmationDialogComponent);

export interface RowAction<Answer> {
  /** The question before it; without one the request goes out at once. */
  confirm?: ConfirmationDialogData;
  /** The question before something is lost. */
  confirmDeletion?: DeleteDialogData;
  /** A name for it, such as "like post 7": until it has ended, another of that name does nothing. */
  once?: string;
  request: () => Observable<Answer>;
  /** What the notice says when it is done, and when it fails. */
  success?: UiText;
  successParams?: TextParams;
  error?: FailureText;
}

/** What the menu or a button of a row or card does: ask, send, tell how it ended. */
@Injectable({ providedIn: 'root' })
export class RowActionService {
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly running = new Set<string | undefined>();

  /** Answers only when it was done: `rowActions.run({…}).subscribe(() => this.reload())`. */
  run<Answer>(action: RowAction<Answer>): Observable<Answer> {
    const { once, request, success, successParams, error } = action;
    return defer(() => {
      if (once && this.running.has(once)) {
        return EMPTY;
      }
      this.running.add(once);
      return from(this.ask(action) ?? [true]).pipe(
        filter(answer => answer === true),
        switchMap(() => request()),
        tap(() => success && this.notices.success(success, successParams)),
        catchError((failure: unknown) => {
          this.notices.failure(failure, error);
          return EMPTY;
        }),
        finalize(() => this.running.delete(once)),
      );
    });
  }

  private ask({ confirm, confirmDeletion }: RowAction<unknown>): Promise<boolean | undefined> | undefined {
    return confirmDeletion
      ? this.dialogs.open(loadDeletion, { data: confirmDeletion })
      : confirm && this.dialogs.open(loadConfirmation, { data: confirm });
  }
}
