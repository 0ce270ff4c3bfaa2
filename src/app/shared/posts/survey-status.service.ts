import { Injectable, inject } from '@angular/core';
import { SurveyDTO } from '@app/api/model/survey-dto';
import { SurveysApiService } from '@app/api/surveys/surveys-api.service';
import { TextKey } from '@app/core/language/text-key';
import { ifDone, isGone, isRejected } from '@app/core/util/error-code';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { notSaved } from '@app/shared/forms/not-saved';
import { EMPTY, Observable, Subject, defer, map } from 'rxjs';

/** Only the server's own refusal means that something is missing; a lost line or its breakdown doesn't. */
export const whyNotPublished = (failure: unknown): TextKey =>
  isRejected(failure) && !isGone(failure) ? 'content_is_incomplete_error_message' : notSaved(failure);

/** Brings surveys from one status to the next. What shows them may be older than what a colleague has done since. */
@Injectable({ providedIn: 'root' })
export class SurveyStatusService {
  private readonly api = inject(SurveysApiService);
  private readonly notices = inject(SnackBarNotificationService);

  /** A colleague has published a survey that is still shown as it was before. */
  readonly outdated = new Subject<void>();

  publish(id: number): Observable<unknown> {
    return ifDone(this.api.publishUsingPOST(id), this.isNow(id, 'LIVE'));
  }

  schedule(id: number, time: Date): Observable<unknown> {
    const scheduled = this.api.scheduleUsingPOST1(id, { scheduleDate: time.toISOString() });
    return this.unlessPublished(id, scheduled, 'batch_editing_error_not_allow_play_to_schedule_message');
  }

  unschedule(id: number): Observable<unknown> {
    const unscheduled = ifDone(this.api.unscheduleUsingPOST(id), this.isNow(id, 'DRAFT'));
    return this.unlessPublished(id, unscheduled, 'survey_published_meanwhile');
  }

  unpublish(id: number): Observable<unknown> {
    return ifDone(this.api.closeUsingPOST(id), this.isNow(id, 'INACTIVE'));
  }

  delete(id: number): Observable<unknown> {
    return this.unlessPublished(id, this.api.deleteUsingPOST(id), 'survey_published_meanwhile');
  }

  /** Ends without an answer, but with this text, when the server refuses because people see the survey already. */
  private unlessPublished(id: number, answer: Observable<unknown>, text: TextKey): Observable<unknown> {
    const refuse = defer(() => {
      this.notices.error(text);
      this.outdated.next();
      return EMPTY;
    });
    return ifDone(answer, this.isNow(id, 'LIVE'), refuse);
  }

  private isNow(id: number, wanted: SurveyDTO['status']): Observable<boolean> {
    return this.api.getSurveyUsingGET(id).pipe(map(({ status }) => status === wanted));
  }
}
