/*
 * Carries out the steps of a survey's life as row actions: each method describes its question,
 * request and messages, and returns an observable that the caller subscribes to for what comes
 * next, such as reloading a list. Changes of status go through SurveyStatusService, while
 * duplicating and exporting call the API directly. The export stands apart, since it runs in the
 * waiting dialog and returns nothing.
 */
import { Injectable, inject } from '@angular/core';
import { SurveyDTO } from '@app/api/model/survey-dto';
import { SurveysApiService } from '@app/api/surveys/surveys-api.service';
import { TextKey } from '@app/core/language/text-key';
import { isForbidden } from '@app/core/util/error-code';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { WaitingDialogService } from '@app/shared/feedback/loading-spinner-dialog/waiting-dialog.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { notSaved } from '@app/shared/forms/not-saved';
import { askSchedule } from '@app/shared/posts/news-schedule-post-dialog/ask-schedule';
import { SurveyStatusService, whyNotPublished } from '@app/shared/posts/survey-status.service';
import { Observable } from 'rxjs';

/**
 * For an export, a refusal as forbidden is taken to mean too few responses. Other failures get the
 * general text.
 */
const whyNotExported = (error: unknown): TextKey =>
  isForbidden(error) ? 'not_enough_responses_to_export_survey' : notSaved(error);

/** The steps in a survey's life. Each asks what it has to, tells how it ended, and answers only when it is done. */
@Injectable({ providedIn: 'root' })
export class SurveyActionsService {
  private readonly surveysApi = inject(SurveysApiService);
  private readonly status = inject(SurveyStatusService);
  private readonly dialogs = inject(DialogService);
  private readonly rowActions = inject(RowActionService);
  private readonly waiting = inject(WaitingDialogService);

  publish({ id }: SurveyDTO): Observable<unknown> {
    return this.rowActions.run({
      once: `publish survey ${id}`,
      // The request is wrapped in a function, here and in the other row actions, so describing the
      // step doesn't yet call the service.
      request: () => this.status.publish(id),
      success: 'survey_publish_success',
      error: whyNotPublished,
    });
  }

  /**
   * Serves a first schedule and a later change alike: the dialog gets the present goLiveDate, and
   * the time chosen there goes on to request.
   */
  schedule({ id, goLiveDate }: SurveyDTO): Observable<unknown> {
    return this.rowActions.run({
      once: `schedule survey ${id}`,
      ask: () => askSchedule(this.dialogs, 'survey', goLiveDate),
      request: time => this.status.schedule(id, time),
      success: 'survey_scheduled_notification',
      error: whyNotPublished,
    });
  }

  unschedule({ id }: SurveyDTO): Observable<unknown> {
    return this.rowActions.run({
      once: `unschedule survey ${id}`,
      request: () => this.status.unschedule(id),
      success: 'survey_unscheduled_notification',
    });
  }

  duplicate({ id }: SurveyDTO): Observable<unknown> {
    return this.rowActions.run({
      once: `duplicate survey ${id}`,
      // The survey itself keeps its status, so this doesn't pass through the status service.
      request: () => this.surveysApi.duplicateUsingPOST(id),
      success: 'survey_duplication_success',
    });
  }

  unpublish({ id }: SurveyDTO): Observable<unknown> {
    // Asks before it acts, with a button text of its own. Deleting asks through confirmDeletion
    // instead, with a checkbox.
    return this.rowActions.run({
      once: `unpublish survey ${id}`,
      confirmLoss: {
        title: 'unpublish_survey',
        message: 'unpublish_survey_message',
        primaryButtonText: 'unpublish',
      },
      request: () => this.status.unpublish(id),
      success: 'unpublish_survey_success',
    });
  }

  delete({ id }: SurveyDTO): Observable<unknown> {
    return this.rowActions.run({
      once: `delete survey ${id}`,
      confirmDeletion: { title: 'delete_survey', message: 'delete_survey_message', showCheckbox: true },
      request: () => this.status.delete(id),
      success: 'delete_survey_success',
    });
  }

  /**
   * Each character of the title other than an ASCII letter, a digit or an underscore becomes an
   * underscore, so that the file name holds no slashes or colons: Team survey 1/2 is saved as
   * Team_survey_1_2.xlsx.
   */
  exportResponses({ id, title }: SurveyDTO): void {
    this.waiting.export({
      request: this.surveysApi.generateReportUsingGET1(id),
      fileName: `${title.replace(/\W/g, '_')}.xlsx`,
      title: 'export_survey_responses',
      error: whyNotExported,
    });
  }
}
