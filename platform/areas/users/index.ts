/*
 * Answers the requests about user profiles and user searches, and joins them with the routes for
 * passwords, administration and spreadsheets. Reading and editing a single profile first pass
 * through visible or editable, which settle whether the caller may reach that person. The searches
 * start from findPeople or managed and are cut into pages before they become cards. edit changes
 * the stored person directly, so its checks come before the first assignment.
 */
import type { UserProfileDTO } from '../../../src/app/api/model/user-profile-dto';
import { usersOperations } from '../../../src/app/api/users/users.operations';
import { answer, type Area } from '../../core/area';
import { can, type Call } from '../../core/call';
import type { Person } from '../../core/company';
import { card, profile } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { record } from '../media';
import { auditUser, checkNames, namedAccount, signOut } from './accounts';
import { administration } from './administration';
import { passwords } from './passwords';
import { byColumn, findPeople, fits } from './search';
import { spreadsheets } from './spreadsheets';

export const users: Area = {
  routes: [
    ...passwords,
    ...administration,
    ...spreadsheets,
    ...answer(usersOperations, {
      getUserPublicProfileUsingGET: call => profile(call.company, visible(call)),
      getUserPrivateProfileUsingGET: call => profile(call.company, editable(call)),
      editUserPrivateProfileUsingPATCH: edit,
      editUserPrivateProfileUsingPOST: edit,
      // The void makes the handler return undefined instead of the assigned true.
      acceptTermsOfUsageUsingPOST: ({ me }) => void (me.hasAcceptedTerms = true),

      getListUsersSearchSimpleUsingGET: call => {
        const { query } = call;
        const found = query.flag('managed') ? managed(call) : findPeople(call);
        const excluded = query.joined('exclude').map(Number);
        const roles = query.joined('userRoles');
        // Sorting comes before paging, or each page would be sorted on its own. The sort is
        // stable, so people from findPeople with equal keys stay in last name order.
        const wanted = found
          .filter(({ userId, role }) => !excluded.includes(userId) && (!roles.length || roles.includes(role)))
          .sort(byColumn(query.text('sortField'), query.text('order')));
        return query.page(wanted).map(card);
      },
      getListUsersSearchUsingGET: call => call.query.page(findPeople(call)).map(card),
      getListUsersSearchGlobalUsingGET: call => call.query.page(findPeople(call)).map(card),
    }),
  ],
};

function visible(call: Call): Person {
  const person = namedAccount(call);
  // The explicit '' replaces the default of findPeople, so a filter in the request plays no part
  // here. findPeople yields active people only; others are visible just to themselves and to user
  // managers.
  const isSeen = person === call.me || can(call.me, 'manage:users') || findPeople(call, '').includes(person);
  return isSeen ? person : refuse(404);
}

function editable(call: Call): Person {
  const person = namedAccount(call);
  // One's own profile needs no right.
  if (person !== call.me) {
    call.needs('manage:users');
  }
  return person;
}

/** The users of the management pages: suspended ones too, each status by its filter. */
function managed(call: Call): Person[] {
  call.needs('manage:users', 'manage:permissions');
  const statuses = call.query.joined('accountStatus');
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
  // Names are checked while the person is still unchanged, so a refusal leaves nothing half
  // written.
  checkNames(company, sent, person);
  const changes = Object.fromEntries(
    Object.entries(sent).filter(([field]) => (OWN_FIELDS as readonly string[]).includes(field)),
  );
  // Everybody has these texts, be they empty.
  for (const field of ['firstName', 'lastName', 'screenName', 'title', 'email'] as const) {
    // null empties the text and a missing field keeps it: title null becomes '', no title stays as
    // stored. The rest of the code calls string methods on these fields, for example when sorting
    // or comparing addresses, and would fail on null.
    changes[field] = sent[field] === null ? '' : (sent[field] ?? person[field]);
  }
  Object.assign(person, changes, { properties: { ...person.properties, ...sent.properties } });
  // A missing avatar leaves the picture alone; null, or one without mediaUUID, removes it.
  if (sent.avatar !== undefined) {
    person.avatar = sent.avatar?.mediaUUID ? record(company, sent.avatar.mediaUUID) : undefined;
  }
  // accountStatus is not among OWN_FIELDS, so the person still holds the old status here. Without
  // the right, a status sent for one's own profile is ignored rather than refused. A status change
  // is audited in place of the plain update, and other edits of one's own profile are not audited.
  if (sent.accountStatus && sent.accountStatus !== person.accountStatus && can(me, 'manage:users')) {
    person.accountStatus = sent.accountStatus;
    signOut(company, person);
    auditUser(call, 'STATUS_CHANGED', person);
  } else if (person !== me) {
    auditUser(call, 'UPDATED', person);
  }
  if (sent.allChannelsMuted !== undefined) {
    // The message goes to the person whose profile was edited, who need not be the caller.
    company.live.send(person.userId, { messageType: 'MUTE_ALL_CHANNELS', muted: sent.allChannelsMuted });
  }
  return profile(company, person);
}
