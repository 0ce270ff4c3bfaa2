import { formatDate } from '@angular/common';
import { Pipe, PipeTransform } from '@angular/core';
import { lacksZone, parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { Observable, map, of } from 'rxjs';
import { languageChanges } from './language-changes';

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
    if (!value || Number.isNaN(value.valueOf())) {
      return of('');
    }
    const date = typeof value === 'string' && lacksZone(value) ? parseUtcTimestamp(value) : value;
    const pattern = format === 'shortTime24H' ? 'HH:mm' : format;
    return this.language$.pipe(map(language => formatDate(date, pattern, locale ?? language, timeZone)));
  }
}
