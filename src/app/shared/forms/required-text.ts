import { FormControl, Validators } from '@angular/forms';

/** A text of which blanks alone are not enough. Its error is `required`. */
export const requiredText = (value = '', maxLength = Infinity) =>
  new FormControl(value, {
    nonNullable: true,
    validators: [
      control => (control.value.trim() ? null : { required: true }),
      Validators.maxLength(maxLength),
    ],
  });
