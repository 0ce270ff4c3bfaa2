/*
 * Describes how each spreadsheet column of the user export and import is read from a person,
 * tidied, checked and written back. COLUMNS maps the column name to these functions, built mostly
 * by field, flag and right. The checks expect tidied text: "ch" is a valid country only once it
 * has become "CH". Writers change the stored person or teams directly and do no checking of their
 * own.
 */
import type { Company, Person } from '../../core/company';
import { ALL_PREDICATES } from '../../seed/people';
import { USERNAME } from './accounts';

/** One column of the spreadsheets in which users are exported and imported. */
export interface Column {
  read: (person: Person, company: Company) => string;
  write: (person: Person, text: string, company: Company) => void;
  /** Asked only of a cell that isn't empty. */
  isValid?: (text: string, company: Company) => boolean;
  /** Brings what people type into the form that `read` answers. */
  tidy?: (text: string) => string;
}

/**
 * Splits at commas and semicolons and drops empties and repeats: "b; a,b" gives a and b. Sorting
 * makes equal lists compare equal as text.
 */
export const listOf = (text: string) => [...new Set(text.split(/\s*[,;]\s*/))].filter(Boolean).sort();

type TextField =
  | 'username'
  | 'firstName'
  | 'lastName'
  | 'screenName'
  | 'title'
  | 'email'
  | 'phoneNumber'
  | 'dateOfBirth'
  | 'country'
  | 'gender';

/**
 * Without a pattern there is no isValid and any text is accepted. A pattern must not have the g
 * flag, since test would then remember its position between cells.
 */
const field = (name: TextField, pattern?: RegExp, tidy?: Column['tidy']): Column => ({
  read: person => person[name] ?? '',
  write: (person, text) => Object.assign(person, { [name]: text }),
  isValid: pattern && (text => pattern.test(text)),
  tidy,
});

/** "yes" or nothing. */
const flag = (
  read: (person: Person) => boolean,
  write: (person: Person, isSet: boolean) => void,
): Column => ({
  read: person => (read(person) ? 'yes' : ''),
  write: (person, text) => write(person, !!text),
  isValid: text => text === 'yes',
  // "X" becomes "yes" and "0" becomes empty. Other words stay as they are and fail the check.
  tidy: text => text.replace(/^(yes|true|x|1)$/i, 'yes').replace(/^(no|false|0)$/i, ''),
});

const right = (predicate: string) =>
  flag(
    ({ predicates }) => predicates.includes(predicate),
    (person, isSet) => {
      // Removing before adding keeps the right from appearing twice.
      person.predicates = person.predicates.filter(one => one !== predicate).concat(isSet ? [predicate] : []);
    },
  );

const upperCase = (text: string) => text.toUpperCase();
const tidyList = (text: string) => listOf(text).join(', ');

/**
 * Only rights that begin with manage: or post: get a column.
 */
export const RIGHT_COLUMNS = ALL_PREDICATES.filter(predicate => /^(manage|post):/.test(predicate));

export const COLUMNS: Record<string, Column> = {
  username: field('username', USERNAME),
  firstName: field('firstName'),
  lastName: field('lastName'),
  screenName: field('screenName'),
  // Never read, and set by the import itself, which also tells the person.
  password: { read: () => '', write: () => undefined },
  title: field('title'),
  email: field('email', /^[^\s@]+@[^\s@]+\.[^\s@]+$/),
  phoneNumber: field('phoneNumber'),
  // A cell that is formatted as a date arrives year first.
  dateOfBirth: field('dateOfBirth', /^(0[1-9]|[12]\d|3[01])-(0[1-9]|1[0-2])-\d{4}$/, text =>
    text.replace(/^(\d{4})-(\d\d)-(\d\d)$/, '$3-$2-$1'),
  ),
  preferredLanguage: {
    read: ({ properties }) => properties.preferredLanguage ?? '',
    // An empty cell clears the language, and read turns that back into empty text.
    write: ({ properties }, text) => (properties.preferredLanguage = text || undefined),
    isValid: text => ['en-US', 'de-CH', 'fr', 'it', 'pt-BR', 'es-419'].includes(text),
  },
  country: field('country', /^[A-Z]{2}$/, upperCase),
  gender: field('gender', /^(MALE|FEMALE|OTHER)$/, upperCase),
  guestUser: flag(
    ({ role }) => role === 'ROLE_GUEST_USER',
    (person, isSet) => (person.role = isSet ? 'ROLE_GUEST_USER' : 'ROLE_USER'),
  ),
  locations: {
    read: ({ locations = [] }) => tidyList(locations.join()),
    write: (person, text) => (person.locations = listOf(text)),
    tidy: tidyList,
  },
  teamNames: {
    read: ({ userId }, company) =>
      tidyList(
        company
          .teamsOf(userId)
          .map(({ name }) => name)
          .join(),
      ),
    write: ({ userId }, text, { teams }) => {
      const names = listOf(text);
      // The cell is the complete list: the person joins the teams named and leaves all others, so
      // an empty text removes them everywhere.
      teams.forEach(({ name, memberIds }) => memberIds[names.includes(name) ? 'add' : 'delete'](userId));
    },
    // Names must match exactly, including case; write would pass over an unknown one without a
    // word.
    isValid: (text, { teams }) =>
      listOf(text).every(wanted => [...teams.values()].some(({ name }) => name === wanted)),
    tidy: tidyList,
  },
  ...Object.fromEntries(RIGHT_COLUMNS.map(predicate => [predicate, right(predicate)])),
};
