/*
 * Runs status changes and deletions for a whole selection. Both go through changeAll(), which
 * stops an empty selection and otherwise hands the row action service a question to ask and a
 * request to send. The dialog's answer feeds the request, which matters for scheduling, where it
 * carries the time. A status change can succeed for some contents and fail for others, so report()
 * reads the results one by one, while a deletion has one fixed success message.
 */
import { Injectable, inject } from '@angular/core';
import { QuizBatchStatusUpdateResultDTO } from '@app/api/model/quiz-batch-status-update-result-dto';
import { QuizManagementApiService } from '@app/api/quiz-management/quiz-management-api.service';
import { TextKey } from '@app/core/language/text-key';
import { deleteTogether } from '@app/core/util/error-code';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { MenuEntry } from '@app/shared/dialogs/menu/menu.service';
import { RowAction, RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { EMPTY, Observable, tap } from 'rxjs';
import {
  BatchStatusDialogData,
  SelectedContent,
  TargetStatus,
  buildBatchStatusDialogData,
} from './batch-status';
import { ModuleContentsDialogComponent } from './module-contents-dialog.component';
import { ModuleErrorListDialogComponent } from './module-error-list-dialog.component';
import {
  BatchScheduleResult,
  ModuleScheduleContentDialogComponent,
} from './module-schedule-content-dialog.component';

/** Changes many contents at once. Each method answers when the list that holds them has to load again. */
@Injectable({ providedIn: 'root' })
export class BatchStatusService {
  private readonly quizzesApi = inject(QuizManagementApiService);
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly rowActions = inject(RowActionService);

  /** The entries of a "batch edit" menu. */
  menuEntries(change: (target: TargetStatus) => void): MenuEntry[] {
    return [
      { text: 'publish', icon: 'go-live--small', run: () => change('PLAY') },
      { text: 'unpublish', icon: 'ban--small', run: () => change('CANCELLED') },
      { text: 'schedule', icon: 'schedule--small', run: () => change('SCHEDULED') },
      { text: 'remove_schedule', icon: 'unschedule--small', run: () => change('DRAFT') },
    ];
  }

  /** The server decides for each content; those that it refuses are listed with their reasons. */
  change(newStatus: TargetStatus, contents: SelectedContent[]): Observable<QuizBatchStatusUpdateResultDTO[]> {
    const data = buildBatchStatusDialogData(newStatus, contents);
    // Partial, because only the schedule dialog returns a timestamp; the other one returns just
    // the contents. For PLAY, CANCELLED and DRAFT startTimestamp is therefore undefined.
    const ask = (): Promise<Partial<BatchScheduleResult> | undefined> =>
      newStatus === 'SCHEDULED'
        ? this.dialogs.open(ModuleScheduleContentDialogComponent, { data })
        : this.dialogs.open(ModuleContentsDialogComponent, { data });
    // Taken from the selection as it was passed in, not from the dialog's answer.
    const quizIds = contents.map(({ id }) => id);
    // No success message here, since the outcome may be mixed; report() speaks instead. For
    // contents 3 and 5 the key is "PLAY contents 3,5", so another order of the same ids gives
    // another key.
    return this.changeAll(contents, {
      once: `${newStatus} contents ${quizIds.join()}`,
      ask,
      request: ({ timestamp: startTimestamp }) =>
        this.quizzesApi.changeStatusBatchUsingPOST({ quizIds, newStatus, startTimestamp }),
    }).pipe(tap(results => this.report(data.title, results)));
  }

  delete(contents: SelectedContent[]): Observable<unknown> {
    // Uses the same dialog as most status changes, but with a box to tick first.
    const data: BatchStatusDialogData = {
      title: 'delete_contents',
      description: 'delete_contents_description',
      contents,
      secondaryButtonText: 'not_now',
      primaryButtonText: 'delete',
      isDangerButton: true,
      needsConfirmation: true,
    };
    const ids = contents.map(({ id }) => id);
    return this.changeAll(contents, {
      once: `delete contents ${ids.join()}`,
      ask: () => this.dialogs.open(ModuleContentsDialogComponent, { data }),
      request: () =>
        deleteTogether(
          ids,
          left => this.quizzesApi.deleteGamesUsingPOST(left),
          id => this.quizzesApi.getGameUsingGET(id),
        ),
      success: 'contents_deleted_success',
    });
  }

  private changeAll<Answer, Choice>(
    contents: SelectedContent[],
    action: RowAction<Answer, Choice>,
  ): Observable<Answer> {
    // Checked before the action runs, so neither dialog nor request follows. EMPTY completes
    // without a value, and a list that reloads on a value stays as it is.
    if (!contents.length) {
      this.notices.error('empty_content_list_error_message');
      return EMPTY;
    }
    return this.rowActions.run(action);
  }

  private report(title: TextKey, results: QuizBatchStatusUpdateResultDTO[]): void {
    // Both messages can appear: two failures and one success open a dialog with two rows and also
    // show the success notice. An empty result shows neither.
    const errors = results.filter(({ status }) => status === 'FAILED');
    if (errors.length) {
      // Not awaited, so the results reach the caller while the dialog is still open.
      void this.dialogs.open(ModuleErrorListDialogComponent, { data: { title, errors } });
    }
    if (results.some(({ status }) => status === 'SUCCESSFUL')) {
      this.notices.success('statuses_update_success');
    }
  }
}
