import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, ValidatorFn } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { CurrentUserActions, selectCurrentUser } from '@app/core/store';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { toUtcPreservingLocalTime } from '@app/shared/pickers/planned-time/planned-time';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addYears, parseISO, startOfDay } from 'date-fns';
import { Observable, switchMap } from 'rxjs';
import { OwnSettingsService } from '../data/own-settings.service';
import { DayRangeFieldComponent } from '../ui/day-range-field.component';

/** A stored day is midnight in UTC; its first ten characters name it in every time zone. */
const toLocalDay = (stored?: string | null) => (stored ? parseISO(stored.slice(0, 10)) : null);
const toStoredDay = (day: Date | null) => day && toUtcPreservingLocalTime(startOfDay(day)).toISOString();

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
  private readonly user = this.store.selectSignal(selectCurrentUser);

  protected readonly maxSelectableDate = addYears(new Date(), 1);
  protected readonly form = new FormGroup(
    {
      start: new FormControl(toLocalDay(this.user().outOfOfficeStart)),
      end: new FormControl(toLocalDay(this.user().outOfOfficeEnd)),
      message: new FormControl(this.user().outOfOfficeMessage ?? ''),
    },
    outOfOfficeDateRangeValidator,
  );
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.save(),
    success: 'save_successfully',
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

  protected readonly isIncomplete = controlSignal(
    () => this.form,
    form => form.dirty && form.hasError('dateRangeIncomplete'),
  );
  protected readonly isBlank = controlSignal(
    () => this.form,
    ({ value }) => !value.start && !value.message,
  );

  private save(): Observable<UserProfileDTO> {
    const { start, end, message } = this.form.getRawValue();
    const absence = {
      outOfOfficeStart: toStoredDay(start),
      outOfOfficeEnd: toStoredDay(end),
      outOfOfficeMessage: message,
    };
    // Only the whole record takes days away. It is read anew: another device may have changed it since the sign-in.
    return start
      ? this.settings.change(absence)
      : this.settings.load().pipe(switchMap(profile => this.settings.replace({ ...profile, ...absence })));
  }
}
