/*
 * Checks that rates round as their digits read, and that percentages follow the page's language.
 */
import { RatePipe, writePercent } from './percent';

it.each([
  [0, '0%'],
  [0.125, '13%'],
  [0.285, '29%'],
  [0.145, '15%'],
  [0.28499, '28%'],
  [1e-7, '0%'],
  [1, '100%'],
  [undefined, ''],
])('writes the rate %s as "%s"', (rate, text) => {
  expect(new RatePipe().transform(rate)).toBe(text);
});

it.each([
  ['en-US', '48.2%'],
  ['fr', '48,2\u00a0%'],
  ['pt-BR', '48,2%'],
])('a share is written as the page’s language does: %s', (language, text) => {
  // writePercent() reads the language at each call, so replacing the getter is enough.
  vi.spyOn(document.documentElement, 'lang', 'get').mockReturnValue(language);
  expect(writePercent(48.2)).toBe(text);
});
