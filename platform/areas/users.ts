/*
 * Lets people change or reset their password, accept the terms of use and edit a profile. The
 * handlers work on the stored person and on the company's separate password map, keyed by user id,
 * so a password change never passes through the profile.
 */
import { route, type Area } from '../core/area';
import type { Call } from '../core/call';
import { readLoginToken } from '../core/login-tokens';
import { strengthOf } from '../core/passwords';
import { refuse } from '../core/refusal';
import { profile } from './profiles';

export const users: Area = {
  routes: [
    route('POST', '/rest/users/changePassword', changePassword),
    route('POST', '/rest/users/acceptTermsOfUse', ({ me }) => void (me.hasAcceptedTerms = true)),
    route('PATCH', '/rest/users/:userId/profile/edit/private', editProfile),
    route('POST', '/rest/users/:userId/profile/edit/private', editProfile),
    route('POST', '/rest/users/resetPassword', resetPassword, true),
  ],
};

function changePassword(call: Call) {
  const { me, company } = call;
  const { oldPassword, newPassword = '' } = call.body<{ oldPassword: string; newPassword: string }>();
  const current = company.passwords.get(me.userId);
  // Whoever still has an initial password has just proven it by signing in.
  if (oldPassword === undefined ? !me.hasInitialPassword : oldPassword !== current) {
    refuse(403);
  }
  if (newPassword === current || strengthOf(newPassword) === 'TOO_SHORT') {
    refuse(400);
  }
  company.passwords.set(me.userId, newPassword);
  // From now on the old password has to be given again.
  me.hasInitialPassword = false;
}

function resetPassword(call: Call) {
  const { token = '', newPassword = '' } = call.body<{ token: string; newPassword: string }>();
  // The token names the person, as nobody is signed in through it yet.
  const person =
    readLoginToken(call.company, 'reset', token) ?? refuse(400, { errorMessage: 'Invalid code' });
  call.company.passwords.set(person.userId, newPassword);
}

function editProfile(call: Call) {
  const person = call.company.person(call.id('userId'));
  // One's own profile needs no right.
  if (person !== call.me) {
    call.needs('manage:users');
  }
  const { properties, ...changes } = call.body<typeof person>();
  // Properties merge key by key: a stored {a: 1, b: 2} and a sent {b: 3} give {a: 1, b: 3}.
  Object.assign(person, changes, { properties: { ...person.properties, ...properties } });
  return profile(call.company, person);
}
