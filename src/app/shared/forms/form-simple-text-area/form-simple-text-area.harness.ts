/*
 * Finds text areas in tests by their tag; everything else is inherited.
 */
import { SimpleFieldHarness } from '../field/simple-field.harness';

export class FormSimpleTextAreaHarness extends SimpleFieldHarness {
  static readonly hostSelector = 'trelva-form-simple-text-area';
}
