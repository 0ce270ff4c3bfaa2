import { can, type Call } from '../../core/call';
import type { Company, Person, Team } from '../../core/company';
import { refuse } from '../../core/refusal';

/** With fewer people than this, a team's figures would tell about each of them. */
const SMALLEST_TEAM = 5;

const isLarge = (company: Company, { teamId }: Team) => company.audience([teamId]).size >= SMALLEST_TEAM;

/** The teams that somebody leads and may report on, with all teams below them. */
function ledTeams(company: Company, { userId }: Person): Team[] {
  const led = [...company.teams.values()].filter(team => team.adminId === userId && team.isReportOpenToAdmin);
  return [...new Set(led.flatMap(({ teamId }) => company.teamTree(teamId)))];
}

/** Refuses whoever reads no reports, and tells whether the caller reads only those of their own teams. */
export function isTeamManager(call: Call): boolean {
  call.needs('manage:reports', 'manage:reports_teams');
  return !can(call.me, 'manage:reports');
}

/** The teams that a search offers: the company's or the caller's own, without small ones if so asked. */
export function offeredTeams(
  { company, me, query }: Call,
  isOwnOnly: boolean,
  isLargeOnly = query.flag('excludeSmallTeams'),
): Team[] {
  const teams = isOwnOnly ? ledTeams(company, me) : [...company.teams.values()];
  return isLargeOnly ? teams.filter(team => isLarge(company, team)) : teams;
}

/**
 * The active people whom a report is about: everybody, or the query's `teamId` (with the teams below) or
 * `userId`. For a team manager everybody is their teams, whatever the client sends, and other teams and
 * people are refused; so are small teams in a company with restricted reporting.
 */
export function reportedPeople(
  call: Call,
  teamId = call.query.number('teamId'),
  userId = call.query.number('userId'),
): Set<number> {
  const { company, me } = call;
  const ownTeams = isTeamManager(call) ? ledTeams(company, me).map(team => team.teamId) : undefined;
  const everybody = ownTeams?.length === 0 ? new Set<number>() : company.audience(ownTeams ?? []);
  if (userId !== undefined) {
    return ownTeams && !everybody.has(userId) ? refuse(403) : new Set([company.person(userId).userId]);
  }
  if (teamId === undefined) {
    return everybody;
  }
  const team = company.team(teamId);
  const isTooSmall = company.enterprise.restrictedReporting && !isLarge(company, team);
  return isTooSmall || (ownTeams && !ownTeams.includes(teamId)) ? refuse(403) : company.audience([teamId]);
}
