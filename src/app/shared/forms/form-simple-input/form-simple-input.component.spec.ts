/*
 * Checks the single-line field and the text area side by side in one OnPush host, read through
 * their harnesses. Both take the same `isInvalid` signal and the same conditions, so one switch
 * puts both in error; the text area just has no general message and, here, no limit. Each test
 * opens its own page with `setup`, then changes the host's signals or controls and reads what the
 * fields show.
 */
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { openPage } from '@testing/page';
import { FormSimpleTextAreaComponent } from '../form-simple-text-area/form-simple-text-area.component';
import { FormSimpleTextAreaHarness } from '../form-simple-text-area/form-simple-text-area.harness';
import { FormSimpleInputComponent } from './form-simple-input.component';
import { FormSimpleInputHarness } from './form-simple-input.harness';

@Component({
  imports: [FormSimpleInputComponent, FormSimpleTextAreaComponent],
  template: `
    <trelva-form-simple-input
      labelText="title"
      showAsterisk
      errorMessage="title_invalid"
      [inputField]="title"
      [isInvalid]="isInvalid()"
      [textLimit]="limit()"
      [errorConditions]="conditions"
      (outOfFocus)="leftTimes = leftTimes + 1"
    />
    <trelva-form-simple-text-area
      placeholder="text"
      [inputField]="text"
      [isInvalid]="isInvalid()"
      [errorConditions]="conditions"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Host {
  readonly title = new FormControl('Summer party');
  readonly text = new FormControl('');
  readonly isInvalid = signal(false);
  /**
   * Two more than the 12 characters of 'Summer party', so the field starts below its limit.
   */
  readonly limit = signal(14);
  /**
   * A line appears for a condition that is true, in this order: 'too_long' and 'no_links' show,
   * 'already_used' stays out.
   */
  readonly conditions = [
    { condition: true, message: 'too_long' },
    { condition: false, message: 'already_used' },
    { condition: true, message: 'no_links' },
  ];
  leftTimes = 0;
}

describe('simple text fields', () => {
  const setup = async () => {
    const { fixture } = await openPage(Host);
    const loader = TestbedHarnessEnvironment.loader(fixture);
    const host = fixture.componentInstance;
    const field = await loader.getHarness(FormSimpleInputHarness);
    const area = await loader.getHarness(FormSimpleTextAreaHarness);
    return { host, field, area };
  };

  it('shows its error lines only while it is in error, the general one first', async () => {
    const { host, field, area } = await setup();
    expect(await field.getLabel()).toBe('title*');
    expect(await field.getErrors()).toEqual([]);
    expect(await field.isInvalid()).toBe(false);

    host.isInvalid.set(true);
    expect(await field.getErrors()).toEqual(['title_invalid', 'too_long', 'no_links']);
    expect(await field.isInvalid()).toBe(true);
    expect(await area.getErrors()).toEqual(['too_long', 'no_links']);
  });

  it('counts without cutting, also what the form sets and clears, in and out of error', async () => {
    const { host, field, area } = await setup();
    expect(await field.getCounter()).toBe('12 / 14');
    await field.setValue('Summer party 🎉 for all');
    expect(host.title.value).toBe('Summer party 🎉 for all');
    host.isInvalid.set(true);
    // The emoji counts as two, since the length is in UTF-16 units: 12 + 1 + 2 + 1 + 3 + 1 + 3 =
    // 23. Going over the limit is shown, not prevented.
    expect(await field.getCounter()).toBe('23 / 14');
    // This control is nullable, so `reset` leaves null in it, which has to count as 0.
    host.title.reset();
    expect(await field.getCounter()).toBe('0 / 14');
    // A limit of 0 means no counter at all, just as for the text area, which was given none.
    host.limit.set(0);
    expect(await field.getCounter()).toBeUndefined();
    expect(await area.getCounter()).toBeUndefined();
  });

  it('follows a disabled control and tells when it is left', async () => {
    const { host, field } = await setup();
    await field.setValue('x');
    await field.blur();
    // Typing alone does not count as leaving; the one blur does.
    expect(host.leftTimes).toBe(1);
    host.title.disable();
    expect(await field.isDisabled()).toBe(true);
  });
});
