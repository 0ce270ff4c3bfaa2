/*
 * Reads and drives a text field through its rendered elements, so that tests needn't know its
 * markup. Concrete harnesses extend it and supply their own `hostSelector`; each method looks its
 * element up again, so a redrawn field is still found.
 */
import { ComponentHarness } from '@angular/cdk/testing';
import { MatInputHarness } from '@angular/material/input/testing';

/** What tests do with a labelled text field. */
export abstract class SimpleFieldHarness extends ComponentHarness {
  private readonly input = this.locatorFor(MatInputHarness);
  private readonly field = this.locatorFor('mat-form-field');
  private readonly label = this.locatorForOptional('mat-label');
  private readonly errors = this.locatorForAll('trelva-form-control-error');
  /**
   * Optional, because the element is there only with a counter text: `getCounter()` then yields
   * undefined instead of failing.
   */
  private readonly counter = this.locatorForOptional('.counter');

  async getLabel(): Promise<string | undefined> {
    return (await this.label())?.text();
  }

  async getValue(): Promise<string> {
    return (await this.input()).getValue();
  }

  async setValue(text: string): Promise<void> {
    await (await this.input()).setValue(text);
  }

  async blur(): Promise<void> {
    await (await this.input()).blur();
  }

  async isInvalid(): Promise<boolean> {
    // Material's class for the error state, which can be set while `getErrors()` is empty.
    return (await this.field()).hasClass('mat-form-field-invalid');
  }

  async isDisabled(): Promise<boolean> {
    return (await this.input()).isDisabled();
  }

  async getPlaceholder(): Promise<string> {
    return (await this.input()).getPlaceholder();
  }

  async getErrors(): Promise<string[]> {
    return Promise.all((await this.errors()).map(error => error.text()));
  }

  async getCounter(): Promise<string | undefined> {
    return (await this.counter())?.text();
  }
}
