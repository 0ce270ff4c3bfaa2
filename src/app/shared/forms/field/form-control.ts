import { FormControl, ValidatorFn } from '@angular/forms';

/** A field that is never null: a reset gives it this value again. */
export function formControl<Value>(value: Value, ...validators: ValidatorFn[]): FormControl<Value> {
  return new FormControl(value, { nonNullable: true, validators });
}
