/*
 * Finds, filters and sorts people for the user lists and for the check of who may see whom.
 * findPeople combines fits and byColumn, which other lists also use on their own.
 */
import type { Call } from '../../core/call';
import type { Person } from '../../core/company';
import { matches } from '../../core/query';

/** The people whom this person may see and whose name fits, by last name. Guests see only their teams. */
export function findPeople({ company, me, query }: Call, wanted = query.text('filter')): Person[] {
  const isGuest = me.role === 'ROLE_GUEST_USER';
  // undefined means no limit, whereas a set limits the result to its user ids.
  const colleagues = isGuest
    ? company.audience(company.teamsOf(me.userId).map(({ teamId }) => teamId))
    : undefined;
  return [...company.people.values()]
    .filter(({ userId }) => !colleagues || colleagues.has(userId))
    .filter(({ accountStatus }) => accountStatus === 'ACTIVE')
    .filter(person => fits(wanted, person))
    .sort(byColumn('lastname'));
}

export function fits(wanted: string, { screenName, firstName, lastName, email, username }: Person): boolean {
  // The full name is offered in both orders, so either way of writing it can match.
  return matches(wanted, screenName, `${firstName} ${lastName}`, `${lastName} ${firstName}`, email, username);
}

export function byColumn(column: string, order = 'asc'): (a: Person, b: Person) => number {
  const columns: Record<string, (person: Person) => string> = {
    firstname: ({ firstName, lastName }) => `${firstName} ${lastName}`,
    lastname: ({ firstName, lastName }) => `${lastName} ${firstName}`,
    email: ({ email }) => email,
    // The digit sorts before the name: an external '0Weber' comes ahead of an internal '1Adam'
    // when ascending.
    managed: ({ external, lastName }) => `${external ? 0 : 1}${lastName}`,
  };
  // An unknown or empty column sorts by last name, then first name.
  const text = columns[column] ?? columns['lastname']!;
  const direction = order === 'desc' ? -1 : 1;
  return (a, b) => direction * text(a).localeCompare(text(b));
}
