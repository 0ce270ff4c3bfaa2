/*
 * Shows a number of seconds as text: below 60 it is a fixed label, and from 60 on it is divided
 * into minutes for the pipe, so 90 goes in as 1.5.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DurationFormatPipe } from '@app/shared/text/pipes/duration-format.pipe';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'trelva-session-duration',
  imports: [AsyncPipe, DurationFormatPipe, TranslatePipe],
  template: `{{
    seconds() < 60 ? ('less_than_a_minute' | translate) : (seconds() / 60 | durationFormat: false | async)
  }}`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SessionDurationComponent {
  readonly seconds = input.required<number>();
}
