/*
 * Carries out what administrators do to a single account: create, delete, change role, name or
 * password, and unlink. Changes to an existing account begin with administered, which checks the
 * right and refuses deleted accounts, then edit the stored person and end with an audit entry. The
 * order of steps matters where signOut is involved, because it decides by the person's current
 * state.
 */
import type { ChangeRoleDTO } from '../../../src/app/api/model/change-role-dto';
import type { ChangeUsernameDTO } from '../../../src/app/api/model/change-username-dto';
import type { SetPasswordDTO } from '../../../src/app/api/model/set-password-dto';
import type { UserProfileDTO } from '../../../src/app/api/model/user-profile-dto';
import { usersOperations } from '../../../src/app/api/users/users.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import type { Person } from '../../core/company';
import { profile } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { audit } from '../audit/trail';
import { record } from '../media';
import { welcome } from '../welcome/messages';
import { addPerson, auditUser, checkNames, namedAccount, setPassword, signOut } from './accounts';

/** What administrators do to one account. */
export const administration = answer(usersOperations, {
  createUserPrivateProfileUsingPOST: create,
  deleteUserUsingPOST: call => {
    const person = administered(call);
    // Administrators can't delete the account they are using.
    if (person === call.me) {
      refuse(400);
    }
    // The status has to change first: signOut leaves an active account without an initial password
    // signed in. The person stays in the map, marked as deleted.
    person.accountStatus = 'DELETED';
    signOut(call.company, person);
    auditUser(call, 'DELETED', person);
  },
  changeRoleUsingPOST: call => {
    const { role } = call.body<ChangeRoleDTO>();
    const person = administered(call);
    // Any role other than guest ends up as ROLE_USER.
    person.role = role === 'ROLE_GUEST_USER' ? role : 'ROLE_USER';
    auditUser(call, 'UPDATED', person);
  },
  changeUsernameUsingPOST: call => {
    const { company } = call;
    const person = administered(call);
    const { username = '', password, deliveryMethod } = call.body<ChangeUsernameDTO>();
    // Passing the person as owner lets them keep their present name; an empty name fails the
    // pattern.
    checkNames(company, { username }, person);
    person.username = username;
    setPassword(company, person, password, deliveryMethod ?? 'NONE');
    auditUser(call, 'USERNAME_CHANGED', person);
  },
  setPasswordUsingPOST: call => {
    const { newPassword } = call.body<SetPasswordDTO>();
    const person = administered(call);
    setPassword(call.company, person, newPassword, call.query.text('welcomeNotificationMethod'));
    // Set before signOut, which ends the sessions only if a new password must be chosen; without
    // the prompt an active person stays signed in.
    person.hasInitialPassword = call.query.flag('promptPasswordChange');
    signOut(call.company, person);
    auditUser(call, 'RESET', person);
  },
  manuallyManagedUsingPOST: call => {
    const person = administered(call);
    person.external = false;
    auditUser(call, 'UNLINKED', person);
  },
  // No directory stands behind this server, so there is never anybody new in it.
  importUsersFromExternalSystemUsingPOST: call => {
    call.needs('manage:enterprise');
    // The refusal comes before the audit entry, so no import is logged while the setting is off.
    if (!call.company.enterprise.externalManagedUsersAndTeams) {
      refuse(400);
    }
    audit(call, 'AUTOMATIC_IMPORT', 'USER', 'Directory', { imported: 0 });
  },
});

function administered(call: Call): Person {
  call.needs('manage:users');
  return namedAccount(call);
}

function create(call: Call): UserProfileDTO {
  call.needs('manage:users');
  const { company, query } = call;
  const sent = call.body<UserProfileDTO>();
  if (!sent.firstName || !sent.lastName) {
    refuse(400);
  }
  // An absent name is passed as empty text because checkNames skips undefined. All checks come
  // before addPerson, so a refusal leaves no account behind.
  checkNames(company, { username: sent.username ?? '', email: sent.email });
  const avatar = sent.avatar && record(company, sent.avatar.mediaUUID);
  const person = addPerson(company, { ...sent, avatar }, query.flag('promptPasswordChange'));
  // NONE keeps setPassword from delivering anything; the message is left to welcome.
  setPassword(company, person, sent.plainPassword, 'NONE');
  welcome(company, person, query.text('welcomeNotificationMethod'));
  auditUser(call, 'CREATED', person);
  return profile(company, person);
}
