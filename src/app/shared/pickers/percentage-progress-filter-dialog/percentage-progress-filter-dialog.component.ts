/*
 * Lets the user choose a comparison and a percentage, and closes with both as one filter. The form
 * starts from the dialog's data, or from "ALL" without any. The chosen type governs the
 * percentage: a subscription on it swaps validators and clears the value, so opening, choosing and
 * resetting all follow the same path. `apply` then needs to check nothing but the form's validity.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogContent, MatDialogTitle } from '@angular/material/dialog';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatInput } from '@angular/material/input';
import { MatSelectModule } from '@angular/material/select';
import { TranslatePipe } from '@ngx-translate/core';
import { startWith } from 'rxjs';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { formControl } from '@app/shared/forms/field/form-control';

/**
 * `as const` keeps the literal types, from which the filter's `type` is derived: a new row here
 * widens that union too.
 */
export const FILTER_LIST = [
  { type: 'ALL', label: 'All' },
  { type: 'EQUAL_TO', label: 'Equal_to' },
  { type: 'LESS_THAN', label: 'Less_than' },
  { type: 'GREATER_THAN', label: 'Greater_than' },
] as const;

export interface PercentageProgressFilter {
  type: (typeof FILTER_LIST)[number]['type'];
  /** A whole number from 0 to 100; empty for "ALL". */
  percentage: number | null;
}

/**
 * Anchored at both ends, so "101", "12.5" and "-3" fail, while "0", "40" and "100" pass. A number
 * is turned into text for the test.
 */
export const WHOLE_PERCENTAGE = /^(\d{1,2}|100)$/;

/** Restricts a report to rows at, below or above a percentage. Closes with the filter. */
@Component({
  selector: 'trelva-percentage-progress-filter-dialog',
  imports: [
    MatButton,
    MatDialogActions,
    MatDialogContent,
    MatDialogTitle,
    MatFormFieldModule,
    MatInput,
    MatSelectModule,
    ReactiveFormsModule,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './percentage-progress-filter-dialog.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PercentageProgressFilterDialogComponent extends BaseDialog<
  PercentageProgressFilter | null | undefined,
  PercentageProgressFilter
> {
  /**
   * Field initializers run after the base class's constructor and before the rest of this one, so
   * `data` can be read here and the form is ready for the subscription below.
   */
  protected readonly filterForm = new FormGroup({
    type: formControl<PercentageProgressFilter['type']>(this.data?.type ?? 'ALL'),
    percentage: new FormControl(this.data?.percentage ?? null),
  });
  protected readonly filterList = FILTER_LIST;
  /** What is missing is said at once, not only after the field was left. */
  protected readonly atOnce = { isErrorState: () => this.filterForm.controls.percentage.invalid };

  constructor() {
    super();
    const { type, percentage } = this.filterForm.controls;
    // `startWith` runs the handler at once for the initial type. Without it, a dialog opened with
    // "EQUAL_TO" would have no validators until the type changed.
    type.valueChanges.pipe(startWith(type.value), takeUntilDestroyed()).subscribe(chosen => {
      if (chosen === 'ALL') {
        // Clearing validators does not validate again; the `setValue` after it does, and so
        // removes an old error.
        percentage.clearValidators();
        percentage.setValue(null);
      } else {
        // `required` is needed beside the pattern, since `Validators.pattern` accepts an empty
        // value.
        percentage.setValidators([Validators.required, Validators.pattern(WHOLE_PERCENTAGE)]);
        // Makes the new validators take effect now. The value stays, so going from "EQUAL_TO" 50
        // to "LESS_THAN" keeps the 50.
        percentage.updateValueAndValidity();
      }
    });
  }

  protected reset(): void {
    // Setting the type also triggers the subscription, which takes the validators off the
    // percentage.
    this.filterForm.reset({ type: 'ALL', percentage: null });
  }

  protected apply(): void {
    if (this.filterForm.valid) {
      // `getRawValue` is typed with both fields present, whereas `value` is partial because it
      // leaves out disabled controls.
      this.close(this.filterForm.getRawValue());
    }
  }
}
