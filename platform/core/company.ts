import { Faults } from './faults';
import { Live } from './live';
import { Refusal } from './refusal';
import { SignIns } from './sign-ins';

export type Role = 'ROLE_USER' | 'ROLE_GUEST_USER' | 'ROLE_ADMIN';
export type AccountStatus = 'ACTIVE' | 'SUSPENDED' | 'BOT' | 'DELETED';

export interface Person {
  userId: number;
  username: string;
  firstName: string;
  lastName: string;
  screenName: string;
  email: string;
  title: string;
  role: Role;
  accountStatus: AccountStatus;
  /** What an administrator allowed this person: "manage:users", "post:news" … */
  predicates: string[];
  properties: { preferredLanguage?: string; emailReminders?: boolean };
  hasInitialPassword: boolean;
  hasAcceptedTerms: boolean;
  phoneNumber?: string;
  [detail: string]: unknown;
}

export interface Team {
  teamId: number;
  name: string;
  description: string;
  parentTeamId?: number;
  memberIds: Set<number>;
  /** Members who lead the team. */
  managerIds: Set<number>;
}

/** What a company starts with. */
export interface CompanySeed {
  /** Everybody's password at first. */
  password: string;
  /** Whom to sign in as to see what: user name and role in a word or two. */
  accounts: Record<string, string>;
  enterprise: Enterprise;
  people: Person[];
  teams: Team[];
}

export interface Enterprise {
  enterpriseId: number;
  name: string;
  aliasName: string;
  website: string;
  baseColour: string;
  automaticLogin: boolean;
  useSessionStorage: boolean;
  [setting: string]: unknown;
}

/** One company on its own server, as far as anybody can tell: people, sessions, sockets and faults. */
export class Company {
  readonly enterprise: Enterprise;
  readonly people: Map<number, Person>;
  readonly teams: Map<number, Team>;
  readonly signIns = new SignIns();
  readonly live = new Live();
  readonly faults = new Faults();
  /** Kept apart from the people, so that no answer can carry them. */
  readonly passwords = new Map<number, string>();
  private lastId = 100_000;

  constructor(
    readonly id: string,
    /** The address at which browsers reach this company. */
    readonly origin: string,
    readonly seed: CompanySeed,
  ) {
    this.enterprise = { ...seed.enterprise, companyId: id };
    this.people = new Map(seed.people.map(person => [person.userId, person]));
    this.teams = new Map(seed.teams.map(team => [team.teamId, team]));
    seed.people.forEach(({ userId }) => this.passwords.set(userId, seed.password));
  }

  newId(): number {
    return ++this.lastId;
  }

  person(userId: number): Person {
    return this.people.get(userId) ?? missing();
  }

  team(teamId: number): Team {
    return this.teams.get(teamId) ?? missing();
  }

  /** Finds a person by user name or e-mail address, whatever the case. */
  personNamed(name: string): Person | undefined {
    const wanted = name.trim().toLowerCase();
    return [...this.people.values()].find(
      person =>
        person.accountStatus !== 'DELETED' &&
        (person.username.toLowerCase() === wanted || person.email.toLowerCase() === wanted),
    );
  }

  teamsOf(userId: number): Team[] {
    return [...this.teams.values()].filter(team => team.memberIds.has(userId));
  }
}

function missing(): never {
  throw new Refusal(404);
}

/** What an area keeps for each company, made when it is first needed. */
export function stateOf<State>(create: (company: Company) => State): (company: Company) => State {
  const states = new WeakMap<Company, State>();
  return company => {
    const state = states.get(company) ?? create(company);
    states.set(company, state);
    return state;
  };
}
