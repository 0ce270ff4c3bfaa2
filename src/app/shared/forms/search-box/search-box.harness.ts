/*
 * Lets component tests type into a search box and read it back; each call looks up the Material
 * input inside the host element anew and passes through its harness.
 */
import { ComponentHarness } from '@angular/cdk/testing';
import { MatInputHarness } from '@angular/material/input/testing';

export class SearchBoxHarness extends ComponentHarness {
  static readonly hostSelector = 'trelva-search-box';

  private readonly input = this.locatorFor(MatInputHarness);

  async search(text: string): Promise<void> {
    await (await this.input()).setValue(text);
  }

  async getText(): Promise<string> {
    return (await this.input()).getValue();
  }

  async getPlaceholder(): Promise<string> {
    return (await this.input()).getPlaceholder();
  }
}
