import type { ChangeRoleDTO } from '../../../src/app/api/model/change-role-dto';
import type { ChangeUsernameDTO } from '../../../src/app/api/model/change-username-dto';
import type { SetPasswordDTO } from '../../../src/app/api/model/set-password-dto';
import type { UserProfileDTO } from '../../../src/app/api/model/user-profile-dto';
import { usersOperations } from '../../../src/app/api/users/users.operations';
import { answer, type FileAnswer, type Area } from '../../core/area';
import { can, type Call } from '../../core/call';
import type { Company, Person } from '../../core/company';
import { deliver } from '../../core/outbox';
import { generatedPassword } from '../../core/passwords';
import { card, profile } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { tableAnswer } from '../../files/spreadsheets';
import { record } from '../media';
import { passwords } from './passwords';
import { byColumn, findPeople, fits } from './search';

export const users: Area = {
  routes: [
    ...passwords,
    ...answer(usersOperations, {
      getUserPublicProfileUsingGET: call => profile(call.company, visible(call)),
      getUserPrivateProfileUsingGET: call => profile(call.company, editable(call)),
      editUserPrivateProfileUsingPATCH: edit,
      editUserPrivateProfileUsingPOST: edit,
      acceptTermsOfUsageUsingPOST: ({ me }) => void (me.hasAcceptedTerms = true),

      getListUsersSearchSimpleUsingGET: call => {
        const { query } = call;
        const found = query.flag('managed') ? managed(call) : findPeople(call);
        const excluded = query.list('exclude').map(Number);
        const roles = query.list('userRoles').filter(Boolean);
        const wanted = found
          .filter(({ userId, role }) => !excluded.includes(userId) && (!roles.length || roles.includes(role)))
          .sort(byColumn(query.text('sortField'), query.text('order')));
        return query.page(wanted).map(card);
      },
      getListUsersSearchUsingGET: call => call.query.page(findPeople(call)).map(card),
      getListUsersSearchGlobalUsingGET: call => call.query.page(findPeople(call)).map(card),

      createUserPrivateProfileUsingPOST: create,
      deleteUserUsingPOST: call => {
        const person = administered(call);
        if (person === call.me) {
          refuse(400);
        }
        person.accountStatus = 'DELETED';
        signOut(call.company, person);
      },
      changeRoleUsingPOST: call => {
        const { role } = call.body<ChangeRoleDTO>();
        administered(call).role = role === 'ROLE_GUEST_USER' ? role : 'ROLE_USER';
      },
      changeUsernameUsingPOST: call => {
        const { company } = call;
        const person = administered(call);
        const { username = '', password } = call.body<ChangeUsernameDTO>();
        checkNames(company, { username }, person);
        person.username = username;
        setPassword(company, person, password, 'EMAIL');
      },
      setPasswordUsingPOST: call => {
        const { newPassword } = call.body<SetPasswordDTO>();
        const person = administered(call);
        setPassword(call.company, person, newPassword, call.query.text('welcomeNotificationMethod'));
        person.hasInitialPassword = call.query.flag('promptPasswordChange');
        signOut(call.company, person);
      },
      exportUsersUsingGET: call => {
        call.needs('manage:users');
        const { company, query } = call;
        const teamIds = query.list('teamIds').map(Number);
        const status = query.text('accountStatus') || 'ACTIVE';
        const people = [...company.people.values()].filter(
          ({ accountStatus, userId }) =>
            accountStatus === status && (!teamIds.length || company.reaches(userId, teamIds)),
        );
        return sheetOf(people);
      },
      exportUsersWithPendingWelcomeMailsUsingGET: call => {
        call.needs('manage:users');
        return sheetOf(
          [...call.company.people.values()].filter(({ hasInitialPassword }) => hasInitialPassword),
        );
      },
      manuallyManagedUsingPOST: call => void (administered(call).external = false),
    }),
  ],
};

function visible(call: Call): Person {
  const person = call.company.person(call.id('userId'));
  const isSeen = person === call.me || can(call.me, 'manage:users') || findPeople(call, '').includes(person);
  return isSeen && person.accountStatus !== 'DELETED' ? person : refuse(404);
}

function editable(call: Call): Person {
  const person = call.company.person(call.id('userId'));
  if (person !== call.me) {
    call.needs('manage:users');
  }
  return person;
}

function administered(call: Call): Person {
  call.needs('manage:users');
  return call.company.person(call.id('userId'));
}

/** The users of the management pages: suspended ones too, each status by its filter. */
function managed(call: Call): Person[] {
  call.needs('manage:users', 'manage:permissions');
  const statuses = call.query.list('accountStatus').filter(Boolean);
  return [...call.company.people.values()].filter(
    person =>
      person.accountStatus !== 'DELETED' &&
      (!statuses.length || statuses.includes(person.accountStatus)) &&
      fits(call.query.text('filter'), person),
  );
}

