import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { nextMinute } from '@app/shared/pickers/planned-time/planned-time';
import { Observable, filter, from } from 'rxjs';

/** Asks when a post or survey is to go out. It proposes the time planned so far, else the next minute. */
export function askSchedule(
  dialogs: DialogService,
  kind: 'post' | 'survey',
  planned?: string,
): Observable<Date> {
  const data = {
    ...TEXTS[kind],
    minDate: nextMinute(),
    inputDate: planned ? parseUtcTimestamp(planned) : nextMinute(),
  };
  const answer = dialogs.open(
    () => import('./news-schedule-post-dialog.component').then(m => m.NewsSchedulePostDialogComponent),
    { data },
  );
  return from(answer).pipe(filter(Boolean));
}

const TEXTS = {
  post: { title: 'schedule_post', itemName: 'post' },
  survey: { title: 'schedule_survey', itemName: 'schedule_survey_item_name' },
};
