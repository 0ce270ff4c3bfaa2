import { formatDate } from '@angular/common';
import { Pipe, PipeTransform } from '@angular/core';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { Observable, map, of } from 'rxjs';
import { languageChanges } from './language-changes';

/** The server means UTC then, where a browser would take its own time. */
const WITHOUT_ZONE = /\d\d:\d\d:\d\d(\.\d+)?$/;

/** A date in the reader's language: `{{ post.timestamp | ngxDate: 'longDate' | async }}`. */
@Pipe({ name: 'ngxDate' })
export class NgxDatePipe implements PipeTransform {
  private readonly language$ = languageChanges();

  transform(
    value: Date | string | number | null | undefined,
    format = 'mediumDate',
    timeZone?: string,
    locale?: string,
  ): Observable<string> {
    if (!value) {
      return of('');
    }
    const date = typeof value === 'string' && WITHOUT_ZONE.test(value) ? parseUtcTimestamp(value) : value;
    const pattern = format === 'shortTime24H' ? 'HH:mm' : format;
    return this.language$.pipe(map(language => formatDate(date, pattern, locale ?? language, timeZone)));
  }
}
