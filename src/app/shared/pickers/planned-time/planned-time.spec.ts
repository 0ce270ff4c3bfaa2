/*
 * Tests the plain functions and validators behind the planned time field, without rendering
 * anything. The clock stands at 10:15:40 on 14 March 2026, so the border between past and future
 * can be checked to the minute. Further tests cover the two conversions of a date: joining it with
 * a time, and moving it to UTC.
 */
import { FormControl } from '@angular/forms';
import {
  combineDateAndTime,
  hoursMinutesValidator,
  nextMinute,
  padTwoDigits,
  plannedTimeForm,
  toUtcPreservingLocalTime,
} from './planned-time';

describe('planned time', () => {
  beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 2, 14, 10, 15, 40) }));
  afterEach(() => vi.useRealTimers());

  // "1e1" and " 7" are refused although `Number` would read them as 10 and 7: the validator wants
  // digits alone.
  it.each([
    ['hours', ['0', '9', '00', '23', 7], ['24', '-1', '1.5', '', '7a', ' 7', null]],
    ['minutes', ['0', '59', '05'], ['60', '', '1e1']],
  ] as const)('accepts and refuses %s', (kind, accepted, refused) => {
    const isValid = (value: string | number | null) =>
      new FormControl(value, hoursMinutesValidator(kind)).valid;
    // Filtering for the wrong ones makes a failure list the values at fault.
    expect(accepted.filter(value => !isValid(value))).toEqual([]);
    expect(refused.filter(isValid)).toEqual([]);
  });

  it('writes two digits', () => {
    expect([7, '7', '07', 0, 12].map(padTwoDigits)).toEqual(['07', '07', '07', '00', '12']);
  });

  // Written out because this runs while the tests are collected, before `beforeEach` sets the
  // clock.
  const today = new Date(2026, 2, 14);
  const tomorrow = new Date(2026, 2, 15);
  it.each([
    ['the minute that runs', today, '10', '15', { isDatePast: true }],
    ['the next minute', today, '10', '16', null],
    ['an earlier hour', today, '9', '59', { isDatePast: true }],
    ['an earlier hour tomorrow', tomorrow, '9', '59', null],
    ['midnight tomorrow', tomorrow, '00', '00', null],
    ['no minutes', today, '10', '', { dateTimeRequired: true }],
    ['no day', null, '10', '15', { dateTimeRequired: true }],
  ])('judges %s', (_, date, hours, minutes, errors) => {
    const form = plannedTimeForm();
    form.setValue({ date, hours, minutes });
    // Whole minutes are compared, so 10:15 is past at 10:15:40 and 10:16 is not. With a part
    // missing, the check for the past adds no second error.
    expect(form.errors).toEqual(errors);
  });

  it('offers the next minute and notices when it has passed', () => {
    const form = plannedTimeForm(nextMinute());
    expect(form.getRawValue()).toMatchObject({ hours: '10', minutes: '16' });
    expect(form.valid).toBe(true);
    // The planned time is 10:16:40 and the clock now shows 10:16:10. That is still earlier, but
    // the same minute, so it counts as past.
    vi.advanceTimersByTime(30_000);
    // The passing of time triggers no validation by itself.
    form.updateValueAndValidity();
    expect(form.errors).toEqual({ isDatePast: true });
  });

  it('combines a day with a time without touching the day given', () => {
    const date = new Date(2026, 4, 1, 0, 0, 12);
    // The 12 seconds come from the day given; hours and minutes may be text or numbers.
    expect(combineDateAndTime({ date, hours: '07', minutes: 5 })).toEqual(new Date(2026, 4, 1, 7, 5, 12));
    expect(date).toEqual(new Date(2026, 4, 1, 0, 0, 12));
  });

  it('keeps the calendar day in UTC', () => {
    // Zurich is two hours ahead of UTC in May, so local midnight falls on the previous day in UTC.
    // Its offset is -120 minutes, and subtracting that adds the two hours back.
    vi.stubEnv('TZ', 'Europe/Zurich');
    const midnight = new Date(2026, 4, 1);
    expect(midnight.toISOString()).toBe('2026-04-30T22:00:00.000Z');
    expect(toUtcPreservingLocalTime(midnight).toISOString()).toBe('2026-05-01T00:00:00.000Z');
    vi.unstubAllEnvs();
  });
});
