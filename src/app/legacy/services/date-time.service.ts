/*
 * Small date helpers on top of date-fns, without any state.
 */
import { Injectable } from '@angular/core';
import { format, isFuture, set } from 'date-fns';

@Injectable({ providedIn: 'root' })
export class DateTimeService {
  isDateInFuture(date: Date | number | string): boolean {
    return isFuture(date);
  }

  /** The browser's offset to UTC: "+0100". */
  getCurrentTimezone(): string {
    return format(new Date(), 'xx');
  }

  /**
   * Joins 5 May with 14:30:10 to 5 May 14:30:10 as a new Date; milliseconds stay those of the
   * date.
   */
  mergeDateAndTime(date?: Date | null, time?: Date | null): Date | undefined {
    return date && time
      ? set(date, { hours: time.getHours(), minutes: time.getMinutes(), seconds: time.getSeconds() })
      : undefined;
  }
}
