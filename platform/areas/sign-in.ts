import { settings } from '../../src/app/core/settings';
import { route, type Area } from '../core/area';
import type { Call } from '../core/call';
import type { Company, Person } from '../core/company';
import { readLoginToken } from '../core/login-tokens';
import { strengthOf } from '../core/passwords';
import { refuse } from '../core/refusal';
import { enterpriseProfile, profile } from './profiles';

/** The OAuth2 endpoints, and the logins that exchange a signed token for a session. */
export const signIn: Area = {
  routes: [
    route('POST', '/rest/oauth2/token', token, true),
    route('GET', '/rest/connect/userinfo', userInfo),
    route('POST', '/rest/oauth2/logout-session', logout, true),
    route('POST', '/rest/oauth2/login/jwt-login', call => loginWith(call, 'jwt'), true),
    route('POST', '/rest/oauth2/login/lisoma-jwt-login', call => loginWith(call, 'lisoma'), true),
    route('POST', '/rest/oauth2/login/jwt-magic-link-login', call => loginWith(call, 'first-login'), true),
    route(
      'POST',
      '/rest/oauth2/login/magic-token-login',
      call => ({ tokens: loginWith(call, 'magic') }),
      true,
    ),
    route(
      'POST',
      '/rest/password/check',
      call => strengthOf(call.body<{ newPassword: string }>().newPassword ?? ''),
      true,
    ),
  ],
};

function token(call: Call) {
  checkClient(call);
  return call.field('grant_type') === 'refresh_token' ? refreshed(call) : withPassword(call);
}

function withPassword(call: Call) {
  const { company } = call;
  const person = company.personNamed(call.field('username'));
  if (!person || company.passwords.get(person.userId) !== call.field('password')) {
    return refuse(400, { error: 'access_denied' });
  }
  if (person.accountStatus !== 'ACTIVE') {
    return refuse(400, { error: 'user_disabled' });
  }
  return tokenAnswer(company.signIns.start(person.userId));
}

function refreshed(call: Call) {
  const renewed = call.company.signIns.refresh(call.field('refresh_token'));
  if (renewed && call.company.person(renewed.userId).accountStatus === 'ACTIVE') {
    return tokenAnswer(renewed);
  }
  return refuse(400, { error: 'invalid_grant' });
}

function tokenAnswer(tokens: { accessToken: string; refreshToken: string }) {
  return {
    access_token: tokens.accessToken,
    refresh_token: tokens.refreshToken,
    token_type: 'Bearer',
    expires_in: 900,
    scope: settings.oauth.scope,
  };
}

function checkClient(call: Call): void {
  const { clientId, clientSecret } = settings.oauth;
  if (call.field('client_id') !== clientId || call.field('client_secret') !== clientSecret) {
    refuse(401, { error: 'invalid_client' });
  }
}

function userInfo({ company, me }: Call) {
  return { sub: String(me.userId), [settings.loginInfoKey]: loginDetails(company, me) };
}

function loginDetails(company: Company, person: Person) {
  return {
    user: profile(company, person),
    enterprise: enterpriseProfile(company),
    userPermissions: permissionsOf(person),
    initialPassword: person.hasInitialPassword,
    showTermsOfUse: !!company.enterprise['showTermsOfUse'] && !person.hasAcceptedTerms,
  };
}

/** "post:news_teams" → `allowedToPostNewsTeams`. */
function permissionsOf(person: Person): Record<string, boolean> {
  const flags = person.predicates.map(predicate => {
    const words = predicate.split(/[:_]/).map(word => word[0]!.toUpperCase() + word.slice(1));
    return [`allowedTo${words.join('')}`, true] as const;
  });
  return { isAdmin: !!person['isAdmin'], ...Object.fromEntries(flags) };
}

function logout(call: Call) {
  checkClient(call);
  const userId = call.company.signIns.userOf(call.field('token'));
  call.company.signIns.end(call.field('token'));
  return { userId };
}

function loginWith(call: Call, kind: Parameters<typeof readLoginToken>[1]) {
  const { jwt, magicLoginToken } = call.body<{ jwt: string; magicLoginToken: string }>();
  const person = readLoginToken(call.company, kind, jwt ?? magicLoginToken ?? '') ?? refuse(401);
  return call.company.signIns.start(person.userId);
}
