/*
 * Manages a limited number of host seats for each company: who holds one, who could get one, and
 * granting or revoking them singly or from a spreadsheet. The holders are a Set of Person objects
 * that lives in the company's state. Each handler first goes through administered(), which checks
 * the right and clears out deleted accounts, so the counts that follow are current. New seats are
 * given in assign() alone, after the caller has checked the total, and each change leaves an audit
 * entry.
 */
import type { LicensedHost } from '../../src/app/api/model/licensed-host';
import type { TovikChatLicensingTargetDTO } from '../../src/app/api/model/tovik-chat-licensing-target-dto';
import type { UserImportRowResultDTO } from '../../src/app/api/model/user-import-row-result-dto';
import { tovikChatLicensingOperations } from '../../src/app/api/tovik-chat-licensing/tovik-chat-licensing.operations';
import { answer, type Area } from '../core/area';
import type { Call } from '../core/call';
import { perCompany, stateOf, type Person } from '../core/company';
import { refuse } from '../core/refusal';
import { readTable } from '../files/spreadsheets';
import { audit } from './audit/trail';
import { fits } from './users/search';

const seatSeeds = perCompany({ harbourpine: { total: 30, taken: 24 }, bergblick: { total: 5, taken: 2 } });

/**
 * The first active people who aren't guests get the seats at the start, in the order of the
 * company's people. With fewer of them than "taken", fewer seats are held.
 */
const seatsOf = stateOf(company => {
  const { total, taken } = seatSeeds(company);
  const staff = [...company.people.values()].filter(
    ({ accountStatus, role }) => accountStatus === 'ACTIVE' && role !== 'ROLE_GUEST_USER',
  );
  return { total, hosts: new Set(staff.slice(0, taken)) };
});

/** The seats of the partner chat product: who holds one may host a conference. */
export const seats: Area = {
  routes: answer(tovikChatLicensingOperations, {
    getLicenseDetailsUsingGET: call => {
      const { total, hosts } = administered(call);
      return {
        totalHostLicense: total,
        totalAssignedLicense: hosts.size,
        totalUnassignedLicense: total - hosts.size,
      };
    },
    getUsersWithLicenseUsingGET: call => listed(call, [...administered(call).hosts]),
    // Guests are listed here too if their account is active, though none of them gets a seat at
    // the start.
    getUsersWithoutLicenseUsingGET: call => {
      const { hosts } = administered(call);
      return listed(
        call,
        [...call.company.people.values()].filter(
          person => person.accountStatus === 'ACTIVE' && !hosts.has(person),
        ),
      );
    },
    addNewUsersUsingPOST: call => {
      const { total, hosts } = administered(call);
      const people = named(call);
      // The union counts a person once, whether named twice or already seated. With 30 seats and
      // 24 held, six new people make 30 and pass; seven make 31, and then nobody gets a seat.
      return new Set([...hosts, ...people]).size > total ? refuse(400) : assign(call, people);
    },
    removeUserUsingPOST: call => {
      const { hosts } = administered(call);
      for (const person of named(call)) {
        // delete() returns false for somebody without a seat, so no audit entry claims a seat was
        // revoked that nobody held.
        if (hosts.delete(person)) {
          audit(call, 'REVOKED', 'VIDEO_CHAT', person.screenName, { userId: person.userId });
        }
      }
    },
    importTovikChatUsersUsingPOST: importHosts,
  }),
};

function administered(call: Call) {
  call.needs('manage:enterprise');
  const seats = seatsOf(call.company);
  // A deleted account gives its seat back.
  seats.hosts.forEach(person => person.accountStatus === 'DELETED' && seats.hosts.delete(person));
  return seats;
}

function named({ company, body }: Call): Person[] {
  return (body<TovikChatLicensingTargetDTO>().userIds ?? []).map(userId => company.person(userId));
}

/**
 * Doesn't look at the total, so the caller must have done so. Whoever has a seat already is
 * skipped without an audit entry, which lets callers pass current holders along.
 */
function assign(call: Call, people: Person[]): void {
  const { hosts } = seatsOf(call.company);
  for (const person of people) {
    if (!hosts.has(person)) {
      hosts.add(person);
      audit(call, 'GRANTED', 'VIDEO_CHAT', person.screenName, { userId: person.userId });
    }
  }
}

function listed({ query }: Call, people: Person[]): LicensedHost[] {
  const sortField = query.text('sortField');
  // A missing or unknown sort field falls back to the last name.
  const field = sortField === 'FIRST_NAME' ? 'firstName' : sortField === 'TITLE' ? 'title' : 'lastName';
  const direction = query.text('order') === 'DESC' ? -1 : 1;
  const found = people
    .filter(person => fits(query.text('filter'), person))
    .sort((a, b) => direction * a[field].localeCompare(b[field]));
  return query.page(found).map(({ userId: id, screenName, firstName, lastName, title, avatar }) => ({
    id,
    screenName,
    firstName,
    lastName,
    title,
    avatar,
  }));
}

/** The file names people in a column "username" or "email". One wrong row leaves all seats as they are. */
async function importHosts(call: Call): Promise<UserImportRowResultDTO[]> {
  const { total, hosts } = administered(call);
  const [header = [], ...rows] = await readTable((call.uploads[0] ?? refuse(400)).data);
  const column = header.findIndex(name => /^(username|e-?mail)$/i.test(name));
  // This check comes before the one for the header, so a file with no rows at all and one with
  // just a header both count as empty.
  if (!rows.length) {
    return [{ status: 'EMPTY_SHEET' }];
  }
  if (column < 0) {
    return [{ rowNumber: 1, columnName: header[0], status: 'UNKNOWN_HEADER', details: 'username, email' }];
  }
  // Copied after the wait for the file, so seats that changed meanwhile are counted. Nothing waits
  // from here to assign().
  const planned = new Set(hosts);
  const statusOf = (name: string): UserImportRowResultDTO['status'] => {
    if (!name) {
      return 'MISSING_VALUE';
    }
    const person = call.company.personNamed(name);
    if (!person) {
      return 'USER_DOES_NOT_EXISTS';
    }
    // The person joins the plan even when it is then too large. With 5 seats and 2 held, three new
    // names reach 3, 4 and 5 and succeed; the fourth makes 6 and fails, as does each new name
    // after it. A repeated name doesn't enlarge the plan.
    return hosts.has(person) || planned.add(person).size <= total ? 'SUCCESS' : 'INSUFFICIENT_LICENSES';
  };
  // Row numbers are those of the sheet: the header is row 1, so index 0 is row 2. A row too short
  // to have the column gives an empty name and so MISSING_VALUE.
  const results = rows.map(({ [column]: name = '' }, index) => ({
    rowNumber: index + 2,
    columnName: header[column],
    status: statusOf(name),
    details: name,
  }));
  if (results.every(({ status }) => status === 'SUCCESS')) {
    assign(call, [...planned]);
  }
  return results;
}
