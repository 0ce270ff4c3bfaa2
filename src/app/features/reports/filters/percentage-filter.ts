/*
 * Describes a percentage filter as a value, as a form and as query parameters. An applied filter
 * sits in a plain form, while a dialog edits a validated copy, so unfinished input doesn't touch
 * the applied one.
 */
import { FormControl, FormGroup, Validators } from '@angular/forms';
import {
  PercentageProgressFilter,
  WHOLE_PERCENTAGE,
} from '@app/shared/pickers/percentage-progress-filter-dialog/percentage-progress-filter-dialog.component';

/** Keeps the rows whose rate is at, below or above a percentage. */
export type PercentageFilter = PercentageProgressFilter;

export type PercentageFilterForm = FormGroup<{
  [Field in keyof PercentageFilter]: FormControl<PercentageFilter[Field]>;
}>;

export const NO_PERCENTAGE_FILTER: PercentageFilter = { type: 'ALL', percentage: null };

export function createPercentageFilter(): PercentageFilterForm {
  return new FormGroup({
    type: new FormControl<PercentageFilter['type']>('ALL', { nonNullable: true }),
    percentage: new FormControl<number | null>(null),
  });
}

/** A copy to type into: each comparison asks for its percentage anew, and "ALL" for none. */
export function createEditablePercentageFilter(chosen: PercentageFilter): PercentageFilterForm {
  const form = createPercentageFilter();
  const { type, percentage } = form.controls;
  percentage.setValidators([Validators.required, Validators.pattern(WHOLE_PERCENTAGE)]);
  // Subscribed before the first `setValue`, so that the initial type already enables or disables
  // the field. Disabled, the empty field doesn't make the form invalid.
  type.valueChanges.subscribe(next => percentage.reset({ value: null, disabled: next === 'ALL' }));
  type.setValue(chosen.type);
  // Has to follow the type, whose change empties this field: a stored 40 set earlier would be
  // lost.
  percentage.setValue(chosen.percentage);
  return form;
}

type PercentageQuery<Name extends string> = Record<`${Name}FilterType`, PercentageFilter['type']> &
  Partial<Record<`${Name}FilterValue`, number>>;

/**
 * The name 'progress' gives `progressFilterType` and `progressFilterValue`. A percentage of 0 is
 * kept; only `null` becomes `undefined`.
 */
export function toPercentageQuery<Name extends string>(
  name: Name,
  { type, percentage }: PercentageFilter,
): PercentageQuery<Name> {
  return {
    [`${name}FilterType`]: type,
    [`${name}FilterValue`]: percentage ?? undefined,
  } as PercentageQuery<Name>;
}
