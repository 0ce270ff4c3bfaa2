import { Injectable, inject } from '@angular/core';
import {
  EMPTY,
  Observable,
  ObservableInput,
  catchError,
  defer,
  filter,
  finalize,
  from,
  switchMap,
  tap,
} from 'rxjs';
import { PendingWork } from '@app/core/events/pending-work';
import type { ConfirmationDialogData } from '@app/shared/dialogs/confirmation-dialog.component';
import type { DeleteDialogData } from '@app/shared/dialogs/delete-dialog.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { notSaved } from '@app/shared/forms/not-saved';
import { ifGone } from '@app/core/util/error-code';
import { TextParams, UiText } from '@app/core/language/text-key';
import {
  FailureText,
  SnackBarNotificationService,
} from '../snack-bar-notification/snack-bar-notification.service';

const loadDeletion = () =>
  import('@app/shared/dialogs/delete-dialog.component').then(m => m.DeleteDialogComponent);
const loadConfirmation = () =>
  import('@app/shared/dialogs/confirmation-dialog.component').then(m => m.ConfirmationDialogComponent);

export interface RowAction<Answer, Choice = unknown> {
  /** What it does and to what, such as "like post 7": until it has ended, another of that name does nothing. */
  once: string;
  /** The question before it; without one the request goes out at once. */
  confirm?: ConfirmationDialogData;
  /** The question before a deletion. What is gone already counts as deleted: perhaps only the answer was lost. */
  confirmDeletion?: DeleteDialogData;
  /** The question before any other loss, where it is a failure that something is not there. */
  confirmLoss?: DeleteDialogData;
  /** Any other question, whose answer the request is made from. Without an answer nothing is sent. */
  ask?: () => ObservableInput<Choice | undefined>;
  request: (choice: Choice) => Observable<Answer>;
  /** What the notice says when it is done, and when it fails. */
  success?: UiText;
  successParams?: TextParams;
  error?: FailureText;
}

/** What the menu or a button of a row or card does: ask, send, tell how it ended. The shell shows that it runs. */
@Injectable({ providedIn: 'root' })
export class RowActionService {
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly work = inject(PendingWork);
  private readonly running = new Set<string>();

  /** Answers only when it was done: `rowActions.run({…}).subscribe(() => this.reload())`. */
  run<Answer, Choice = true>(action: RowAction<Answer, Choice>): Observable<Answer> {
    const { once, request, success, successParams, error = notSaved, confirmDeletion } = action;
    return defer(() => {
      if (this.running.has(once)) {
        return EMPTY;
      }
      this.running.add(once);
      return from(this.ask(action)).pipe(
        filter((choice): choice is Choice => !!choice),
        switchMap(choice =>
          this.work.track(
            'action',
            defer(() => (confirmDeletion ? ifGone(request(choice), undefined as Answer) : request(choice))),
          ),
        ),
        tap(() => success && this.notices.success(success, successParams)),
        catchError((failure: unknown) => {
          this.notices.failure(failure, error);
          return EMPTY;
        }),
        finalize(() => this.running.delete(once)),
      );
    });
  }

  private ask<Choice>({ confirm, confirmDeletion, confirmLoss, ask }: RowAction<unknown, Choice>) {
    const loss = confirmDeletion ?? confirmLoss;
    const answer = loss
      ? this.dialogs.open(loadDeletion, { data: loss })
      : confirm
        ? this.dialogs.open(loadConfirmation, { data: confirm })
        : (ask?.() ?? [true]);
    return answer as ObservableInput<Choice | undefined>;
  }
}
