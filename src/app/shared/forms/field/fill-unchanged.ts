import { FormGroup } from '@angular/forms';

/**
 * Fills the fields that the user has not changed. Before a whole record is sent they so take over what
 * somebody else, or the user's other device, has saved meanwhile.
 */
export function fillUnchanged<Form extends FormGroup>(
  form: Form,
  stored: Partial<ReturnType<Form['getRawValue']>>,
): void {
  for (const [name, value] of Object.entries(stored)) {
    const control = form.get(name);
    if (control?.pristine) {
      control.reset(value);
    }
  }
}

/** The same for fields that mean something only together: who changes one keeps them all. */
export function fillTogether<Form extends FormGroup>(
  form: Form,
  stored: Partial<ReturnType<Form['getRawValue']>>,
): void {
  if (Object.keys(stored).every(name => form.get(name)?.pristine)) {
    fillUnchanged(form, stored);
  }
}
