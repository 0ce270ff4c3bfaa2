import { formatDate } from '@angular/common';
import { Pipe, PipeTransform } from '@angular/core';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { isSameDay, isValid, subDays } from 'date-fns';
import { Observable, combineLatest, interval, map, of, startWith } from 'rxjs';
import { languageChanges } from './language-changes';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/** Made once for each language: making one takes longer than a whole card. */
const distances = new Map<string, Intl.RelativeTimeFormat>();

function distanceIn(language: string): Intl.RelativeTimeFormat {
  const distance = distances.get(language) ?? new Intl.RelativeTimeFormat(language, { numeric: 'auto' });
  distances.set(language, distance);
  return distance;
}

/** When something was posted: "5 minutes ago", "Yesterday, 16:20", then the date and time. */
export function postTime(date: Date, language: string, now = new Date()): string {
  const distance = distanceIn(language);
  const time = formatDate(date, 'shortTime', language);
  const age = now.getTime() - date.getTime();
  if (isSameDay(date, now) && age >= 0) {
    const text =
      age < MINUTE
        ? distance.format(0, 'second')
        : age < HOUR
          ? distance.format(-Math.floor(age / MINUTE), 'minute')
          : distance.format(-Math.floor(age / HOUR), 'hour');
    return capitalise(text, language);
  }
  return isSameDay(date, subDays(now, 1))
    ? `${capitalise(distance.format(-1, 'day'), language)}, ${time}`
    : `${formatDate(date, 'longDate', language)} ${time}`;
}

const capitalise = (text: string, language: string) =>
  text.charAt(0).toLocaleUpperCase(language) + text.slice(1);

/** A server's time as a post shows it, in the reader's language; it moves on while it is shown. */
@Pipe({ name: 'postTime' })
export class PostTimePipe implements PipeTransform {
  private readonly language$ = languageChanges();

  transform(timestamp: string | Date): Observable<string> {
    const date = timestamp instanceof Date ? timestamp : parseUtcTimestamp(timestamp);
    if (!isValid(date)) {
      return of('');
    }
    return combineLatest([this.language$, interval(MINUTE).pipe(startWith(0))]).pipe(
      map(([language]) => postTime(date, language)),
    );
  }
}
