/*
 * Issues signed login tokens and turns them back into people. Both directions sign with the same
 * random key, made when the module loads, so a restart invalidates every earlier token. A token is
 * accepted only for the kind and the company it was made for, and only until it expires.
 */
import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { Company, Person } from './company';

/** What a link signs in with, or lets do. */
export type LoginTokenKind = 'jwt' | 'lisoma' | 'first-login' | 'magic' | 'reset';

const SECRET = randomBytes(32);
const SECONDS_IN_HOUR = 3600;
const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');
const sign = (text: string) => createHmac('sha256', SECRET).update(text).digest();

/** A signed JSON Web Token that stands for one person of one company for an hour. */
export function newLoginToken(
  company: Company,
  kind: LoginTokenKind,
  person: Person,
  claims: Record<string, unknown> = {},
): string {
  // `claims` come last and so override the fields above: an `exp` in the past makes an expired
  // token.
  const payload = {
    kind,
    sub: person.userId,
    company_id: company.id,
    exp: Math.floor(Date.now() / 1000) + SECONDS_IN_HOUR,
    ...claims,
  };
  const text = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(payload)}`;
  return `${text}.${sign(text).toString('base64url')}`;
}

export function readLoginToken(company: Company, kind: LoginTokenKind, token: string): Person | undefined {
  // Missing parts become empty texts, so a malformed token fails the signature check instead of
  // throwing.
  const [header = '', payload = '', signature = ''] = token.split('.');
  const [given, expected] = [Buffer.from(signature, 'base64url'), sign(`${header}.${payload}`)];
  // `timingSafeEqual` throws on buffers of different length, hence the length check first.
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) {
    return undefined;
  }
  // Parsed only after the signature matched, so this is JSON that `newLoginToken` wrote.
  const claims = JSON.parse(Buffer.from(payload, 'base64url').toString()) as {
    kind: string;
    sub: number;
    company_id: string;
    exp: number;
  };
  const isValid = claims.kind === kind && claims.company_id === company.id && claims.exp > Date.now() / 1000;
  return isValid ? company.people.get(claims.sub) : undefined;
}
