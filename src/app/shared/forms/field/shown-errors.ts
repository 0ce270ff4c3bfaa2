import { Signal, computed, inject } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { controlSignal } from './control-signal';

/** The translation key for each error that a control can have: `{ required: 'field_required' }`. */
export type ErrorTexts = Readonly<Record<string, string>>;

/** How a form tells the fields inside it that the user has tried to send it. */
export abstract class SubmittedForm {
  abstract readonly isSubmitted: Signal<boolean>;
}

/** What a field has to say: the texts of its errors, once it was changed or the form around it was sent. */
export function shownErrors(
  control: () => AbstractControl,
  texts: () => ErrorTexts | undefined,
): Signal<string[]> {
  const form = inject(SubmittedForm, { optional: true });
  const state = controlSignal(control, ({ dirty, errors }) => ({ dirty, errors }));
  return computed(() => {
    const { dirty, errors } = state() ?? {};
    return errors && (dirty || form?.isSubmitted())
      ? Object.entries(texts() ?? {}).flatMap(([error, text]) => (error in errors ? [text] : []))
      : [];
  });
}
