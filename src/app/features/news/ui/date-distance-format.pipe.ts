/*
 * Turns a date into a stream of relative texts. The distance is measured once, when `transform` is
 * called; after that only a change of language gives a new text, so a waiting text does not count
 * down.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { languageChanges } from '@app/shared/text/pipes/language-changes';
import { Observable, map, of } from 'rxjs';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const UNITS = [
  ['year', 365 * DAY],
  ['month', 30 * DAY],
  ['day', DAY],
  ['hour', 60 * MINUTE],
  ['minute', MINUTE],
] as const;

/** How far away a date is, in words of the reader's language: "in 2 days", "3 hours ago". */
@Pipe({ name: 'dateDistanceFormat' })
export class DateDistanceFormatPipe implements PipeTransform {
  private readonly language$ = languageChanges();

  transform(value: Date | string): Observable<string> {
    const date = value instanceof Date ? value : parseUtcTimestamp(value);
    const distance = date.getTime() - Date.now();
    // `Intl.RelativeTimeFormat` throws on NaN, so an unreadable date gives an empty text instead.
    if (Number.isNaN(distance)) {
      return of('');
    }
    const [unit, size] = UNITS.find(([, size]) => Math.abs(distance) >= size) ?? ['minute', MINUTE];
    // 20 seconds ahead rounds to 0, so the sign makes it 1: "in 1 minute".
    const count = Math.round(distance / size) || Math.sign(distance);
    return this.language$.pipe(map(language => new Intl.RelativeTimeFormat(language).format(count, unit)));
  }
}
