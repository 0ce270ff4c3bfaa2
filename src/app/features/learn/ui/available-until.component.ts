/*
 * Shows an icon and a translated text that contains the end as a date, followed by its time after
 * a non-breaking space.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';

/** When a bonus content ends. */
@Component({
  selector: 'trelva-available-until',
  imports: [AsyncPipe, NgxDatePipe, SvgIconComponent, TranslatePipe],
  template: `
    <trelva-svg-icon icon="time-limited--small" />
    {{ 'available_until' | translate: { date: end() | ngxDate | async } }}&nbsp;{{
      end() | ngxDate: 'shortTime24H' | async
    }}
  `,
  styles: `
    @use 'learn';

    :host {
      @include learn.fact;
    }
  `,
  host: { class: 'details' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvailableUntilComponent {
  /**
   * Required, since the template formats it twice without a fallback: once inside the translated
   * text and once behind it.
   */
  readonly end = input.required<string>();
}
