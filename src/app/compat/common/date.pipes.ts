/*
 * Writes dates as observable text, so a template needs the async pipe behind these pipes. The
 * shared base class parses and checks the value and writes it again when the language changes; its
 * subclasses only supply the wording and can rely on a valid date.
 */
import { formatDate } from '@angular/common';
import { Pipe, PipeTransform } from '@angular/core';
import { parseServerTime } from '@app/core/util/parse-utc-timestamp';
import { languageChanges } from '@app/shared/text/pipes/language-changes';
import { differenceInCalendarDays, isToday, isValid } from 'date-fns';
import { Observable, map, of } from 'rxjs';

/** A date in the reader's language, and nothing for what is no date: `{{ sent | date_or_time | async }}`. */
abstract class DateTextPipe implements PipeTransform {
  private readonly language$ = languageChanges();

  transform(value: Date | string | number | null | undefined): Observable<string> {
    // A missing value becomes NaN and so an invalid date; new Date(null) would be the start of
    // 1970.
    const date = typeof value === 'string' ? parseServerTime(value) : new Date(value ?? NaN);
    return isValid(date) ? this.language$.pipe(map(language => this.write(date, language))) : of('');
  }

  protected abstract write(date: Date, language: string): string;
}

/** "today", "yesterday", the weekday within a week, else the date. */
@Pipe({ name: 'adaptive_date' })
export class AdaptiveDatePipe extends DateTextPipe implements PipeTransform {
  protected write(date: Date, language: string): string {
    // Counts calendar days, not spans of 24 hours: 23:00 seen at 08:00 the next morning is 1.
    // Future dates are negative and get the long form.
    const days = differenceInCalendarDays(new Date(), date);
    if (days === 0 || days === 1) {
      return new Intl.RelativeTimeFormat(language, { numeric: 'auto' }).format(-days, 'day');
    }
    // Stops at six days, because seven days back has the same weekday name as today.
    return days > 0 && days < 7
      ? formatDate(date, 'EEEE', language).toLocaleLowerCase(language)
      : formatDate(date, 'longDate', language);
  }
}

@Pipe({ name: 'date_or_time' })
export class DateOrTimePipe extends DateTextPipe implements PipeTransform {
  protected write(date: Date, language: string): string {
    return formatDate(date, isToday(date) ? 'shortTime' : 'shortDate', language);
  }
}

@Pipe({ name: 'long_date_short_time' })
export class LongDateShortTimePipe extends DateTextPipe implements PipeTransform {
  protected write(date: Date, language: string): string {
    return `${formatDate(date, 'longDate', language)} ${formatDate(date, 'shortTime', language)}`;
  }
}
