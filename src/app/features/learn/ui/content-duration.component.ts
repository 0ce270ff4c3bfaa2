/*
 * Shows a length as formatted minutes, as a text when it is under a minute, or as a dash when it
 * is zero.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { DurationFormatPipe } from '@app/shared/text/pipes/duration-format.pipe';
import { TranslatePipe } from '@ngx-translate/core';

/** How long a content or a session takes. */
@Component({
  selector: 'trelva-content-duration',
  imports: [AsyncPipe, DurationFormatPipe, SvgIconComponent, TranslatePipe],
  template: `
    <trelva-svg-icon icon="duration--small" />
    @if (seconds() >= 60) {
      {{ seconds() / 60 | durationFormat: false | async }}
    } @else {
      {{ seconds() ? ('less_than_a_minute' | translate) : '–' }}
    }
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
export class ContentDurationComponent {
  /**
   * In seconds: 90 reaches the format pipe as 1.5 minutes, 59 gives the text and 0 the dash,
   * because the template tests it for truth.
   */
  readonly seconds = input.required<number>();
}
