/*
 * Edits the start, end and message of an absence in a form filled from a snapshot of the current
 * user. Days are local dates in the form and UTC midnights in the record, and two helpers convert
 * between them. On saving, an absence with a start goes out as a change of its three fields, while
 * one without a start is laid over the stored record and replaces it whole. The saved values then
 * go to the store, so that other readers of the current user see them.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ValidatorFn } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { CurrentUserActions, selectCurrentUser } from '@app/core/store';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { fields } from '@app/shared/forms/record/merge';
import { RecordForm } from '@app/shared/forms/record/record-form';
import { toUtcPreservingLocalTime } from '@app/shared/pickers/planned-time/planned-time';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addYears, parseISO, startOfDay } from 'date-fns';
import { of } from 'rxjs';
import { OwnSettingsService } from '../data/own-settings.service';
import { DayRangeFieldComponent } from '../ui/day-range-field.component';

/** A stored day is midnight in UTC; its first ten characters name it in every time zone. */
const toLocalDay = (stored?: string | null) => (stored ? parseISO(stored.slice(0, 10)) : null);
/**
 * Goes the opposite way: 5 March picked at any hour becomes local midnight, then the same clock
 * time in UTC, which ends in `-03-05T00:00:00.000Z`. Calling `toISOString` on local midnight
 * directly would name 4 March east of Greenwich. Null stays null.
 */
const toStoredDay = (day: Date | null) => day && toUtcPreservingLocalTime(startOfDay(day)).toISOString();

/**
 * Accepts both days or neither. With a start and no end the comparison is false === true, which
 * sets the error on the group and not on a single field.
 */
const outOfOfficeDateRangeValidator: ValidatorFn = form =>
  !form.get('start')?.value === !form.get('end')?.value ? null : { dateRangeIncomplete: true };

/** Announces an absence, or takes it back. */
@Component({
  selector: 'trelva-account-edit-out-of-office',
  imports: [DayRangeFieldComponent, FormPageComponent, FormSimpleInputComponent, MatButton, TranslatePipe],
  template: `
    <trelva-form-page isPane titleText="out_of_office" submitText="update_status" [page]="page">
      <trelva-day-range-field
        tooLateText="maximum_time_span_is_one_year"
        [start]="form.controls.start"
        [end]="form.controls.end"
        [maxDate]="maxSelectableDate"
        [isIncomplete]="!!isIncomplete()"
      >
        {{ 'start_date' | translate }} - {{ 'end_date' | translate }}
      </trelva-day-range-field>
      <trelva-form-simple-input
        class="wide"
        labelText="away_message"
        placeholder="write_away_message"
        [inputField]="form.controls.message"
      />
      <button
        formAction
        matButton
        type="button"
        disabledInteractive
        [disabled]="isBlank()"
        (click)="isBlank() || form.reset()"
      >
        {{ 'clear' | translate }}
      </button>
    </trelva-form-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountEditOutOfOfficeComponent {
  private readonly store = inject(Store);
  private readonly settings = inject(OwnSettingsService);

  /**
   * Worked out once, when the page is created, as the same day one year ahead.
   */
  protected readonly maxSelectableDate = addYears(new Date(), 1);
  protected readonly form = new FormGroup(
    {
      start: new FormControl<Date | null>(null),
      end: new FormControl<Date | null>(null),
      message: new FormControl(''),
    },
    outOfOfficeDateRangeValidator,
  );
  private readonly record = new RecordForm({
    form: this.form,
    // The form belongs to the user from here on, whatever happens to the store.
    record: signal<Partial<UserProfileDTO>>(this.store.selectSignal(selectCurrentUser)()),
    // The stored `-03-05T00:00:00.000Z` is cut to its date, which `parseISO` reads as local
    // midnight, so the picker shows the 5th west of Greenwich too. A missing message becomes an
    // empty text.
    toValue: user => ({
      start: toLocalDay(user?.outOfOfficeStart),
      end: toLocalDay(user?.outOfOfficeEnd),
      message: user?.outOfOfficeMessage ?? '',
    }),
    merge: fields({}, ['start', 'end']),
    // Nothing has to be uploaded first, so the body is ready at once; `of` merely wraps it in the
    // stream that `toBody` has to return.
    toBody: ({ start, end, message }) =>
      of({
        outOfOfficeStart: toStoredDay(start),
        outOfOfficeEnd: toStoredDay(end),
        outOfOfficeMessage: message,
      }),
    read: () => this.settings.load(),
    // Only the whole record takes days away.
    update: (stored, absence) =>
      absence.outOfOfficeStart
        ? this.settings.change(absence)
        : this.settings.replace({ ...stored, ...absence }),
  });
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.record.save(),
    success: 'save_successfully',
    // Hands on the four absence fields alone, not the whole answer. `isOutOfOffice` has no field
    // in the form, so its value can come only from the saved record.
    saved: ({ outOfOfficeStart, outOfOfficeEnd, outOfOfficeMessage, isOutOfOffice }) =>
      this.store.dispatch(
        CurrentUserActions.updateOutOfOffice({
          outOfOfficeStart,
          outOfOfficeEnd,
          outOfOfficeMessage,
          isOutOfOffice,
        }),
      ),
  });

  /**
   * Waits for `dirty`, so that no complaint shows before the user has touched the form.
   */
  protected readonly isIncomplete = controlSignal(
    () => this.form,
    form => form.dirty && form.hasError('dateRangeIncomplete'),
  );
  /**
   * The negation covers both the initial empty text and the null that `form.reset()` leaves. The
   * button's click handler asks again, because a `disabledInteractive` button still receives
   * clicks.
   */
  protected readonly isBlank = controlSignal(
    () => this.form,
    ({ value }) => !value.start && !value.message,
  );
}
