import type { UserProfileDTO } from '../../../src/app/api/model/user-profile-dto';
import type { Call } from '../../core/call';
import type { Company, Person } from '../../core/company';
import { deliver } from '../../core/outbox';
import { generatedPassword } from '../../core/passwords';
import { refuse } from '../../core/refusal';
import { audit, type Deed } from '../audit/trail';
import { loginDetails } from '../welcome/messages';

export const USERNAME = /^[\w.@+-]{2,}$/;

/** A user name is needed, and nobody else may have it or the e-mail address. */
export function checkNames(
  company: Company,
  { username, email }: Partial<UserProfileDTO>,
  owner?: Person,
): void {
  const isTaken = (name?: string) => !!name && ![undefined, owner].includes(company.personNamed(name));
  if (username !== undefined && !USERNAME.test(username)) {
    refuse(400, { errorCode: 'INVALID_USERNAME' });
  }
  if (isTaken(username)) {
    refuse(400, { errorCode: 'USERNAME_ALREADY_EXISTS' });
  }
  if (isTaken(email)) {
    refuse(400, { errorCode: 'EMAIL_ALREADY_EXISTS' });
  }
}

/** The account that the address names. One that was deleted can't be changed, and so can't come back. */
export function namedAccount({ company, id }: Call): Person {
  const person = company.person(id('userId'));
  return person.accountStatus === 'DELETED' ? refuse(404) : person;
}

/** Opens an account without rights, teams or password. */
export function addPerson(
  company: Company,
  details: Partial<UserProfileDTO>,
  hasInitialPassword: boolean,
): Person {
  const { username = '', firstName = '', lastName = '', email = '', title = '', properties = {} } = details;
  const person: Person = {
    ...details,
    ...{ username, firstName, lastName, email, title, properties, hasInitialPassword },
    userId: company.newId(),
    screenName: details.screenName || `${firstName} ${lastName}`,
    role: details.role === 'ROLE_GUEST_USER' ? details.role : 'ROLE_USER',
    accountStatus: 'ACTIVE',
    predicates: [],
    isAdmin: false,
    hasAcceptedTerms: false,
    plainPassword: undefined,
  };
  company.people.set(person.userId, person);
  return person;
}

/** Without a typed password the server makes one up; then somebody has to be told. */
export function setPassword(
  company: Company,
  person: Person,
  typed: string | undefined,
  method: string,
): void {
  const password = typed || generatedPassword();
  company.passwords.set(person.userId, password);
  if (method !== 'NONE') {
    deliver(company, person, method, loginDetails(company, person, password));
  }
}

export function signOut(company: Company, person: Person): void {
  if (person.accountStatus !== 'ACTIVE' || person.hasInitialPassword) {
    company.signIns.endAllOf(person.userId);
    company.live.close(person.userId);
  }
}

export function auditUser(call: Call, action: Deed['action'], person: Person): void {
  const { screenName, userId, username, role, accountStatus } = person;
  audit(call, action, 'USER', screenName, { userId, username, role, accountStatus });
}
