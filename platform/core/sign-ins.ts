import { randomBytes } from 'node:crypto';
import { MINUTE } from './time';

export interface Tokens {
  accessToken: string;
  refreshToken: string;
}

interface Session {
  userId: number;
  /** The pair issued last; the tokens before it live on for a while. */
  current: Tokens;
}

const ACCESS_TOKEN_LIFE = 15 * MINUTE;
/** How long a replaced refresh token still works: two tabs may renew the same session at once. */
const REPLACED_TOKEN_LIFE = MINUTE / 2;

const newToken = () => randomBytes(30).toString('base64url');

/** The signed-in sessions of one company. Access tokens expire; refresh tokens are replaced by each use. */
export class SignIns {
  private readonly accessTokens = new Map<string, { session: Session; until: number }>();
  private readonly refreshTokens = new Map<string, { session: Session; until: number }>();
  /** By person: when they last signed in, in milliseconds. */
  readonly latest = new Map<number, number>();

  start(userId: number): Tokens {
    this.latest.set(userId, Date.now());
    return this.issue({ userId, current: { accessToken: '', refreshToken: '' } });
  }

  /** Renews a session, or answers nothing when its token is unknown, used up or withdrawn. */
  refresh(refreshToken: string): (Tokens & { userId: number }) | undefined {
    const entry = this.refreshTokens.get(refreshToken);
    if (!entry || entry.until < Date.now()) {
      return undefined;
    }
    const { session } = entry;
    const isCurrent = session.current.refreshToken === refreshToken;
    if (isCurrent) {
      entry.until = Date.now() + REPLACED_TOKEN_LIFE;
    }
    return { ...(isCurrent ? this.issue(session) : session.current), userId: session.userId };
  }

  userOf(accessToken: string): number | undefined {
    const entry = this.accessTokens.get(accessToken);
    return entry && entry.until > Date.now() ? entry.session.userId : undefined;
  }

  /** Signs out the session that this access token belongs to, expired or not. */
  end(accessToken: string): void {
    const session = this.accessTokens.get(accessToken)?.session;
    this.withdraw(entry => entry.session === session);
  }

  /** Signs a person out everywhere but in the session of this access token. */
  endOthers(accessToken: string): void {
    const own = this.accessTokens.get(accessToken)?.session;
    this.withdraw(({ session }) => session !== own && session.userId === own?.userId);
  }

  endAllOf(userId: number): void {
    this.withdraw(entry => entry.session.userId === userId);
  }

  /** Makes tokens expire now: the access tokens alone, or the whole session with them. */
  expire(userId: number | undefined, wholeSession: boolean): void {
    const isMeant = (entry: { session: Session }) => userId === undefined || entry.session.userId === userId;
    if (wholeSession) {
      this.withdraw(isMeant);
    }
    [...this.accessTokens.values()].filter(isMeant).forEach(entry => (entry.until = 0));
  }

  private issue(session: Session): Tokens {
    session.current = { accessToken: newToken(), refreshToken: newToken() };
    this.accessTokens.set(session.current.accessToken, { session, until: Date.now() + ACCESS_TOKEN_LIFE });
    this.refreshTokens.set(session.current.refreshToken, { session, until: Infinity });
    return session.current;
  }

  private withdraw(isMeant: (entry: { session: Session }) => boolean): void {
    for (const tokens of [this.accessTokens, this.refreshTokens]) {
      for (const [token, entry] of tokens) {
        if (isMeant(entry)) {
          tokens.delete(token);
        }
      }
    }
  }
}
