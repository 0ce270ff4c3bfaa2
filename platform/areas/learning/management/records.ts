/*
 * Turns request bodies into the parts of a stored learning record, and stored audiences back into
 * what the client shows. The readers refuse bad input and return plain values, leaving it to the
 * caller to assign them. Audiences make a round trip: `toEntries` marks inherited entries with a
 * false `canEdit`, and `readAudience` relies on that mark when the same entries are sent back.
 */
import type { LearningTargetsDTO } from '../../../../src/app/api/model/learning-targets-dto';
import type { MediaDTO } from '../../../../src/app/api/model/media-dto';
import type { Call } from '../../../core/call';
import { timeAgo, type Company } from '../../../core/company';
import { card, teamProfile } from '../../../core/profiles';
import { refuse } from '../../../core/refusal';
import { record } from '../../media';
import { managedLearning } from '../library/records';
import type { Audience, Module } from '../model';

type Entries = Pick<LearningTargetsDTO, 'teams' | 'users'>;

const TITLE_LIMIT = 90;
/**
 * Serves as a default to read from. `readAudience` builds new arrays each time, so no stored
 * audience shares these.
 */
const NOBODY: Audience = { everybody: false, teamIds: [], userIds: [] };

export const moduleOf = (call: Call): Module =>
  managedLearning(call).modules.get(call.id('moduleId')) ?? refuse(404);

export const madeBy = ({ company, me }: Call) => ({
  id: company.newId(),
  creatorId: me.userId,
  createdAt: timeAgo(),
});

export function personCard(company: Company, userId?: number) {
  const person = company.people.get(userId ?? 0);
  return person && card(person);
}

/** Cover, title and description as they were sent. */
export function readBasics({ company, body }: Call) {
  const { title = '', description, logo } = body<{ title: string; description: string; logo: MediaDTO }>();
  // The length is taken before trimming, so spaces around the title count towards the limit: 90
  // letters pass, 90 letters and a space don't.
  if (!title.trim() || title.length > TITLE_LIMIT) {
    refuse(400);
  }
  return { title: title.trim(), description, logo: logo && record(company, logo.mediaUUID) };
}

/** A code, if there is one, belongs to a single record, whatever its case. */
export function readCode(call: Call, records: Map<number, { id: number; code?: string }>, ownId?: number) {
  const code = call.body<{ code: string }>().code?.trim() || undefined;
  // Two records without a code compare as undefined with undefined and make this true, which is
  // why the return also asks for `code`. Case matters just for the comparison; the code is kept as
  // typed.
  const isTaken = [...records.values()].some(
    one => one.id !== ownId && one.code?.toLowerCase() === code?.toLowerCase(),
  );
  return code && isTaken ? refuse(409) : code;
}

/** An inherited entry is not the sender's to give; one that was its own as well stays so. */
export function readAudience(
  company: Company,
  everybody: unknown,
  sent: Partial<Entries> = {},
  before = NOBODY,
): Audience {
  // If team 7 comes back with a false `canEdit`, it stays only if `before` had it. Otherwise
  // saving an unchanged form would turn the course's team into the module's own.
  const teams =
    sent.teams?.filter(({ team, canEdit }) => canEdit || before.teamIds.includes(team.teamId)) ?? [];
  const users =
    sent.users?.filter(({ user, canEdit }) => canEdit || before.userIds.includes(user.userId)) ?? [];
  return everybody
    ? { everybody: true, teamIds: [], userIds: [] }
    : {
        everybody: false,
        teamIds: teams.map(({ team }) => company.team(team.teamId).teamId),
        userIds: users.map(({ user }) => company.person(user.userId).userId),
      };
}

export function readTargets(
  company: Company,
  targets: Partial<LearningTargetsDTO> = {},
  before?: Audience,
): Audience {
  return readAudience(company, targets.sharedWithEnterprise, targets, before);
}

/** Its own teams and users, then the inherited ones. Those that were deleted meanwhile are left out. */
export function toEntries(company: Company, own: Audience, inherited = NOBODY): Entries {
  // An id in both lists appears once, at its own place, and counts as inherited. Own [3, 5] with
  // inherited [5, 8] gives 3 as editable, then 5 and 8 as not.
  const ids = (kind: 'teamIds' | 'userIds') => [...new Set([...own[kind], ...inherited[kind]])];
  return {
    teams: ids('teamIds')
      .filter(id => company.teams.has(id))
      .map(id => ({
        team: teamProfile(company, company.team(id)),
        canEdit: !inherited.teamIds.includes(id),
      })),
    users: ids('userIds')
      .filter(id => (company.people.get(id)?.accountStatus ?? 'DELETED') !== 'DELETED')
      .map(id => ({ user: card(company.person(id)), canEdit: !inherited.userIds.includes(id) })),
  };
}

/**
 * The flag tells of the own audience alone, even where the inherited one is for everybody.
 */
export function toTargets(company: Company, own: Audience, inherited?: Audience): LearningTargetsDTO {
  return { sharedWithEnterprise: own.everybody, ...toEntries(company, own, inherited) };
}
