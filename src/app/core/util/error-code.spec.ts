/*
 * Wraps each body in a failed answer and checks that only a textual code in a record is found,
 * while markup, null and a progress event give undefined.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { errorCodeOf } from './error-code';

it.each([
  ['a code', { errorCode: 'USERNAME_ALREADY_EXISTS' }, 'USERNAME_ALREADY_EXISTS'],
  ['a record without a code', { message: 'no' }, undefined],
  ['a page', '<h1>Bad gateway</h1>', undefined],
  ['nothing', null, undefined],
  ['the event of a broken line', new ProgressEvent('error'), undefined],
])('finds the code of an answer with %s', (_, error, code) => {
  expect(errorCodeOf(new HttpErrorResponse({ error, status: 400 }))).toBe(code);
});
