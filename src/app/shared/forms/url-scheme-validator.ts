import { AbstractControl, ValidationErrors } from '@angular/forms';

export function urlSchemeValidator({ value }: AbstractControl<string | null>): ValidationErrors | null {
  return !value || /^https?:\/\//i.test(value) ? null : { invalidScheme: true };
}

/** The `errorTexts` of a field for a web address. */
export const URL_ERRORS = { required: 'field_required', invalidScheme: 'url_should_start_with_http' };
