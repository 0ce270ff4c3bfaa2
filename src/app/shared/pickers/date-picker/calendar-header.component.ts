import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatCalendarHeader } from '@angular/material/datepicker';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** The top of each calendar. Unlike Material's it can be called by the month that it shows. */
@Component({
  selector: 'trelva-calendar-header',
  imports: [MatButton, MatIconButton, SvgIconComponent],
  template: `
    <button
      matButton
      type="button"
      class="period"
      aria-live="polite"
      [attr.aria-label]="periodButtonText + ', ' + periodButtonLabel"
      (click)="currentPeriodClicked()"
    >
      {{ periodButtonText }}
      <trelva-svg-icon icon="dropdown--small" />
    </button>
    <button
      matIconButton
      type="button"
      [disabled]="!previousEnabled()"
      [attr.aria-label]="prevButtonLabel"
      (click)="previousClicked()"
    >
      <trelva-svg-icon icon="previous--small" />
    </button>
    <button
      matIconButton
      type="button"
      [disabled]="!nextEnabled()"
      [attr.aria-label]="nextButtonLabel"
      (click)="nextClicked()"
    >
      <trelva-svg-icon icon="next--small" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      padding: 8px;
    }

    .period {
      margin-inline-end: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarHeaderComponent<Day> extends MatCalendarHeader<Day> {}
