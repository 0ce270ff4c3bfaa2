/*
 * Builds the staff and teams of a company from short lists of what is special about each. Details
 * from `crowd` can join those written by hand, `people` turns details into full records with
 * running ids, and `teams` looks members up in that staff by name, so the staff has to exist
 * first. Random picks come from seeded generators, so equal input gives equal records.
 */
import type { Person, Team } from '../core/company';

/** The same numbers at every start, so that a test can count on what it finds. */
export function randomNumbers(seed: number): () => number {
  let state = seed;
  return () => {
    // From seed 1 the state becomes 1103527590, which gives about 0.514. The modulo keeps results
    // below 1, so that `Math.floor(random() * length)` stays inside a list.
    state = (state * 1_103_515_245 + 12_345) % 2_147_483_648;
    return state / 2_147_483_648;
  };
}

export const ALL_PREDICATES = [
  'manage:enterprise',
  'manage:teams',
  'manage:users',
  'manage:permissions',
  'manage:reports',
  'manage:reports_teams',
  'manage:alerts',
  'manage:surveys',
  'manage:own_ravlex_surveys',
  'manage:ravlex_surveys',
  'manage:news',
  'post:news_teams',
  'post:news',
  'create:streams',
  'manage:streams',
  'manage:stream_categories',
  'manage:apps',
  'manage:learning_events',
  'organize:learning_events',
];
/**
 * Each of these also stands in ALL_PREDICATES as a literal of its own, so a renamed predicate has
 * to change in both.
 */
export const TEAM_MANAGER = ['manage:reports_teams', 'manage:teams', 'post:news_teams', 'create:streams'];

export interface Workplace {
  firstId: number;
  domain: string;
  language: string;
  /** What the numbers of this company's people begin with. */
  phone: string;
  places: string[];
}

type Details = Partial<Person> & { name: string; title: string };

/**
 * NFD splits "ü" into "u" and a mark, which the pattern removes; "ß" has no such split and needs
 * its own replacement.
 */
const plain = (text: string) =>
  text.normalize('NFD').replace(/\p{M}/gu, '').replaceAll('ß', 'ss').toLowerCase();

/** Makes people from what is special about each. */
export function people(workplace: Workplace, details: Details[]): Person[] {
  return details.map(({ name, ...special }, index) => {
    const [firstName = '', ...rest] = name.split(' ');
    const lastName = rest.join(' ');
    const username = `${plain(firstName)}.${plain(lastName).replace(/\W+/g, '')}`;
    // The defaults come first and `special` last, so a detail given for a person wins. The email
    // is built from the derived username and doesn't follow an overridden one.
    return {
      userId: workplace.firstId + index,
      username,
      firstName,
      lastName,
      screenName: name,
      email: `${username}@${workplace.domain}`,
      phoneNumber: `${workplace.phone} ${100 + ((index * 37) % 900)} ${10 + ((index * 13) % 90)} ${10 + ((index * 29) % 90)}`,
      country: 'CH',
      locations: [workplace.places[index % workplace.places.length]!],
      role: 'ROLE_USER',
      accountStatus: 'ACTIVE',
      predicates: [],
      properties: { preferredLanguage: workplace.language, emailReminders: true },
      hasInitialPassword: false,
      hasAcceptedTerms: true,
      ...special,
    };
  });
}

/** Everybody else: names put together from the lists, none twice. */
export function crowd(
  size: number,
  firstNames: string,
  lastNames: string,
  titles: string,
  taken: Details[],
): Details[] {
  const random = randomNumbers(size);
  const pick = (list: string[]) => list[Math.floor(random() * list.length)]!;
  const [first, last, jobs] = [firstNames, lastNames, titles].map(list => list.split(', ')) as [
    string[],
    string[],
    string[],
  ];
  const names = new Set(taken.map(({ name }) => name));
  const added: Details[] = [];
  // Ends only when enough new names are found, so the lists must allow at least `size`
  // combinations that aren't taken.
  while (added.length < size) {
    const name = `${pick(first)} ${pick(last)}`;
    if (!names.has(name)) {
      names.add(name);
      added.push({ name, title: pick(jobs) });
    }
  }
  return added;
}

interface TeamDetails extends Pick<Team, 'expiryDate' | 'external'> {
  name: string;
  description: string;
  /** The team above it, by name. */
  under?: string;
  /** Members by name; the first leads the team. */
  members?: string[];
  /** How many of the others join it. */
  others?: number;
}

export function teams(firstId: number, staff: Person[], details: TeamDetails[]): Team[] {
  // Throws if nobody on the staff has that screen name.
  const idOf = (name: string) => staff.find(({ screenName }) => screenName === name)!.userId;
  const random = randomNumbers(firstId);
  const others = staff.filter(
    ({ role, accountStatus }) => role === 'ROLE_USER' && accountStatus === 'ACTIVE',
  );
  return details.map(({ name, description, under, members = [], others: count = 0, ...rest }, index) => {
    const named = members.map(idOf);
    // Draws may repeat or hit a named member, and the Set below merges them: a count of 5 adds at
    // most five people.
    const joined = Array.from({ length: count }, () => others[Math.floor(random() * others.length)]!.userId);
    // Ids follow from positions, so a parent may stand after its child: with firstId 100, a parent
    // at index 2 has id 102. Without `under` nothing matches and the index is -1.
    const parent = details.findIndex(team => team.name === under);
    return {
      ...rest,
      teamId: firstId + index,
      name,
      description,
      parentTeamId: parent < 0 ? undefined : firstId + parent,
      memberIds: new Set([...named, ...joined]),
      adminId: named[0] ?? joined[0],
      isReportOpenToAdmin: true,
    };
  });
}
