/*
 * Compares dates with the clock, merges and formats them, and judges ranges. The small predicates
 * each answer one question, and `validateDates` asks them in a fixed order and returns the first
 * fault as a text key. Nothing is stored: the current time is read anew at each call, and days
 * begin and end in the browser's own time zone.
 */
import { Injectable } from '@angular/core';
import { TextKey } from '@app/core/language/text-key';
import { differenceInYears, endOfToday, format, isAfter, isBefore, isFuture, isToday, set } from 'date-fns';

type DateLike = Date | number | string;

export interface DateRangeOptions {
  allowEmptyRange?: boolean;
  /** Where the range may be empty, it may not be half empty. */
  validateEmptyRange?: boolean;
  /** Whatever day it names, giving it rules out the days after today. */
  maxDate?: Date | null;
  maximumOneYear?: boolean;
}

@Injectable({ providedIn: 'root' })
export class DateTimeService {
  isDateInFuture(date: DateLike): boolean {
    return isFuture(date);
  }

  isCurrentDay(date: DateLike): boolean {
    return isToday(date);
  }

  isAfterToday(date: DateLike): boolean {
    return isAfter(date, endOfToday());
  }

  /**
   * Skips missing entries, so a half-empty range can be passed as it is; an empty list gives
   * false.
   */
  areSomeAfterToday(dates: readonly (DateLike | null | undefined)[] = []): boolean {
    return dates.some(date => date != null && this.isAfterToday(date));
  }

  isEndBeforeStart(end: DateLike, start: DateLike): boolean {
    return isBefore(end, start);
  }

  /**
   * Counts full years: 2024-01-01 to 2025-01-01 makes 1 and is too long already, while an end on
   * 2024-12-31 makes 0.
   */
  isMoreThanAYear(start: DateLike, end: DateLike): boolean {
    return differenceInYears(end, start) >= 1;
  }

  /** The browser's offset to UTC: "+0100". */
  getCurrentTimezone(): string {
    return format(new Date(), 'xx');
  }

  /** "Mar 05, 14:30 +0100" */
  formatDateTime(date: DateLike): string {
    return `${format(date, 'MMM dd, HH:mm')} ${this.getCurrentTimezone()}`;
  }

  /**
   * Takes the day from `date` and the clock time from `time`; the milliseconds stay those of
   * `date`.
   */
  mergeDateAndTime(date?: Date | null, time?: Date | null): Date | undefined {
    return date && time
      ? set(date, { hours: time.getHours(), minutes: time.getMinutes(), seconds: time.getSeconds() })
      : undefined;
  }

  /** What is wrong with a range; empty when nothing is. */
  validateDates(
    start: DateLike | null | undefined,
    end: DateLike | null | undefined,
    options: DateRangeOptions,
  ): TextKey | '' {
    // An unreadable date counts as not given, just like null.
    const given = [start, end].filter(date => date != null && !isNaN(new Date(date).getTime())).length;
    if (options.allowEmptyRange ? options.validateEmptyRange && given === 1 : given < 2) {
      return 'invalid_date';
    }
    if (options.maxDate && this.areSomeAfterToday([start, end])) {
      return 'date_cannot_be_in_the_future';
    }
    // Only an allowed empty range gets here with an end missing, and the comparisons below need
    // both.
    if (start == null || end == null) {
      return '';
    }
    if (this.isEndBeforeStart(end, start)) {
      return 'end_date_cannot_be_before_start_date';
    }
    return options.maximumOneYear && this.isMoreThanAYear(start, end) ? 'maximum_time_span_is_one_year' : '';
  }
}
