/*
 * Lets the user enter a section's title and period and stores them as a new section or as a change
 * to an existing one. The form checks the days against the stored ones, and a signal derived from
 * it tells the template what to mark and whether saving is possible. Saving goes through
 * RecordForm, which reads the section again before an update and looks for an already created one
 * when a creation went unanswered. The dialog is locked meanwhile, and closes after a success.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { AbstractControl, FormControl, FormGroup } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LearningSectionDTO } from '@app/api/model/learning-section-dto';
import { TextKey } from '@app/core/language/text-key';
import { isSame } from '@app/core/util/is-same';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FieldNotesComponent } from '@app/shared/forms/field/field-notes.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { DateRangePickerComponent } from '@app/shared/pickers/date-range-picker.component';
import { fields } from '@app/shared/forms/record/merge';
import { RecordForm } from '@app/shared/forms/record/record-form';
import { requiredText } from '@app/shared/forms/required-text';
import { TranslatePipe } from '@ngx-translate/core';
import { min, parseISO } from 'date-fns';
import { Observable, finalize, map, of } from 'rxjs';
import { notBeforeToday } from '../../forms/not-before-today';
import { notSaved } from '@app/shared/forms/not-saved';
import { toDay } from '../../lists/list-query';

export interface SectionDialogData {
  dialogTitle: TextKey;
  moduleId: number;
  /** Of the sections that it has already. */
  knownIds: readonly number[];
  /** Nothing for a new section. */
  sectionData?: LearningSectionDTO;
}

/**
 * Several errors can share a text, which is then shown once: a start and an end that both report a
 * wrong order give a single note. The order here is the order on screen.
 */
const DATE_ERRORS: [text: TextKey, ...errors: string[]][] = [
  ['invalid_date', 'dateRangeIncomplete', 'matDatepickerParse'],
  ['date_must_not_be_in_the_past', 'isDatePast'],
  ['end_date_cannot_be_before_start_date', 'matEndDateInvalid', 'matStartDateInvalid'],
];

/**
 * Cuts off a time, if there is one, so that the day is read as local midnight and can't slip to
 * the day before in another time zone.
 */
const toDate = (day?: string): Date | null => (day ? parseISO(day.slice(0, 10)) : null);

/** A day from today on. The stored one may stay: a section that has begun can still be renamed and extended. */
const dayControl = (stored: () => string | undefined): FormControl<Date | null> =>
  new FormControl(toDate(stored()), control =>
    isSame(control.value, toDate(stored())) ? null : notBeforeToday(control),
  );

/**
 * Both days or neither: a section without a period is fine, one with only a start is not.
 */
const sectionDateRangeValidator = ({ value }: AbstractControl<{ startDate?: unknown; endDate?: unknown }>) =>
  !value.startDate === !value.endDate ? null : { dateRangeIncomplete: true };

