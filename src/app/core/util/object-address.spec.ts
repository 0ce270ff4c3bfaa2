/*
 * Checks that ids are filled into the address, that a missing parent leads to the error page, and
 * that slashes in an id are escaped.
 */
import { ObjectKind, objectAddress } from './object-address';

it.each<[ObjectKind, unknown, unknown, string]>([
  ['content', 7, 3, '/learn/3/content/7'],
  ['content', 7, null, '/error/unavailable'],
  ['section', 7, 3, '/learn/modules/3/content?sectionId=7'],
  ['post', '../login?x=1', undefined, '/home/..%2Flogin%3Fx%3D1'],
])('shows %s %s of %s at %s', (kind, id, parentId, expected) => {
  expect(objectAddress(kind, id, parentId)).toBe(expected);
});
