/*
 * Drives the search select in tests as a user would: through its search field, the drawn rows, the
 * chips and the message. The locators look things up afresh at each call, so a test can read the
 * state again after an answer or a choice. Nothing here moves a clock, so waiting out the delay of
 * a search is up to the test.
 */
import { ComponentHarness, TestKey } from '@angular/cdk/testing';
import { MatChipGridHarness, MatChipRowHarness } from '@angular/material/chips/testing';

/** Also finds its way through the choices of teams and users, which are made of it. */
export class SearchSelectHarness extends ComponentHarness {
  static readonly hostSelector = 'trelva-search-select';

  private readonly chips = this.locatorFor(MatChipGridHarness);
  private readonly input = this.locatorFor('input');
  private readonly rows = this.locatorForAll('[role=row].row');
  private readonly message = this.locatorForOptional('p');

  /** The text still has to settle before anything is searched. */
  async search(text: string): Promise<void> {
    const input = await this.input();
    await input.clear();
    await input.sendKeys(text);
  }

  async press(...keys: TestKey[]): Promise<void> {
    await (await this.input()).sendKeys(...keys);
  }

  async leave(): Promise<void> {
    await (await this.input()).blur();
  }

  async getSearchText(): Promise<string> {
    return (await this.input()).getProperty('value');
  }

  /** The rows that are drawn; those further down come with scrolling. */
  async getRows(): Promise<string[]> {
    return Promise.all((await this.rows()).map(row => row.text()));
  }

  async choose(text: string): Promise<void> {
    // Takes the first drawn row that contains the text, so "User 1" would also hit "User 10" if
    // that stood higher up.
    for (const row of await this.rows()) {
      if ((await row.text()).includes(text)) {
        await row.click();
        return;
      }
    }
    throw new Error(`"${text}" is not among the rows.`);
  }

  async getChosen(): Promise<string[]> {
    return Promise.all((await this.getChips()).map(chip => chip.getText()));
  }

  async remove(text: string): Promise<void> {
    for (const chip of await this.getChips()) {
      if ((await chip.getText()).includes(text)) {
        // Rejects for a chip without a remove button, which is how a test can tell that an item
        // has to stay.
        await (await chip.getRemoveButton()).click();
        return;
      }
    }
    throw new Error(`"${text}" is not among the chosen.`);
  }

  async getMessage(): Promise<string | undefined> {
    // Undefined while no paragraph is shown.
    return (await this.message())?.text();
  }

  private async getChips(): Promise<MatChipRowHarness[]> {
    return (await this.chips()).getRows();
  }
}
