/*
 * Turns the server's records of people and teams into the shapes that clients receive. `summary`
 * and `teamSummary` give the short forms, `card` and `teamProfile` the fuller ones, and `profile`
 * joins a person's card with their teams. Absence and approaching expiry are not stored but worked
 * out on each call.
 */
import type { TeamProfileDTO } from '../../src/app/api/model/team-profile-dto';
import type { TeamSummaryDTO } from '../../src/app/api/model/team-summary-dto';
import type { UserProfileDTO } from '../../src/app/api/model/user-profile-dto';
import type { UserSummaryDTO } from '../../src/app/api/model/user-summary-dto';
import { timeAgo, type Company, type Person, type Team } from './company';

/** A person as cards, lists and authors show them, without what only the server knows. */
export function card(person: Person): UserProfileDTO {
  // Everything not named here goes out, so a new field of `Person` that only the server should
  // know must be added to this list.
  const { predicates: _1, isAdmin: _2, hasInitialPassword: _3, hasAcceptedTerms: _4, ...shown } = person;
  return { ...shown, isOutOfOffice: isAway(person) };
}

/** The card with the person's teams. */
export function profile(company: Company, person: Person): UserProfileDTO & { username: string } {
  const own = company.teamsOf(person.userId);
  return {
    ...card(person),
    username: person.username,
    enterpriseId: company.enterprise.enterpriseId,
    teams: own.map(team => teamProfile(company, team)),
    teamIds: own.map(({ teamId }) => teamId),
  };
}

export function summary(person: Person): UserSummaryDTO {
  const { userId: id, screenName: name, avatar, title, role } = person;
  return { id, name, avatar, title, role, isOutOfOffice: isAway(person) };
}

export function teamSummary({ teamId: id, name, logo }: Team): TeamSummaryDTO {
  return { id, name, logo };
}

export function teamProfile(company: Company, team: Team): TeamProfileDTO {
  // A parent that has been deleted is no longer found, and then all parent fields stay undefined,
  // the id included.
  const parent = team.parentTeamId === undefined ? undefined : company.teams.get(team.parentTeamId);
  const { teamId, name, description, logo, expiryDate, external } = team;
  // Negative hours look ahead: `timeAgo(-720)` is 30 days from now. ISO dates compare correctly as
  // text; a date already past also counts as soon.
  return {
    teamId,
    name,
    description,
    logo,
    expiryDate,
    expiresSoon: !!expiryDate && expiryDate < timeAgo(-30 * 24),
    external,
    parentTeamId: parent?.teamId,
    parentTeamName: parent?.name,
    parentTeamLogo: parent?.logo,
  };
}

/** Both days belong to the absence. */
function isAway({ outOfOfficeStart, outOfOfficeEnd }: Person): boolean {
  // The day is taken in UTC. Cutting to ten characters makes the last day count in full: an end of
  // `2024-05-03T08:00` still holds that evening. Without an end, today stands in for it, so the
  // absence stays open.
  const today = new Date().toISOString().slice(0, 10);
  return (
    !!outOfOfficeStart &&
    outOfOfficeStart.slice(0, 10) <= today &&
    today <= (outOfOfficeEnd ?? today).slice(0, 10)
  );
}
