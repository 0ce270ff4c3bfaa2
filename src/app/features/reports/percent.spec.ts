import { RatePipe } from './percent';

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