/** Adds a section to a module, or changes its title and days. Closes with true once that is stored. */
@Component({
  selector: 'trelva-module-add-section-dialog',
  imports: [
    DateRangePickerComponent,
    DialogTitleComponent,
    FieldNotesComponent,
    FormSimpleInputComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    TranslatePipe,
  ],
  template: `
    @let fields = form.controls;
    <trelva-dialog-title [text]="data.dialogTitle" [isLocked]="isSaving()" />
    <form novalidate (submit)="$event.preventDefault(); save()">
      <mat-dialog-content>
        <trelva-form-simple-input
          labelText="section_title"
          placeholder="enter_section_title"
          showAsterisk
          [inputField]="fields.title"
          [isInvalid]="state()?.isTitleWrong"
          [textLimit]="titleLimit"
        />
        <div>
          <span class="field-label">{{ 'start_date' | translate }} - {{ 'end_date' | translate }}</span>
          <trelva-date-range-picker
            [startDateControl]="fields.startDate"
            [endDateControl]="fields.endDate"
            [minDate]="earliest"
          />
          <trelva-field-notes role="alert" [errors]="state()?.dateErrors ?? []" />
        </div>
      </mat-dialog-content>
      <mat-dialog-actions>
        <button matButton type="button" mat-dialog-close [disabled]="isSaving()">
          {{ 'cancel' | translate }}
        </button>
        <button matButton="filled" type="submit" [class.busy]="isSaving()" [disabled]="!state()?.isValid">
          {{ 'save' | translate }}
        </button>
      </mat-dialog-actions>
    </form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleAddSectionDialogComponent extends BaseDialog<SectionDialogData, true> {
  static override readonly config: DialogConfig = { autoFocus: 'input' };

  private readonly learningApi = inject(LearningApiService);
  private readonly rowActions = inject(RowActionService);

  /**
   * Has to stand above the form, because dayControl reads it at once for the first value. It is
   * read again at each validation, so after read has replaced it, the day that may stay is the one
   * the server has now.
   */
  private stored = this.data.sectionData;
  protected readonly titleLimit = APP_CONSTANTS.sectionTitleMaxLength;
  protected readonly isSaving = signal(false);
  protected readonly form = new FormGroup(
    {
      title: requiredText('', this.titleLimit),
      startDate: dayControl(() => this.stored?.startDate),
      endDate: dayControl(() => this.stored?.endDate),
    },
    { validators: sectionDateRangeValidator },
  );
  /**
   * Reaches back to a stored start that is over, or the picker would refuse it: 2020-03-02 gives
   * that day, a new section gives today. This widens the picker alone; dayControl still turns down
   * other days in the past.
   */
  protected readonly earliest = min([new Date(), this.form.controls.startDate.value ?? new Date()]);
  /**
   * An untouched empty title makes the form invalid but isn't marked as wrong, so a new section
   * opens with save disabled and no error on screen.
   */
  protected readonly state = controlSignal(
    () => this.form,
    ({ valid, errors, controls: { title, startDate, endDate } }) => {
      // Just the names of the errors count, so it does no harm when the same error of both days
      // falls together here.
      const found = { ...errors, ...startDate.errors, ...endDate.errors };
      const dateErrors = DATE_ERRORS.flatMap(([text, ...keys]) =>
        keys.some(key => key in found) ? [text] : [],
      );
      return { isValid: valid, isTitleWrong: title.invalid && title.dirty, dateErrors };
    },
  );

  /**
   * Puts what was changed here on top of what the server has by then. The days are merged as a
   * pair: if a colleague moved the start to 2020-03-03, a new end typed here still goes out with
   * the 2020-03-02 it was shown with, whereas the colleague's title is kept.
   */
  private readonly record = new RecordForm({
    form: this.form,
    record: signal(this.data.sectionData).asReadonly(),
    // Uses the same conversion as dayControl, so a day filled in from the record equals the stored
    // one and passes the check.
    toValue: section => ({
      title: section?.title,
      startDate: toDate(section?.startDate),
      endDate: toDate(section?.endDate),
    }),
    merge: fields({}, ['startDate', 'endDate']),
    // A day left empty becomes undefined, which drops it from the JSON body instead of sending a
    // blank text.
    toBody: ({ title, startDate, endDate }) =>
      of({ title, startDate: toDay(startDate) || undefined, endDate: toDay(endDate) || undefined }),
    // One that is gone is refused when it is saved.
    read: section =>
      this.sections().pipe(
        map(found => (this.stored = found.find(({ id }) => id === section.id) ?? section)),
      ),
    update: ({ id }, section) =>
      this.learningApi.updateLearningSectionUsingPUT(this.data.moduleId, id, section),
    create: section => this.learningApi.createLearningSectionUsingPOST(this.data.moduleId, section),
    // Looks for a section that was created although its answer got lost, so that saving again
    // doesn't add it twice. It goes by id, as titles may repeat: with 5 and 6 known, a list of 5,
    // 6 and 7 leaves 7.
    find: () =>
      this.sections().pipe(map(found => found.filter(({ id }) => !this.data.knownIds.includes(id)))),
  });

  protected save(): void {
    // While saving, the button looks busy but isn't disabled, so a second submit does get this far
    // and is stopped by isSaving.
    if (this.form.valid && !this.isSaving()) {
      this.setSaving(true);
      // finalize runs after a failure as well, so the dialog is unlocked for another try. Closing
      // waits for an emission, so a failed save leaves the input on screen.
      this.rowActions
        .run({ once: 'save section', request: () => this.record.save(), error: notSaved })
        .pipe(finalize(() => this.setSaving(false)))
        .subscribe(() => this.close(true));
    }
  }

  private setSaving(isSaving: boolean): void {
    this.isSaving.set(isSaving);
    this.setLocked(isSaving);
  }

  /**
   * Both read and find pick from the whole list: one by the id, the other by what isn't in
   * knownIds.
   */
  private sections(): Observable<LearningSectionDTO[]> {
    return this.learningApi.getLearningSectionsByModuleUsingGET(this.data.moduleId);
  }
}
