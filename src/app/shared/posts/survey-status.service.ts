import { Injectable, inject } from '@angular/core';
import { SurveyDTO } from '@app/api/model/survey-dto';
import { SurveysApiService } from '@app/api/surveys/surveys-api.service';
import { TextKey } from '@app/core/language/text-key';
import { ifDone, isGone, isRefused } from '@app/core/util/error-code';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { notSaved } from '@app/shared/forms/not-saved';
import { EMPTY, Observable, defer, map } from 'rxjs';

/** Only the server's own refusal means that something is missing; a lost line or its breakdown doesn't. */
export const whyNotPublished = (failure: unknown): TextKey =>
  isRefused(failure) && !isGone(failure) ? 'content_is_incomplete_error_message' : notSaved(failure);

/** Brings surveys from one status to the next. What shows them may be older than what a colleague has done since. */
@Injectable({ providedIn: 'root' })
export class SurveyStatusService {
  private readonly api = inject(SurveysApiService);
  private readonly notices = inject(SnackBarNotificationService);

  publish(id: number): Observable<unknown> {
    return ifDone(this.api.publishUsingPOST(id), this.isNow(id, 'LIVE'));
  }

  schedule(id: number, time: Date): Observable<unknown> {
    const refuse = defer(() => {
      this.notices.error('batch_editing_error_not_allow_play_to_schedule_message');
      return EMPTY;
    });
    const scheduleDate = time.toISOString();
    return ifDone(this.api.scheduleUsingPOST1(id, { scheduleDate }), this.isNow(id, 'LIVE'), refuse);
  }

  unschedule(id: number): Observable<unknown> {
    return ifDone(this.api.unscheduleUsingPOST(id), this.isNow(id, 'DRAFT'));
  }

  unpublish(id: number): Observable<unknown> {
    return ifDone(this.api.closeUsingPOST(id), this.isNow(id, 'INACTIVE'));
  }

  private isNow(id: number, wanted: SurveyDTO['status']): Observable<boolean> {
    return this.api.getSurveyUsingGET(id).pipe(map(({ status }) => status === wanted));
  }
}
