/*
 * Runs the actions that change, copy or fetch a single content. Most of them describe a run to
 * `RowActionService`: a key, an optional question, the request and the text for a failure. The
 * caller subscribes to the result and decides what follows, such as loading a list again. The two
 * downloads need nothing from the caller and return nothing; the export goes through the waiting
 * dialog instead.
 */
import { Injectable, inject } from '@angular/core';
import { parseServerTime } from '@app/core/util/parse-utc-timestamp';
import { AppPublicDTO, ContentStatus } from '@app/api/model/app-public-dto';
import { QuizManagementApiService } from '@app/api/quiz-management/quiz-management-api.service';
import { plainText } from '@app/core/language/text-key';
import { errorCodeOf } from '@app/core/util/error-code';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { WaitingDialogService } from '@app/shared/feedback/loading-spinner-dialog/waiting-dialog.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { saveFile } from '@app/shared/files/file/save-file';
import { nextMinute } from '@app/shared/pickers/planned-time/planned-time';
import { NewsSchedulePostDialogComponent } from '@app/shared/posts/news-schedule-post-dialog/news-schedule-post-dialog.component';
import { TranslateService } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import { STATUS_QUESTIONS, refusalOf } from '../status/batch-status';

/** What can be done to one content. Each method that answers does so only when it was done. */
@Injectable({ providedIn: 'root' })
export class ContentActionsService {
  private readonly quizzesApi = inject(QuizManagementApiService);
  private readonly dialogs = inject(DialogService);
  private readonly rowActions = inject(RowActionService);
  private readonly waiting = inject(WaitingDialogService);
  private readonly translate = inject(TranslateService);

  /**
   * The question's texts are looked up by the target status, while `refusalOf` picks the text for
   * a refusal. The key holds status and id, so "PLAY content 7" and "CANCELLED content 7" are
   * different runs.
   */
  changeQuizStatus(appId: number, status: 'PLAY' | 'CANCELLED'): Observable<unknown> {
    const { title, description: message, primaryButtonText } = STATUS_QUESTIONS[status];
    return this.rowActions.run({
      once: `${status} content ${appId}`,
      confirm: { title, message, primaryButtonText },
      request: () => this.quizzesApi.changeStatusUsingPOST(appId, status),
      error: refusalOf,
    });
  }

  /**
   * Without `start` the dialog proposes the next minute, which is also the earliest time it is
   * given. With `start`, such as "2099-05-04T12:30:00", it proposes that moment and keeps the next
   * minute as the minimum.
   */
  scheduleQuiz(appId: number, start?: string): Observable<unknown> {
    const minDate = nextMinute();
    const inputDate = start ? parseServerTime(start) : minDate;
    const data = { title: 'schedule_content', itemName: 'contents', minDate, inputDate };
    return this.rowActions.run({
      once: `schedule content ${appId}`,
      // What the dialog yields is passed to `request` as `time`, so the request depends on the
      // answer to the dialog.
      ask: () => this.dialogs.open(NewsSchedulePostDialogComponent, { data }),
      request: time => this.quizzesApi.scheduleUsingPOST(appId, time),
      error: refusalOf,
    });
  }

  /**
   * Removing a schedule means going back to DRAFT. There is neither `confirm` nor `ask` here, so
   * the request goes out without a question.
   */
  unscheduleQuiz(appId: number): Observable<unknown> {
    return this.rowActions.run({
      once: `unschedule content ${appId}`,
      request: () => this.quizzesApi.changeStatusUsingPOST(appId, 'DRAFT'),
      error: refusalOf,
    });
  }

  /**
   * `status` only chooses the warning: CANCELLED gets the text that mentions answers, DRAFT and
   * SCHEDULED the shorter one. It is not sent to the server.
   */
  deleteQuiz(appId: number, title: string, status: ContentStatus): Observable<unknown> {
    return this.rowActions.run({
      once: `delete content ${appId}`,
      confirmDeletion: {
        title: plainText(this.translate.instant('Delete [title]', { title })),
        // Only what was published once has answers.
        message: status === 'CANCELLED' ? 'delete_quiz_levels_items_answers' : 'delete_quiz_levels_items',
        showCheckbox: true,
      },
      request: () => this.quizzesApi.deleteGameUsingPOST(appId),
      // One refusal has a text of its own, because the user can act on it by changing the unlock
      // condition. Any other code ends as "server_error".
      error: failure =>
        errorCodeOf(failure) === 'LEARNING_CONTENT_LINKED_TO_UNLOCK_CONDITION'
          ? 'unable_delete_content_with_unlock_condition'
          : 'server_error',
    });
  }

  /**
   * The answer is the copy, not the original: callers need its `appId` to open it.
   */
  duplicateQuiz(appId: number): Observable<AppPublicDTO> {
    return this.rowActions.run({
      once: `duplicate content ${appId}`,
      request: () => this.quizzesApi.duplicateGameUsingPOST(appId),
    });
  }

  /**
   * The API takes a list of ids, hence the array around a single one. The request is handed to the
   * waiting dialog, not subscribed to here.
   */
  exportQuiz(appId: number, title: string): void {
    const request = this.quizzesApi.exportQuizUsingGET([appId]);
    this.waiting.export({ request, fileName: `${title}.zip`, title: 'export_content' });
  }

  downloadQuizTestResult(appId: number, title: string): void {
    // `replaceAll` turns every space into an underscore: "Final test" is saved as
    // "Final_test.xlsx".
    this.rowActions
      .run({ once: `test results ${appId}`, request: () => this.quizzesApi.generateReportUsingGET(appId) })
      .subscribe(file => saveFile(file, `${title.replaceAll(' ', '_')}.xlsx`));
  }
}
