import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatDatepickerModule } from '@angular/material/datepicker';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatInputModule } from '@angular/material/input';
import { TranslatePipe } from '@ngx-translate/core';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { CalendarHeaderComponent } from './calendar-header.component';
import { LOCAL_DATES } from './local-date-adapter';

/** A date field with a calendar. Days outside the limits can't be picked; typed, they make the control invalid. */
@Component({
  selector: 'trelva-date-picker',
  imports: [
    FormControlErrorComponent,
    MatDatepickerModule,
    MatFormFieldModule,
    MatInputModule,
    ReactiveFormsModule,
    SvgIconComponent,
    TranslatePipe,
  ],
  providers: LOCAL_DATES,
  template: `
    <mat-form-field hideRequiredMarker>
      @if (labelText(); as label) {
        <mat-label>{{ label | translate }}{{ showAsterisk() ? '*' : '' }}</mat-label>
      }
      <input
        matInput
        autocomplete="off"
        [matDatepicker]="calendar"
        [formControl]="inputDate()"
        [min]="minimumDate() ?? null"
        [max]="maximumDate() ?? null"
        [placeholder]="placeholder() | translate"
        [errorStateMatcher]="errorState()"
        [attr.aria-label]="labelText() ? null : (placeholder() || 'date' | translate)"
      />
      <mat-datepicker-toggle matSuffix [for]="calendar">
        <trelva-svg-icon matDatepickerToggleIcon icon="date--medium" />
      </mat-datepicker-toggle>
      <mat-datepicker #calendar [calendarHeaderComponent]="calendarHeader" />
      @if (errorMessage(); as message) {
        <mat-error><trelva-form-control-error [errorMessage]="message | translate" /></mat-error>
      }
    </mat-form-field>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatePickerComponent {
  readonly inputDate = input.required<FormControl<Date | null>>();
  readonly minimumDate = input<Date | null>();
  readonly maximumDate = input<Date | null>();
  readonly labelText = input<string>();
  readonly showAsterisk = input(false, { transform: booleanAttribute });
  readonly placeholder = input('');
  readonly showError = input(false, { transform: booleanAttribute });
  readonly errorMessage = input<string | null>();

  protected readonly errorState = computed(() => {
    const showError = this.showError();
    return { isErrorState: () => showError };
  });

  protected readonly calendarHeader = CalendarHeaderComponent;
}
