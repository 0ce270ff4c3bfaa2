import { HttpRequest } from '@angular/common/http';
import { LoginDetails } from '@app/api/model/login-details';
import { settings } from '@app/core/start/settings';
import { FakeServer, Refusal } from './fake-server';

/**
 * Company servers that sign users in as the real ones do. The password is "secret"; each refresh token
 * works once. Tokens tell whose they are: "ann@acme:1".
 */
export class FakeCompanies extends FakeServer {
  /** Changes what the server says about everybody who signs in. */
  details: Partial<Omit<LoginDetails, 'enterprise'>> & { enterprise?: Partial<LoginDetails['enterprise']> } =
    {};
  private readonly issued = new Map<string, number>();

  constructor() {
    super();
    this.on('/rest/time', () => Date.now() / 1000)
      .on('/rest/oauth2/token', request => this.grant(request))
      .on('/rest/oauth2/logout-session', () => ({}))
      .on('/rest/connect/userinfo', request => this.describe(request));
  }

  /** Tokens as if the user had signed in before. */
  issue(username: string, companyId: string): { access_token: string; refresh_token: string } {
    const name = `${username}@${companyId}`;
    const count = (this.issued.get(name) ?? 0) + 1;
    this.issued.set(name, count);
    return { access_token: `${name}:${count}`, refresh_token: `${name}:r${count}` };
  }

  /** Ends the user's session: its refresh token is refused from now on. */
  end(username: string, companyId: string): void {
    this.issue(username, companyId);
  }

  private grant(request: HttpRequest<unknown>) {
    const form = new URLSearchParams(String(request.body));
    const field = (name: string) => form.get(name) ?? '';
    if (field('client_secret') !== settings.oauth.clientSecret) {
      throw new Refusal(401, { error: 'invalid_client' });
    }
    if (field('grant_type') === 'password') {
      if (field('password') !== 'secret') {
        throw new Refusal(400, { error: field('password') === 'off' ? 'user_disabled' : 'access_denied' });
      }
      return this.issue(field('username').replace(/@.*/, ''), companyOf(request));
    }
    const [name = '', count] = field('refresh_token').split(':r');
    if (this.issued.get(name) !== Number(count)) {
      throw new Refusal(400, { error: 'invalid_grant' });
    }
    const [username = '', companyId = ''] = name.split('@');
    return this.issue(username, companyId);
  }

  /** The user information, for whom the request's token names. */
  describe(request: HttpRequest<unknown>) {
    const [name = ''] = (request.headers.get('Authorization') ?? '').replace('Bearer ', '').split(':');
    const [username = ''] = name.split('@');
    const { enterprise, ...details } = this.details;
    const answer: LoginDetails = {
      user: { userId: username.length, username, screenName: username, email: `${username}@mail.example` },
      enterprise: {
        enterpriseId: 1,
        name: `${companyOf(request)} AG`,
        aliasName: companyOf(request),
        automaticLogin: true,
        ...enterprise,
      },
      userPermissions: {},
      initialPassword: false,
      showTermsOfUse: false,
      ...details,
    };
    return { [settings.loginInfoKey]: answer };
  }
}

const companyOf = ({ url }: HttpRequest<unknown>) => new URL(url).hostname.replace('.localhost', '');
