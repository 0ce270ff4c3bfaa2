/*
 * Checks that a scheme is added only where none is given, and that the port in "example.org:8080"
 * isn't taken for the end of one.
 */
import { webAddress } from './web-address';

it.each([
  ['www.example.org', 'https://www.example.org'],
  [' example.org:8080/plan ', 'https://example.org:8080/plan'],
  ['//example.org', 'https://example.org'],
  ['http://example.org', 'http://example.org'],
  ['mailto:ann@example.org', 'mailto:ann@example.org'],
  ['tel:0441234567', 'tel:0441234567'],
])('webAddress: "%s" opens %s', (text, address) => {
  expect(webAddress(text)).toBe(address);
});
