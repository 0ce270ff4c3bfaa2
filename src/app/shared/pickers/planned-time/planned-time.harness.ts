/*
 * Drives the planned time field in tests: types a date and time, and reads back the shown text and
 * error. The locators search afresh at each call, so results follow what is rendered at that
 * moment.
 */
import { ComponentHarness } from '@angular/cdk/testing';
import { MatDatepickerInputHarness } from '@angular/material/datepicker/testing';
import { MatInputHarness } from '@angular/material/input/testing';

export class PlannedTimeHarness extends ComponentHarness {
  static readonly hostSelector = 'trelva-planned-time';

  private readonly date = this.locatorFor(MatDatepickerInputHarness);
  /**
   * Hours come first and minutes second, in document order; `enter` and `getText` rely on that.
   */
  private readonly times = this.locatorForAll(MatInputHarness.with({ ancestor: 'trelva-time-picker' }));
  private readonly error = this.locatorForOptional('trelva-form-control-error');

  /** Types what is given and leaves each field. */
  async enter(typed: { date?: string; hours?: string; minutes?: string }): Promise<void> {
    const [hours, minutes] = await this.times();
    for (const [field, text] of [
      [await this.date(), typed.date],
      [hours, typed.hours],
      [minutes, typed.minutes],
    ] as const) {
      // An omitted part stays as it is, while an empty string is typed and clears the field.
      if (field && text !== undefined) {
        await field.setValue(text);
        // Leaving the field is what completes a time such as "7" to "07".
        await field.blur();
      }
    }
  }

  /** As in "04/18/2026 07:05". */
  async getText(): Promise<string> {
    const times = await Promise.all((await this.times()).map(field => field.getValue()));
    return `${await (await this.date()).getValue()} ${times.join(':')}`;
  }

  async getError(): Promise<string | undefined> {
    // Undefined when no error is shown.
    return (await this.error())?.text();
  }
}
