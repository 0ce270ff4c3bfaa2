/*
 * Runs the planned time field with a real form and types into it through its harness. `setup`
 * hands back both, so a test can type on one side and read the form's value or the shown text and
 * error on the other. Covered are date forms by language, completing a time on leaving it, and
 * which message appears when.
 */
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { setUpClient } from '@testing/client';
import { plannedTimeForm } from './planned-time';
import { PlannedTimeComponent } from './planned-time.component';
import { PlannedTimeHarness } from './planned-time.harness';

describe('PlannedTimeComponent', () => {
  const setup = async (language = 'en-US') => {
    setUpClient();
    // Chosen before the component exists, so its date field starts in this language.
    TestBed.inject(TranslateService).use(language);
    const fixture = TestBed.createComponent(PlannedTimeComponent);
    const form = plannedTimeForm();
    fixture.componentRef.setInput('form', form);
    const field = await TestbedHarnessEnvironment.harnessForFixture(fixture, PlannedTimeHarness);
    return { form, field };
  };

  it.each([
    ['en-US', '4/18/2097'],
    ['en-US', '2097-04-18'],
    ['de-CH', '18.4.2097'],
    ['fr', '18/04/2097'],
    ['pt-BR', '18/4/2097'],
  ])('reads a date in %s as typed there: %s', async (language, date) => {
    const { form, field } = await setup(language);
    await field.enter({ date });
    // Months count from 0, so 3 is April.
    expect(form.value.date).toEqual(new Date(2097, 3, 18));
  });

  it('takes a year of two digits for one of our time', async () => {
    const { form, field } = await setup('de-CH');
    await field.enter({ date: '1.2.30' });
    // Read day first: 1 February 2030.
    expect(form.value.date).toEqual(new Date(2030, 1, 1));
  });

  it('completes a valid time when it is left and keeps any other as typed', async () => {
    const { field } = await setup();
    await field.enter({ date: '04/18/2097', hours: '7', minutes: '7a' });
    // "7" is valid and becomes "07"; "7a" is left for the user to correct.
    expect(await field.getText()).toBe('04/18/2097 07:7a');
    await field.enter({ hours: '25', minutes: '' });
    expect(await field.getText()).toBe('04/18/2097 25:');
  });

  it('says what is wrong once something was entered', async () => {
    const { field } = await setup();
    // The empty form is already invalid, but a pristine one reports no problem.
    expect(await field.getError()).toBeUndefined();
    await field.enter({ date: '04/18/2097', hours: '24', minutes: '0' });
    // Hour 24 is above 23. The combined time would still lie ahead, so this counts as invalid and
    // not as past.
    expect(await field.getError()).toBe('invalid_date_time');
    await field.enter({ date: '04/18/2001', hours: '23' });
    // The minutes entered before are still there, so the time is complete and can be judged as
    // past.
    expect(await field.getError()).toBe('schedule_in_the_past');
    await field.enter({ date: 'tomorrow' });
    // An unreadable date makes its control invalid, and the check for the past then stays out of
    // it.
    expect(await field.getError()).toBe('invalid_date_time');
    await field.enter({ date: '04/18/2097' });
    expect(await field.getError()).toBeUndefined();
  });
});
