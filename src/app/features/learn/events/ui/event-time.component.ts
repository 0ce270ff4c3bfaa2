/*
 * Writes the day of the start, with its weekday unless switched off, and then the times of start
 * and end. The end adds its time but no day. The times sit in one span that doesn't wrap.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';

/** An event's day, and from when to when. */
@Component({
  selector: 'trelva-event-time',
  imports: [AsyncPipe, NgxDatePipe],
  template: `
    @if (showWeekday()) {
      {{ start() | ngxDate: 'EEEE' | async }},
    }
    {{ start() | ngxDate | async }}&nbsp;|
    <span
      >{{ start() | ngxDate: 'shortTime24H' | async }} - {{ end() | ngxDate: 'shortTime24H' | async }}</span
    >
  `,
  styles: `
    span {
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventTimeComponent {
  /**
   * Required but open to undefined: a caller has to bind it even when the event has no date.
   */
  readonly start = input.required<string | undefined>();
  readonly end = input.required<string | undefined>();
  readonly showWeekday = input(true);
}