/** Only these fields can be changed through a profile; role, rights and names have their own operations. */
const OWN_FIELDS = [
  ...[
    'firstName',
    'lastName',
    'screenName',
    'title',
    'email',
    'dateOfBirth',
    'gender',
    'locations',
    'country',
  ],
  ...['phoneNumber', 'profileDescription', 'outOfOfficeStart', 'outOfOfficeEnd', 'outOfOfficeMessage'],
  ...['newsFeedNotificationsMuted', 'streamNotificationsMuted', 'allChannelsMuted'],
] as const;

function edit(call: Call): UserProfileDTO {
  const { company, me } = call;
  const person = editable(call);
  const sent = call.body<UserProfileDTO>();
  checkNames(company, sent, person);
  const changes = Object.fromEntries(
    Object.entries(sent).filter(([field]) => (OWN_FIELDS as readonly string[]).includes(field)),
  );
  Object.assign(person, changes, { properties: { ...person.properties, ...sent.properties } });
  if (sent.avatar) {
    person.avatar = sent.avatar.mediaUUID ? record(company, sent.avatar.mediaUUID) : undefined;
  }
  if (sent.accountStatus && sent.accountStatus !== person.accountStatus && can(me, 'manage:users')) {
    person.accountStatus = sent.accountStatus;
    signOut(company, person);
  }
  if (sent.allChannelsMuted !== undefined) {
    company.live.send(person.userId, { messageType: 'MUTE_ALL_CHANNELS', muted: sent.allChannelsMuted });
  }
  return profile(company, person);
}

function create(call: Call): UserProfileDTO {
  call.needs('manage:users');
  const { company, query } = call;
  const sent = call.body<UserProfileDTO>();
  const {
    username = '',
    firstName = '',
    lastName = '',
    email = '',
    title = '',
    plainPassword,
    avatar,
    role,
  } = sent;
  if (!firstName || !lastName) {
    refuse(400);
  }
  checkNames(company, { username, email });
  const person: Person = {
    ...sent,
    userId: company.newId(),
    username,
    firstName,
    lastName,
    screenName: sent.screenName ?? `${firstName} ${lastName}`,
    email,
    title,
    avatar: avatar && record(company, avatar.mediaUUID),
    role: role === 'ROLE_GUEST_USER' ? role : 'ROLE_USER',
    accountStatus: 'ACTIVE',
    properties: sent.properties ?? {},
    predicates: [],
    hasInitialPassword: query.flag('promptPasswordChange'),
    hasAcceptedTerms: false,
    plainPassword: undefined,
  };
  company.people.set(person.userId, person);
  setPassword(company, person, plainPassword, query.text('welcomeNotificationMethod'));
  return profile(company, person);
}

/** A user name is needed, and nobody else may have it or the e-mail address. */
function checkNames(company: Company, { username, email }: Partial<UserProfileDTO>, owner?: Person): void {
  const isTaken = (name?: string) => !!name && ![undefined, owner].includes(company.personNamed(name));
  if (username !== undefined && !/^[\w.@+-]{2,}$/.test(username)) {
    refuse(400, { errorCode: 'INVALID_USERNAME' });
  }
  if (isTaken(username)) {
    refuse(400, { errorCode: 'USERNAME_ALREADY_EXISTS' });
  }
  if (isTaken(email)) {
    refuse(400, { errorCode: 'EMAIL_ALREADY_EXISTS' });
  }
}

/** Without a typed password the server makes one up; then somebody has to be told. */
function setPassword(company: Company, person: Person, typed: string | undefined, method: string): void {
  const password = typed || generatedPassword();
  company.passwords.set(person.userId, password);
  if (method !== 'NONE') {
    deliver(company, person, method, `Your login: ${company.id}, ${person.username}, password ${password}`);
  }
}

function signOut(company: Company, person: Person): void {
  if (person.accountStatus !== 'ACTIVE' || person.hasInitialPassword) {
    company.signIns.endAllOf(person.userId);
    company.live.close(person.userId);
  }
}

function sheetOf(people: Person[]): Promise<FileAnswer> {
  const rows = people.map(
    ({ username, firstName, lastName, screenName, email, title, phoneNumber, role }) => [
      ...[username, firstName, lastName, screenName, email, title, phoneNumber, role],
    ],
  );
  const header = ['username', 'firstname', 'lastname', 'screenname', 'email', 'title', 'phone', 'role'];
  return tableAnswer('user-export.xlsx', [header, ...rows]);
}
