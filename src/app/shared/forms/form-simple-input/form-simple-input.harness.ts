/*
 * Finds single-line fields in tests by their tag and, if wanted, by label; reading and typing come
 * from `SimpleFieldHarness`.
 */
import { BaseHarnessFilters, HarnessPredicate } from '@angular/cdk/testing';
import { SimpleFieldHarness } from '../field/simple-field.harness';

export class FormSimpleInputHarness extends SimpleFieldHarness {
  static readonly hostSelector = 'trelva-form-simple-input';

  /** The field whose label begins with `label`, or all of them. */
  static with(
    options: BaseHarnessFilters & { label?: string } = {},
  ): HarnessPredicate<FormSimpleInputHarness> {
    // Comparing the beginning lets 'title' find a required field, whose label reads 'title*'. A
    // field without a label counts as ''. Without the option, `addOption` adds no condition.
    return new HarnessPredicate(FormSimpleInputHarness, options).addOption(
      'label',
      options.label,
      async (harness, label) => ((await harness.getLabel()) ?? '').startsWith(label),
    );
  }
}
