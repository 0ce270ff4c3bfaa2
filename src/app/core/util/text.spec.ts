/*
 * Checks initials and time parts at their edges: punctuation alone, extra spaces, a joined emoji,
 * an empty text, fractions that are cut off, and hours beyond two digits.
 */
import { getInitials } from './initials';
import { secondsToTimeParts } from './time-parts';

it.each([
  ['Sales-Team North', 'SN'],
  ['dr. main office', 'dm'],
  ['Anna', 'A'],
  ['  Zoë   Öz ', 'ZÖ'],
  ['!!!', '!'],
  ['👩‍🍳 Kitchen', '👩K'],
  ['', ''],
])('takes the initials of "%s"', (text, initials) => {
  expect(getInitials(text)).toBe(initials);
});

it.each([
  [0, '00:00:00'],
  [59.9, '00:00:59'],
  [3661, '01:01:01'],
  [360_000, '100:00:00'],
])('splits %d seconds', (seconds, expected) => {
  expect(Object.values(secondsToTimeParts(seconds)).join(':')).toBe(expected);
});
