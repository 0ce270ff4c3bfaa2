/*
 * Checks that the written time is taken as UTC, whatever surrounds it.
 */
import { parseUtcTimestamp } from './parse-utc-timestamp';

describe('parseUtcTimestamp', () => {
  // Fractions are cut, not rounded: ".1234567" gives 123 and ".5" gives 500. The offset "+02:00"
  // is ignored.
  it.each([
    ['2024-03-01T10:20:30Z', '2024-03-01T10:20:30.000Z'],
    ['2024-03-01 10:20:30', '2024-03-01T10:20:30.000Z'],
    ['2024-03-01T10:20:30.5', '2024-03-01T10:20:30.500Z'],
    ['2024-03-01T10:20:30.1234567+00:00', '2024-03-01T10:20:30.123Z'],
    ['2024-03-01T10:20:30.', '2024-03-01T10:20:30.000Z'],
    ['sent 2024-03-01T10:20:30+02:00', '2024-03-01T10:20:30.000Z'],
  ])('reads %s', (text, expected) => {
    expect(parseUtcTimestamp(text).toISOString()).toBe(expected);
  });

  it('gives an invalid date for a text without one', () => {
    // Asks for the number, as `toISOString()` throws on an invalid date.
    expect(parseUtcTimestamp('yesterday').getTime()).toBeNaN();
  });
});
