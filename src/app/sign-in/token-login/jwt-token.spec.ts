/*
 * Checks that claims survive the way through UTF-8 and URL-safe Base64, and that unreadable tokens
 * and unrelated cookies yield undefined instead of an error.
 */
import { findCookieToken, readClaims } from './jwt-token';

describe('login tokens', () => {
  it.each([
    ['{"company_id":"zürich","aud":"LTI"}', { company_id: 'zürich', aud: 'LTI' }],
    ['{"pwd":"??>>~~"}', { pwd: '??>>~~' }],
    ['"text"', undefined],
    ['{"pwd', undefined],
  ])('carry %s', (payload, claims) => {
    const bytes = String.fromCharCode(...new TextEncoder().encode(payload));
    // The payload with "??>>~~" encodes to both + and /, so it covers the two replacements that
    // readClaims has to undo.
    const part = btoa(bytes).replaceAll('+', '-').replaceAll('/', '_').replaceAll('=', '');
    expect(readClaims(`header.${part}.signature`)).toEqual(claims);
  });

  it('are no token without a payload', () => {
    expect([null, '', 'abc', 'a.%.c'].map(readClaims)).toEqual([undefined, undefined, undefined, undefined]);
  });

  it.each([
    ['theme=dark; jwt=a.b.c ;x=1', 'a.b.c'],
    ['myjwt=a.b.c', undefined],
    ['', undefined],
  ])('are found in the cookies "%s"', (cookies, token) => {
    expect(findCookieToken(cookies)).toBe(token);
  });
});
