/** What the client reads from a login token. The server checks it; the client only looks inside. */
export interface JwtClaims {
  company_id?: string;
  /** The kind of session; "LTI" for a launch from a learning platform. */
  aud?: string;
  /** The user's initial password. */
  pwd?: string;
  moduleId?: string;
  learningContentId?: string;
}

/** The token that a cookie brings along. */
export function findCookieToken(cookies: string): string | undefined {
  return cookies
    .split(';')
    .map(cookie => cookie.trim())
    .find(cookie => cookie.startsWith('jwt='))
    ?.slice('jwt='.length);
}

/** Nothing for a text that is no token. */
export function readClaims(token: string | null | undefined): JwtClaims | undefined {
  try {
    const payload = token?.split('.')[1]?.replaceAll('-', '+').replaceAll('_', '/') ?? '';
    const bytes = Uint8Array.from(atob(payload), character => character.charCodeAt(0));
    const claims: unknown = JSON.parse(new TextDecoder().decode(bytes));
    return claims && typeof claims === 'object' ? claims : undefined;
  } catch {
    return undefined;
  }
}
