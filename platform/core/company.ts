import type { EnterpriseDTO } from '../../src/app/api/model/enterprise-dto';
import type { MediaDTO } from '../../src/app/api/model/media-dto';
import type { AccountStatus, Role, UserProfileDTO } from '../../src/app/api/model/user-profile-dto';
import type { CompanySeed, SeedName } from '../seed/types';
import { Faults } from './faults';
import { Live } from './live';
import type { Delivery } from './outbox';
import { refuse } from './refusal';
import { SignIns } from './sign-ins';
import { DAY } from './time';

const LONGEST_TIMER = 20 * DAY;

/** Somebody with an account, with what only the server knows about them. */
export interface Person extends UserProfileDTO {
  username: string;
  firstName: string;
  lastName: string;
  email: string;
  title: string;
  role: Role;
  accountStatus: AccountStatus;
  properties: { preferredLanguage?: string; emailReminders?: boolean };
  /** What an administrator allowed this person: "manage:users", "post:news" … */
  predicates: string[];
  isAdmin?: boolean;
  hasInitialPassword: boolean;
  hasAcceptedTerms: boolean;
}

export interface Team {
  teamId: number;
  name: string;
  description: string;
  logo?: MediaDTO;
  parentTeamId?: number;
  memberIds: Set<number>;
  /** Who leads the team. */
  adminId?: number;
  isReportOpenToAdmin: boolean;
  expiryDate?: string;
  /** Kept by the company's directory. */
  external?: boolean;
}

/** One company on its own server, as far as anybody can tell: people, sessions, sockets and faults. */
export class Company {
  readonly enterprise: EnterpriseDTO;
  readonly people: Map<number, Person>;
  readonly teams: Map<number, Team>;
  readonly signIns = new SignIns();
  readonly live = new Live();
  readonly faults = new Faults();
  /** Kept apart from the people, so that no answer can carry them. */
  readonly passwords = new Map<number, string>();
  readonly outbox: Delivery[] = [];
  /** By the names that they began with: an area's seed may be read after they were renamed or deleted. */
  private readonly seededPeople: Map<string, Person>;
  private readonly seededTeams: Map<string, Team>;
  private readonly deletedTeams = new Map<number, Team>();
  private lastId = 100_000;

  constructor(
    readonly id: string,
    readonly seed: CompanySeed,
    readonly port: number,
    /** Where this company's people open the client. */
    frontendUrl: string,
  ) {
    this.enterprise = { ...seed.enterprise, frontendUrl };
    this.people = new Map(seed.people.map(person => [person.userId, person]));
    this.teams = new Map(seed.teams.map(team => [team.teamId, team]));
    this.seededPeople = new Map(seed.people.map(person => [person.screenName, person]));
    this.seededTeams = new Map(seed.teams.map(team => [team.name, team]));
    seed.people.forEach(({ userId }) => this.passwords.set(userId, seed.password));
  }

  /** The address at which browsers reach this company. */
  get origin(): string {
    return `http://${this.id}.localhost:${this.port}`;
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

  deleteTeam(team: Team): void {
    this.teams.delete(team.teamId);
    this.deletedTeams.set(team.teamId, team);
  }

  /** What was sent to a team goes on naming it: without any name, it would seem to be for everybody. */
  teamsNamed(teamIds: number[]): Team[] {
    return teamIds.flatMap(id => this.teams.get(id) ?? this.deletedTeams.get(id) ?? []);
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

  personCalled(name: string): Person {
    return this.seededPeople.get(name) ?? missing();
  }

  teamCalled(teamName: string): Team {
    return this.seededTeams.get(teamName) ?? missing();
  }

  teamsOf(userId: number): Team[] {
    return [...this.teams.values()].filter(team => team.memberIds.has(userId));
  }

  /** The team and all teams below it; nothing for one that was deleted. */
  teamTree(teamId: number): Team[] {
    const team = this.teams.get(teamId);
    const children = [...this.teams.values()].filter(({ parentTeamId }) => parentTeamId === teamId);
    return team ? [team, ...children.flatMap(child => this.teamTree(child.teamId))] : [];
  }

  /** Everybody who is reached through these teams and people; without any, the whole company. */
  audience(teamIds: number[], userIds: number[] = []): Set<number> {
    const isActive = (userId: number) => this.people.get(userId)?.accountStatus === 'ACTIVE';
    const members = teamIds.flatMap(id => this.teamTree(id)).flatMap(team => [...team.memberIds]);
    const all = teamIds.length || userIds.length ? [...members, ...userIds] : [...this.people.keys()];
    return new Set(all.filter(isActive));
  }

  /** Whether one person is in such an audience. */
  reaches(userId: number, teamIds: number[], userIds: number[] = []): boolean {
    const isMeant =
      (!teamIds.length && !userIds.length) ||
      userIds.includes(userId) ||
      teamIds.some(id => this.teamTree(id).some(team => team.memberIds.has(userId)));
    return isMeant && this.people.get(userId)?.accountStatus === 'ACTIVE';
  }

  /** Does something at a later time, unless the server has ended by then. */
  at(time: string, run: () => void): void {
    const wait = Date.parse(time) - Date.now();
    const timer = setTimeout(
      () => (wait > LONGEST_TIMER ? this.at(time, run) : run()),
      Math.min(Math.max(wait, 0), LONGEST_TIMER),
    );
    timer.unref();
  }
}

const missing = (): never => refuse(404);

/** The time of now or some while ago, as the server writes it. */
export function timeAgo(hours = 0): string {
  return new Date(Date.now() - (hours * DAY) / 24).toISOString();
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

/**
 * What an area starts with in each company. People, teams and files are named as their company names them.
 * Every call answers a copy, so that what one company changes stays its own.
 */
export function perCompany<Seed>(seeds: Record<SeedName, Seed>): (company: Company) => Seed {
  return company => structuredClone(seeds[company.seed.name]);
}
