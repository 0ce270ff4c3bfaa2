import { Directive, booleanAttribute, computed, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { controlSignal } from './control-signal';
import { FormErrorCondition } from './form-error-condition';
import { ErrorTexts, shownErrors } from './shown-errors';

/** What the single-line and the multi-line text field have in common. */
@Directive()
export abstract class SimpleField {
  readonly inputField = input.required<FormControl<string | null>>();
  readonly labelText = input<string>();
  readonly placeholder = input<string>();
  readonly showAsterisk = input(false, { transform: booleanAttribute });
  /** With these the field tells its control's errors by itself: `{ required: 'field_required' }`. */
  readonly errorTexts = input<ErrorTexts>();
  /** For a caller that decides when the field is in error. */
  readonly isInvalid = input(false, { transform: booleanAttribute });
  readonly textLimit = input<number>();
  readonly errorConditions = input<readonly FormErrorCondition[]>([]);

  private readonly ownErrors = shownErrors(this.inputField, this.errorTexts);
  private readonly length = controlSignal(this.inputField, control => control.value?.length ?? 0);

  protected readonly counter = computed(() =>
    this.textLimit() ? `${this.length()} / ${this.textLimit()}` : undefined,
  );
  protected readonly errorState = computed(() => {
    const isInvalid = this.isInvalid() || this.ownErrors().length > 0;
    return { isErrorState: () => isInvalid };
  });

  protected readonly conditionErrors = computed(() =>
    this.errorConditions()
      .filter(({ condition }) => condition)
      .map(({ message }) => message)
      .concat(this.ownErrors()),
  );
}
