import { randomBytes } from 'node:crypto';

/** How good a password is; the last three words are good enough. */
export type Strength = 'TOO_SHORT' | 'WEAK' | 'FAIR' | 'STRONG';

export function strengthOf(password: string): Strength {
  const kinds = [/\p{Ll}/u, /\p{Lu}/u, /\d/, /[^\p{L}\d]/u].filter(kind => kind.test(password)).length;
  if (password.length < 8) {
    return 'TOO_SHORT';
  }
  const points = kinds + (password.length >= 12 ? 1 : 0) + (password.length >= 16 ? 1 : 0);
  return points >= 4 ? 'STRONG' : points === 3 ? 'FAIR' : 'WEAK';
}

export function generatedPassword(): string {
  return randomBytes(9).toString('base64url');
}
