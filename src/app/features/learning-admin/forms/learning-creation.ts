/*
 * Pairs the sending of a new record with a way to find it again in the list. A row counts as the
 * one sent if its trimmed title, its creator and its time of creation fit.
 */
import { inject } from '@angular/core';
import { LearningCourseDTO } from '@app/api/model/learning-course-dto';
import { Creation } from '@app/core/rest/creation';
import { selectCurrentUserId } from '@app/core/store';
import { parseServerTime } from '@app/core/util/parse-utc-timestamp';
import { Store } from '@ngrx/store';
import { subMinutes } from 'date-fns';
import { Observable, firstValueFrom } from 'rxjs';

type Listed = Pick<LearningCourseDTO, 'id' | 'title' | 'creator' | 'creationDate'>;

const LATEST_FIRST = { sortField: 'CREATION_DATE', order: 'DESC' } as const;
/** By so much the server's clock may be behind. */
const CLOCK_TOLERANCE_MIN = 5;

/** Creates the course or module of one page. Make it where `inject()` works. */
export function learningCreation<Sent extends { title: string }>(
  send: (record: Sent) => Observable<unknown>,
  list: (title: string, order: typeof LATEST_FIRST) => Observable<readonly Listed[]>,
): Creation<Sent, unknown, Listed> {
  const userId = inject(Store).selectSignal(selectCurrentUserId);
  // Taken once, when the page is made. Opened at 10:00, it lets rows count that were created after
  // 09:55.
  const opened = subMinutes(new Date(), CLOCK_TOLERANCE_MIN);
  return new Creation(send, async sent => {
    const title = sent.title.trim();
    const rows = await firstValueFrom(list(title, LATEST_FIRST));
    // The newest rows come first, so `find` picks the latest match among several of the same
    // title.
    return rows.find(
      row =>
        row.title.trim() === title &&
        row.creator?.userId === userId() &&
        parseServerTime(row.creationDate ?? '') > opened,
    );
  });
}
