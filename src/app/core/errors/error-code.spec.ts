/*
 * Checks that errorCodeOf yields a code only where the body of the failed answer carries an
 * errorCode: another object, text, null or a ProgressEvent gives undefined.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { errorCodeOf } from './error-code';

it.each([
  [{ errorCode: 'USERNAME_ALREADY_EXISTS' }, 'USERNAME_ALREADY_EXISTS'],
  [{ message: 'no' }, undefined],
  ['<h1>Bad gateway</h1>', undefined],
  [null, undefined],
  [new ProgressEvent('error'), undefined],
])('finds the code of an answer with the body %o: %s', (error, code) => {
  expect(errorCodeOf(new HttpErrorResponse({ error, status: 400 }))).toBe(code);
});
