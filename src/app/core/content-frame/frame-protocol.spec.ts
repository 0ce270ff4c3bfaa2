/*
 * Runs two tables of cases through the origin check and the message reader. The second relies on
 * the default lists, whose content doesn't matter as localhost passes by its pattern.
 */
import { isTrustedOrigin, readMessage } from './frame-protocol';

it.each([
  ['https://a.acme.example', true],
  ['https://a.b-2.acme.example', true],
  ['https://acme.example', false],
  ['https://notacme.example', false],
  ['https://a.notacme.example', false],
  ['https://a.acme.example:8443', false],
  ['https://a.acme.example.evil.example', false],
  ['http://a.acme.example', false],
  ['https://partner.example', true],
  ['https://a.partner.example', false],
  ['http://localhost:3000', true],
  ['capacitor://localhost', true],
  ['http://localhost.evil.example', false],
  ['null', false],
])('the origin %s is trusted: %s', (origin, isTrusted) => {
  const lists = { domains: ['acme.example'], origins: ['https://partner.example'] };
  expect(isTrustedOrigin(origin, lists)).toBe(isTrusted);
});

it.each([
  ['a message', {}, { key: 'MARLUNE_DISMISS_MENU' }],
  ['another window’s', { source: {} }, undefined],
  ['another origin’s', { origin: 'https://evil.example' }, undefined],
  ['a record in place of a text', { data: { key: 'MARLUNE_DISMISS_MENU' } }, undefined],
  ['a plain text', { data: 'TRIGGER_PRINT' }, undefined],
  ['JSON without a key', { data: 'null' }, undefined],
])('reads %s', (_, changes, message) => {
  // A readable event, in which a row replaces at most one field, so that a refusal has a single
  // cause.
  const event = {
    source: window,
    origin: 'http://localhost',
    data: '{"key":"MARLUNE_DISMISS_MENU"}',
    ...changes,
  };
  expect(readMessage(event as MessageEvent, window)).toEqual(message);
});
