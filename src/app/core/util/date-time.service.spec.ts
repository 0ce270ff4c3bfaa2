/*
 * Checks the range rules, the end-of-day border and the text format of the date service against a
 * frozen clock, so that "today" is 15 June 2025 on every run. The table also pins the order of the
 * checks, since some of its ranges break two rules at once.
 */
import { DateRangeOptions, DateTimeService } from './date-time.service';

describe('DateTimeService', () => {
  const dates = new DateTimeService();
  // Without the time, a date-only text would be read as UTC midnight instead of local midnight.
  const day = (text?: string) => (text ? new Date(`${text}T00:00`) : undefined);
  const STRICT: DateRangeOptions = { maxDate: new Date(), maximumOneYear: true };
  const OPTIONAL: DateRangeOptions = { allowEmptyRange: true };

  beforeEach(() => {
    // Only `Date` is faked, so real timers keep running. Vitest calls the returned function after
    // each test.
    vi.useFakeTimers({ now: new Date('2025-06-15T10:00'), toFake: ['Date'] });
    return () => vi.useRealTimers();
  });

  it.each<[string | undefined, string | undefined, DateRangeOptions, string]>([
    ['2025-01-01', undefined, STRICT, 'invalid_date'],
    ['2025-01-01', 'nonsense', STRICT, 'invalid_date'],
    ['2025-01-01', undefined, OPTIONAL, ''],
    ['2025-01-01', undefined, { ...OPTIONAL, validateEmptyRange: true }, 'invalid_date'],
    [undefined, undefined, { ...OPTIONAL, validateEmptyRange: true }, ''],
    ['2025-06-20', '2025-06-16', STRICT, 'date_cannot_be_in_the_future'],
    ['2025-06-20', '2025-06-16', {}, 'end_date_cannot_be_before_start_date'],
    ['2025-06-15', '2025-06-15', STRICT, ''],
    ['2024-01-01', '2025-01-01', STRICT, 'maximum_time_span_is_one_year'],
    ['2024-01-01', '2024-12-31', STRICT, ''],
    ['2020-01-01', '2025-01-01', {}, ''],
  ])('judges the range from %s to %s', (start, end, options, fault) => {
    // The range from 20 to 16 June is both in the future and reversed: with `maxDate` the future
    // is reported, without it the order.
    expect(dates.validateDates(day(start), day(end), options)).toBe(fault);
  });

  it('counts all of today as not after today', () => {
    expect(dates.isAfterToday('2025-06-15T23:59:59.999')).toBe(false);
    expect(dates.isAfterToday('2025-06-16T00:00')).toBe(true);
  });

  it('writes a time with its offset', () => {
    expect(dates.formatDateTime('2025-03-05T14:30')).toMatch(/^Mar 05, 14:30 [+-]\d{4}$/);
  });
});
