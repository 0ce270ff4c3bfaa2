/*
 * Turns a date into a stream of text that is formatted again on every language change, with parts
 * joined by a space where a format name stands for several.
 */
import { formatDate } from '@angular/common';
import { Pipe, PipeTransform } from '@angular/core';
import { lacksZone, parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { Observable, map, of } from 'rxjs';
import { languageChanges } from './language-changes';

/** What the client has names for, beside those of the locales. */
const FORMATS: Record<string, string[]> = {
  shortTime24H: ['HH:mm'],
  longDateShortTime: ['longDate', 'shortTime'],
};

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
    // Zero counts as empty, and an invalid Date has NaN as its value.
    if (!value || Number.isNaN(value.valueOf())) {
      return of('');
    }
    // Only a string without a zone is parsed as UTC here; other values go to formatDate as they
    // are.
    const date = typeof value === 'string' && lacksZone(value) ? parseUtcTimestamp(value) : value;
    const parts = FORMATS[format] ?? [format];
    return this.language$.pipe(
      map(language => parts.map(part => formatDate(date, part, locale ?? language, timeZone)).join(' ')),
    );
  }
}
