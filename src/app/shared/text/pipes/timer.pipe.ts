/*
 * Writes seconds as hours, minutes and seconds joined by colons, after secondsToTimeParts has
 * split them.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { secondsToTimeParts } from '@app/core/util/time-parts';

/** Seconds as a clock: 3600 is "01:00:00". */
@Pipe({ name: 'timer' })
export class TimerPipe implements PipeTransform {
  /**
   * Null and undefined count as zero.
   */
  transform(seconds: number | null | undefined): string {
    const parts = secondsToTimeParts(seconds ?? 0);
    return `${parts.hours}:${parts.minutes}:${parts.seconds}`;
  }
}
