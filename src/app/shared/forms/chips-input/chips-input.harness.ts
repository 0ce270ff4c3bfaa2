/*
 * Lets tests use the chips field as a user does: type, choose, remove and leave, then read the
 * chips, the text and the error. The locators search again at each call, so parts that come and go
 * with the state of the field are found as they are at that moment.
 */
import { ComponentHarness, TestKey } from '@angular/cdk/testing';
import { MatAutocompleteHarness } from '@angular/material/autocomplete/testing';
import { MatChipRowHarness } from '@angular/material/chips/testing';

export class ChipsInputHarness extends ComponentHarness {
  static readonly hostSelector = 'trelva-chips-input';

  private readonly chips = this.locatorForAll(MatChipRowHarness);
  private readonly input = this.locatorFor('input');
  private readonly autocomplete = this.locatorFor(MatAutocompleteHarness);
  private readonly error = this.locatorForOptional('trelva-form-control-error');

  async getChips(): Promise<string[]> {
    return Promise.all((await this.chips()).map(chip => chip.getText()));
  }

  /**
   * Replaces what is in the field, then sends the keys after the text.
   */
  async type(text: string, ...keys: TestKey[]): Promise<void> {
    const input = await this.input();
    await input.clear();
    await input.sendKeys(text, ...keys);
  }

  /** As keyboards on screens do it. */
  async enter(text: string): Promise<void> {
    const input = await this.input();
    await input.setInputValue(text);
    // Setting the value fires no event, so the component hears of it only through this one.
    await input.dispatchEvent('input');
  }

  /**
   * Keeps the text that is there, unlike typing, which clears it first.
   */
  async press(...keys: TestKey[]): Promise<void> {
    await (await this.input()).sendKeys(...keys);
  }

  async getText(): Promise<string> {
    return (await this.input()).getProperty('value');
  }

  /**
   * Gives an empty text when nothing is selected, as start and end are then equal. With all of
   * "ab" selected they are 0 and 2.
   */
  async getSelectedText(): Promise<string> {
    const input = await this.input();
    const [start, end] = [await input.getProperty('selectionStart'), await input.getProperty('selectionEnd')];
    return (await this.getText()).slice(start, end);
  }

  async leave(): Promise<void> {
    await (await this.input()).blur();
  }

  /**
   * The click opens the list, from which the suggestion is then picked.
   */
  async choose(suggestion: string): Promise<void> {
    await (await this.input()).click();
    await (await this.autocomplete()).selectOption({ text: suggestion });
  }

  /**
   * Needs the exact text of the chip and removes the first that has it. A text that isn't there
   * throws, so a mistyped name can't pass unnoticed.
   */
  async remove(text: string): Promise<void> {
    for (const chip of await this.chips()) {
      if ((await chip.getText()) === text) {
        await (await chip.getRemoveButton()).click();
        return;
      }
    }
    throw new Error(`"${text}" is not among the chips.`);
  }

  /** Whether there is still room for another chip. */
  async isOpen(): Promise<boolean> {
    return (await (await this.input()).getCssValue('display')) !== 'none';
  }

  /**
   * Undefined when no error is shown, because the optional locator gives null instead of throwing.
   */
  async getError(): Promise<string | undefined> {
    return (await this.error())?.text();
  }
}
