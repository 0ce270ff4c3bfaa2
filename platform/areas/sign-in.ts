/*
 * Signs people in and out and tells a client who is signed in. The token endpoint takes a password
 * or a refresh token; the other logins take a login token that readLoginToken turns into a person.
 * Both ways end in the company's signIns, which start, renew and end sessions. The token endpoint
 * answers in the field names of OAuth2, while the token logins return what signIns.start gives.
 */
import { authOperations } from '../../src/app/api/auth/auth.operations';
import type { LoginDetails } from '../../src/app/api/model/login-details';
import type { SetPasswordDTO } from '../../src/app/api/model/set-password-dto';
import { settings } from '../../src/app/core/start/settings';
import { answer, route, type Area } from '../core/area';
import type { Call } from '../core/call';
import type { Company, Person } from '../core/company';
import { readLoginToken } from '../core/login-tokens';
import { strengthOf } from '../core/passwords';
import { profile } from '../core/profiles';
import { refuse } from '../core/refusal';
import { mostUsedTags } from './news/posts';
import { permissionsOf } from './permissions';

/** The OAuth2 endpoints, and the logins that exchange a signed token for a session. */
export const signIn: Area = {
  routes: [
    route('POST', '/rest/oauth2/token', token, true),
    route('GET', '/rest/connect/userinfo', userInfo),
    ...answer(
      authOperations,
      {
        oauth2LogoutSessionUsingPOST: logout,
        jwtOAuth2LoginUsingPOST: call => loginWith(call, 'jwt'),
        lisomaJwtOAuth2LoginUsingPOST: call => loginWith(call, 'lisoma'),
        jwtMagicLinkOAuth2LoginUsingPOST: call => loginWith(call, 'first-login'),
        // Unlike the other three token logins, this one wraps its result in "tokens".
        magicTokenOAuth2LoginUsingPOST: call => ({ tokens: loginWith(call, 'magic') }),
        calculateStrengthUsingPOST: ({ body }) => strengthOf(body<SetPasswordDTO>().newPassword ?? ''),
      },
      [
        'oauth2LogoutSessionUsingPOST',
        'jwtOAuth2LoginUsingPOST',
        'lisomaJwtOAuth2LoginUsingPOST',
        'jwtMagicLinkOAuth2LoginUsingPOST',
        'magicTokenOAuth2LoginUsingPOST',
        'calculateStrengthUsingPOST',
      ],
    ),
  ],
};

/**
 * The client is checked before anything else. Any grant type other than refresh_token is handled
 * as a login with a password.
 */
function token(call: Call) {
  checkClient(call);
  return call.field('grant_type') === 'refresh_token' ? refreshed(call) : withPassword(call);
}

function withPassword(call: Call) {
  const { company } = call;
  const person = company.personNamed(call.field('username'));
  // An unknown name and a wrong password get the same error, so the answer doesn't show which
  // names exist. That an account is disabled is told only after the password has matched.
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
  // The account is looked at again on each renewal, so somebody who was deactivated after signing
  // in can't go on with an old refresh token. The error is the same as for a token that signIns
  // doesn't renew.
  if (renewed && call.company.person(renewed.userId).accountStatus === 'ACTIVE') {
    return tokenAnswer(renewed);
  }
  return refuse(400, { error: 'invalid_grant' });
}

/**
 * Renames the pair for OAuth2 clients. They read expires_in as seconds, so 900 tells them 15
 * minutes.
 */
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
  // The key for the details comes from the settings, so server and client have to share that
  // setting. The subject is a string, as OpenID Connect wants it, though user ids are numbers
  // here.
  return { sub: String(me.userId), [settings.loginInfoKey]: loginDetails(company, me) };
}

/**
 * The terms are shown only if the company asks for them and this person hasn't accepted them yet.
 */
function loginDetails(company: Company, person: Person): LoginDetails {
  return {
    user: { ...profile(company, person), mostUsedTags: mostUsedTags(company, person) },
    enterprise: company.enterprise,
    userPermissions: permissionsOf(person),
    initialPassword: person.hasInitialPassword,
    showTermsOfUse: !!company.enterprise.showTermsOfUse && !person.hasAcceptedTerms,
  };
}

/**
 * The session to end is found by the token in the form, not by the person who calls.
 */
function logout(call: Call): void {
  checkClient(call);
  call.company.signIns.end(call.field('token'));
}

function loginWith(call: Call, kind: Parameters<typeof readLoginToken>[1]) {
  // Either field may carry the token, and jwt wins if both are sent. The kind is passed on because
  // readLoginToken needs to know which sort of login it reads for.
  const { jwt, magicLoginToken } = call.body<{ jwt: string; magicLoginToken: string }>();
  const person = readLoginToken(call.company, kind, jwt ?? magicLoginToken ?? '') ?? refuse(401);
  return call.company.signIns.start(person.userId);
}
