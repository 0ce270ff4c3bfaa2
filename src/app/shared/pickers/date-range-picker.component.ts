/*
 * Binds two date controls that the caller owns to one Material range field with a calendar. Typed
 * and picked days go straight into those controls, and so do the errors of the range inputs, so
 * the component keeps no copy of the period. A change on one side makes the other control validate
 * again. The one state held here is whether the calendar is open, which a caller can read to hold
 * back an error while a period is half chosen.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatDatepickerModule } from '@angular/material/datepicker';
import { MatFormFieldModule } from '@angular/material/form-field';
import { TranslatePipe } from '@ngx-translate/core';
import { CalendarHeaderComponent } from './date-picker/calendar-header.component';
import { LOCAL_DATES } from './date-picker/local-date-adapter';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** A period in one field. The caller shows the errors that the calendar sets on the two controls. */
@Component({
  selector: 'trelva-date-range-picker',
  imports: [MatDatepickerModule, MatFormFieldModule, ReactiveFormsModule, SvgIconComponent, TranslatePipe],
  providers: LOCAL_DATES,
  template: `
    <mat-form-field>
      <mat-date-range-input
        [rangePicker]="calendar"
        [min]="minDate() ?? null"
        [max]="maxDate() ?? null"
        [attr.aria-label]="'date_range' | translate"
      >
        <!-- A typed day is checked against the other; whether the other is right may change with it. -->
        <input
          matStartDate
          autocomplete="off"
          [formControl]="startDateControl()"
          [placeholder]="'start_date' | translate"
          [attr.aria-label]="'start_date' | translate"
          (dateInput)="endDateControl().updateValueAndValidity()"
        />
        <input
          matEndDate
          autocomplete="off"
          [formControl]="endDateControl()"
          [placeholder]="'end_date' | translate"
          [attr.aria-label]="'end_date' | translate"
          (dateInput)="startDateControl().updateValueAndValidity()"
        />
      </mat-date-range-input>
      <mat-datepicker-toggle matSuffix [for]="calendar">
        <trelva-svg-icon matDatepickerToggleIcon icon="date--small" />
      </mat-datepicker-toggle>
      <mat-date-range-picker
        #calendar
        [calendarHeaderComponent]="calendarHeader"
        (opened)="isPicking.set(true)"
        (closed)="isPicking.set(false)"
      />
    </mat-form-field>
  `,
  styles: `
    :host {
      display: block;
      min-width: 240px;
    }

    // With a start, the end still says what is missing.
    mat-date-range-input .mat-end-date.mat-end-date::placeholder {
      color: var(--mat-sys-on-surface-variant) !important;
      -webkit-text-fill-color: currentcolor;
      opacity: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateRangePickerComponent {
  /**
   * Must be bound from the start: reading a required input before it is set throws.
   */
  readonly startDateControl = input.required<FormControl<Date | null>>();
  /**
   * With 10 May to 5 May both controls are in error. Moving the start to 1 May clears the start by
   * its own validation, but this control would keep its old error without the `dateInput` handler
   * on the start field.
   */
  readonly endDateControl = input.required<FormControl<Date | null>>();
  /**
   * Left out or null, there is no lower bound: the template turns undefined into null for
   * Material. The same holds for `maxDate`.
   */
  readonly minDate = input<Date | null>();
  readonly maxDate = input<Date | null>();

  /** Between the two clicks in the calendar the end is missing, which is no mistake yet. */
  readonly isPicking = signal(false);

  /**
   * A template reaches just the members of its class, so the header's class is held here for the
   * calendar to create.
   */
  protected readonly calendarHeader = CalendarHeaderComponent;
}
