import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatRadioModule } from '@angular/material/radio';
import { EmergencyAlertsApiService } from '@app/api/emergency-alerts/emergency-alerts-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { today } from '@app/core/util/today';
import { ChipsInputComponent } from '@app/shared/forms/chips-input/chips-input.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { CountryDropdownComponent } from '@app/shared/pickers/countries/country-dropdown.component';
import { DatePickerComponent } from '@app/shared/pickers/date-picker/date-picker.component';
import { TranslatePipe } from '@ngx-translate/core';
import {
  Observable,
  catchError,
  debounceTime,
  distinctUntilChanged,
  map,
  of,
  startWith,
  switchMap,
} from 'rxjs';
import { PersonControls, SHORTEST_LOCATION } from './person-controls';

/** Birthday, country, gender and locations of a profile, as cells of the grid of the form around them. */
@Component({
  selector: 'trelva-person-fields',
  imports: [
    ChipsInputComponent,
    CountryDropdownComponent,
    DatePickerComponent,
    MatRadioModule,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <trelva-date-picker
      labelText="date_of_birth"
      errorMessage="invalid_date"
      [inputDate]="controls().dateOfBirth"
      [maximumDate]="today()"
      [showError]="!!isDateWrong()"
    />
    <trelva-country-dropdown [control]="controls().country" />
    <div class="row">
      <span id="gender-label" class="field-label">{{ 'gender' | translate }}</span>
      <mat-radio-group class="in-row" aria-labelledby="gender-label" [formControl]="controls().gender">
        @for (gender of genders; track gender.text) {
          <mat-radio-button [value]="gender.value">{{ gender.text | translate }}</mat-radio-button>
        }
      </mat-radio-group>
    </div>
    <trelva-chips-input
      class="row"
      labelText="user_locations"
      [parentForm]="controls().locations"
      [placeholder]="locationsPlaceholder() | translate"
      [suggestionResult]="suggestions()"
    />
  `,
  styles: `
    :host {
      display: contents;
    }

    .row {
      grid-column: 1 / -1;
    }

    .field-label {
      margin: 0;
    }

    mat-radio-group {
      margin-block-end: -8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PersonFieldsComponent {
  private readonly alertsApi = inject(EmergencyAlertsApiService);

  readonly controls = input.required<PersonControls>();
  readonly locationsPlaceholder = input('enter_multiple_location');

  protected readonly today = today;
  protected readonly genders = [
    { value: 'MALE', text: 'male' },
    { value: 'FEMALE', text: 'female' },
    { value: 'OTHER', text: 'other' },
    { value: null, text: 'not_specified' },
  ];

  protected readonly isDateWrong = controlSignal(
    () => this.controls().dateOfBirth,
    date => date.invalid && (date.dirty || date.touched),
  );
  protected readonly suggestions = toSignal(
    toObservable(this.controls).pipe(
      switchMap(({ locations }) => locations.controls.inputText.valueChanges),
      debounceTime(APP_CONSTANTS.debounceInMs),
      distinctUntilChanged(),
      switchMap(text => (text && text.length >= SHORTEST_LOCATION ? this.lookUp(text) : of([]))),
    ),
    { initialValue: [] },
  );

  /** Suggestions are only a help: without them the user types the whole name. */
  private lookUp(text: string): Observable<string[] | undefined> {
    return this.alertsApi.listLocationsUsingGET(text, 0, APP_CONSTANTS.pageSize).pipe(
      map(locations => locations.map(({ name }) => name)),
      catchError(() => of([])),
      startWith(undefined),
    );
  }
}
