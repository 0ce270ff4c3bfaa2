/*
 * Checks reading, shading and writing a colour in one go, with black and white as the limits.
 */
import { parseColour, shade, toHex } from './colour';

it.each([
  ['#2E5170', [46, 81, 112], '#4e85b6', '#1f374c'],
  ['#ffffff', [255, 255, 255], '#ffffff', '#e6e6e6'],
  ['#000000', [0, 0, 0], '#333333', '#000000'],
  ['#ff0000', [255, 0, 0], '#ff6666', '#cc0000'],
])('derives the shades of %s', (colour, channels, lighter, darker) => {
  const rgb = parseColour(colour)!;
  expect(rgb).toEqual(channels);
  // Black plus 20 points is 0.2 × 255 = 51, hex 33.
  expect([toHex(shade(rgb, 20)), toHex(shade(rgb, -10))]).toEqual([lighter, darker]);
});
