/*
 * Serves team requests from the company's map of teams: search, hierarchy, profiles, membership,
 * moves and deletion. Reads find Team records and turn them into DTOs through page, node or
 * details. Changes first require manage:teams, then edit the stored Team in place and write an
 * audit entry, send live messages to the people concerned, or both. Teams point only upwards
 * through parentTeamId, so children are found by scanning the whole map, and the parent links must
 * never form a cycle.
 */
import type { TeamBatchDeleteDTO } from '../../../src/app/api/model/team-batch-delete-dto';
import type { TeamBatchUpdateDTO } from '../../../src/app/api/model/team-batch-update-dto';
import type { TeamDetailedProfileDTO } from '../../../src/app/api/model/team-detailed-profile-dto';
import type { TeamHierarchyNode } from '../../../src/app/api/model/team-hierarchy-node';
import { teamsOperations } from '../../../src/app/api/teams/teams.operations';
import { answer, type Area } from '../../core/area';
import type { Call } from '../../core/call';
import type { Company, Team } from '../../core/company';
import { summary, teamProfile } from '../../core/profiles';
import { matches } from '../../core/query';
import { refuse } from '../../core/refusal';
import { audit } from '../audit/trail';
import { record } from '../media';
import { offeredTeams } from '../reports/audience';
import { sharedContent } from './shared-content';

export const teams: Area = {
  routes: [
    ...sharedContent,
    ...answer(teamsOperations, {
      getListTeamsSearchSimpleUsingGET: call => page(call, search(call)),
      getPossibleParentsUsingGET: call => {
        // A team's own tree can't hold its parent, because that would close a cycle. No team in a
        // cycle counts as a top one, so the whole ring would drop out of the hierarchy. The
        // comparison is by object identity and needs the stored Team objects, not copies.
        const own = call.company.teamTree(call.id('teamId'));
        return page(
          call,
          search(call).filter(team => !own.includes(team)),
        );
      },
      getChildTeamsUsingGET: call => {
        const teamId = call.id('teamId');
        return page(
          call,
          [...call.company.teams.values()].filter(({ parentTeamId }) => parentTeamId === teamId),
        );
      },
      getTeamHierarchyUsingGET: ({ company }) =>
        [...company.teams.values()].filter(isTop(company)).map(team => node(company, team)),
      getTeamMembersUsingGET: ({ company, id, query }) => {
        const team = company.team(id('teamId'));
        // With the flag, the people come from the audience of the team; without it, from its own
        // member set alone.
        const members = query.flag('includeChildMembers') ? company.audience([team.teamId]) : team.memberIds;
        const people = [...members].map(userId => company.person(userId));
        // Sorting comes before paging, so the order runs across pages. The array is a fresh one,
        // and the member set keeps its order.
        people.sort((a, b) => a.screenName.localeCompare(b.screenName));
        return query.page(people).map(summary);
      },
      getTeamPrivateProfileUsingGET: ({ company, id }) => details(company, company.team(id('teamId'))),
      getTeamPublicProfileUsingGET: ({ company, id, query }) => {
        // Members are taken out of the full profile and put back only on request; spreading false
        // adds nothing.
        const { members, ...shown } = details(company, company.team(id('teamId')));
        return { ...shown, ...(query.flag('includeMembers') && { members }) };
      },

      createTeamPrivateProfileUsingPOST: call => {
        call.needs('manage:teams');
        const { company } = call;
        const sent = call.body<TeamDetailedProfileDTO>();
        const teamId = company.newId();
        // fieldsOf may refuse the request while this object is still being built. The team enters
        // the map afterwards, so a refused name or parent leaves no half-made team behind.
        const team: Team = {
          teamId,
          description: '',
          memberIds: new Set(),
          ...fieldsOf(call),
        };
        company.teams.set(teamId, team);
        addMembers(company, team, sent.members?.map(({ id }) => id) ?? []);
        auditTeam(call, 'CREATED', team);
        return details(company, team);
      },
      updateTeamPrivateProfileUsingPOST: call => {
        const team = administered(call);
        const { name, members } = call.body<TeamDetailedProfileDTO>();
        // A record that holds only members leaves the profile as it is.
        if (name !== undefined || !members) {
          // The record is edited in place, so the map and other holders of this object see the
          // change. A body with neither name nor members also gets here and is refused for its
          // missing name.
          Object.assign(team, fieldsOf(call, team));
        }
        // This runs after the fields are assigned, so the messages carry the new team name.
        // Members are only added here; people absent from the list stay in the team.
        addMembers(call.company, team, members?.map(({ id }) => id) ?? []);
        auditTeam(call, 'UPDATED', team);
        return details(call.company, team);
      },
      deleteTeamPrivateProfileUsingPOST: call => remove(call, administered(call)),
      batchDeleteTeamPrivateProfileUsingPOST: call => {
        call.needs('manage:teams');
        const { teamIds = [] } = call.body<TeamBatchDeleteDTO>();
        // The ids are looked up in full before the first removal, so a lookup that throws leaves
        // the teams untouched.
        teamIds.map(id => call.company.team(id)).forEach(team => remove(call, team));
      },
      batchUpdateParentTeamsUsingPOST: call => {
        call.needs('manage:teams');
        const { company } = call;
        const { teamIds = [], parentTeamId } = call.body<TeamBatchUpdateDTO>();
        // An undefined parent is allowed and moves the teams to the top; an id that is not in the
        // map is refused before any team moves.
        if (parentTeamId !== undefined && !company.teams.has(parentTeamId)) {
          refuse(404);
        }
        // Teams are moved one after the other and get a result each, so one failure doesn't undo
        // the others. A later team is checked against the tree as the earlier moves left it.
        return teamIds.map(teamId => {
          const team = company.team(teamId);
          // This also has to catch the team itself, which the first error code below relies on.
          const isBelow = company.teamTree(teamId).some(one => one.teamId === parentTeamId);
          if (!isBelow) {
            team.parentTeamId = parentTeamId;
            auditTeam(call, 'UPDATED', team);
            return { teamName: team.name, status: 'SUCCESSFUL' };
          }
          const errorCode =
            teamId === parentTeamId
              ? 'CAN_NOT_SET_CURRENT_TEAM_AS_PARENT_TEAM'
              : 'CAN_NOT_SET_CHILD_TEAM_AS_PARENT_TEAM';
          return { teamName: team.name, status: 'FAILED', errorCode };
        });
      },
      addMembersUsingPOST: call =>
        addMembers(call.company, administered(call), call.body<{ userIds: number[] }>().userIds ?? []),
      removeMembersUsingPOST: call => {
        // memberIds is the stored set itself, so deleting from it changes the team.
        const { teamId, name, memberIds } = administered(call);
        for (const userId of call.body<{ userIds: number[] }>().userIds ?? []) {
          memberIds.delete(userId);
          call.company.live.send(userId, {
            messageType: 'USER_REMOVED_FROM_TEAM',
            teamId,
            teamName: name,
            userId,
          });
        }
      },
    }),
  ],
  control: {
    /** Adds so many teams, each with up to eight below it. */
    teams: (company, { count }: { count: number }) => {
      // The ids are made first so that a team can point to its parent by position. Indexes 0 to 7
      // give position -1, hence undefined and a top team; 8 to 15 give 0, the first team; 16 to 23
      // give 1, the second.
      const ids = Array.from({ length: count }, () => company.newId());
      ids.forEach((teamId, index) =>
        company.teams.set(teamId, {
          teamId,
          name: `Project team ${index + 1}`,
          description: '',
          parentTeamId: ids[Math.floor(index / 8) - 1],
          memberIds: new Set(),
          isReportOpenToAdmin: false,
        }),
      );
    },
  },
};

/**
 * Paging comes before the conversion, so profiles are built just for the teams on the page.
 */
const page = ({ company, query }: Call, found: Team[]) =>
  query.page(found).map(team => teamProfile(company, team));

function search(call: Call): Team[] {
  const { company, me, query } = call;
  // Guests are held to their own teams whatever the query says.
  const isOwnOnly = query.flag('onlyMyTeams') || me.role === 'ROLE_GUEST_USER';
  // The teams above one's own reach one too, when they are asked for.
  const isReached = ({ teamId, memberIds }: Team) =>
    query.text('hierarchyDirection') === 'PARENTS'
      ? company.reaches(me.userId, [teamId])
      : memberIds.has(me.userId);
  const parentOf = ({ parentTeamId }: Team) => (parentTeamId ? company.team(parentTeamId).name : '');
  const columns: Record<string, (team: Team) => string> = {
    parentTeam: parentOf,
    MANAGED: ({ external }) => (external ? 'auto' : 'manual'),
  };
  // An unknown or empty sort field falls back to the team name.
  const column = columns[query.text('sortField')] ?? (({ name }: Team) => name);
  const direction = query.text('order').toLowerCase() === 'desc' ? -1 : 1;
  return offeredTeams(call, query.flag('onlyReports'))
    .filter(team => matches(query.text('filterTeamName'), team.name))
    .filter(team => matches(query.text('filterParentTeam'), parentOf(team)))
    .filter(team => !isOwnOnly || isReached(team))
    .sort((a, b) => direction * column(a).localeCompare(column(b)));
}

/**
 * A team whose parent is no longer in the map counts as a top team too, or the hierarchy would
 * lose it and everything below it.
 */
const isTop = (company: Company) => (team: Team) =>
  team.parentTeamId === undefined || !company.teams.has(team.parentTeamId);

/**
 * Calls itself for the children and scans the whole map at each node. It ends because parent links
 * form no cycle.
 */
function node(company: Company, team: Team): TeamHierarchyNode {
  const children = [...company.teams.values()].filter(({ parentTeamId }) => parentTeamId === team.teamId);
  return { teamProfile: teamProfile(company, team), childTeams: children.map(child => node(company, child)) };
}

function details(company: Company, team: Team): TeamDetailedProfileDTO {
  const { teamId, name, description, logo, parentTeamId, adminId, expiryDate } = team;
  // Reads the map directly, so a parent that is gone leaves parentTeam undefined.
  const parent = parentTeamId === undefined ? undefined : company.teams.get(parentTeamId);
  return {
    teamId,
    name,
    description,
    logo,
    expiryDate,
    parentTeam: parent && { teamId: parent.teamId, name: parent.name },
    teamAdmin: adminId === undefined ? undefined : summary(company.person(adminId)),
    teamAdminReportAccess: team.isReportOpenToAdmin,
    members: [...team.memberIds].map(userId => summary(company.person(userId))),
  };
}

const auditTeam = (
  call: Call,
  action: 'CREATED' | 'UPDATED' | 'DELETED',
  { name, teamId, parentTeamId }: Team,
) => audit(call, action, 'TEAM', name, { teamId, parentTeamId });

function administered(call: Call): Team {
  call.needs('manage:teams');
  return call.company.team(call.id('teamId'));
}

/**
 * Checks the sent profile and turns it into Team fields. On an update, own is the team being
 * edited: it is left out of the name check, so saving "Sales" as "sales" passes, while another
 * team of that name in any case is refused.
 */
function fieldsOf(call: Call, own?: Team): Pick<Team, 'name' | 'isReportOpenToAdmin'> & Partial<Team> {
  const { company } = call;
  const sent = call.body<TeamDetailedProfileDTO>();
  const name = sent.name?.trim() || refuse(400);
  const isTaken = [...company.teams.values()].some(
    team => team !== own && team.name.toLowerCase() === name.toLowerCase(),
  );
  if (isTaken) {
    refuse(400, { errorCode: 'TEAM_NAME_ALREADY_EXISTS' });
  }
  const parentTeamId = sent.parentTeam?.teamId;
  const parent = parentTeamId === undefined ? undefined : company.team(parentTeamId);
  // Same cycle rule as for possible parents; a new team has nothing below it and needs no check.
  if (own && parent && company.teamTree(own.teamId).includes(parent)) {
    refuse(400);
  }
  // These fields replace the old ones instead of merging: Object.assign copies undefined as well,
  // so an update without logo, parent or admin clears them, and a missing description becomes
  // empty.
  return {
    name,
    description: sent.description ?? '',
    logo: sent.logo && record(company, sent.logo.mediaUUID),
    parentTeamId,
    adminId: sent.teamAdmin?.id,
    isReportOpenToAdmin: !!sent.teamAdminReportAccess,
  };
}

function addMembers(company: Company, { teamId, name, memberIds }: Team, userIds: number[]): void {
  // People who are already members are skipped and get no second message.
  for (const userId of userIds.filter(id => !memberIds.has(id))) {
    memberIds.add(company.person(userId).userId);
    company.live.send(userId, { messageType: 'USER_ADDED_TO_TEAM', teamId, teamName: name, userId });
  }
}

/** The teams below it move up. */
function remove(call: Call, team: Team): void {
  const { company } = call;
  // The audit entry is written while the team is still in the map.
  auditTeam(call, 'DELETED', team);
  company.deleteTeam(team);
  for (const child of company.teams.values()) {
    if (child.parentTeamId === team.teamId) {
      // With A above B above C, removing B puts C under A. Removing a top team passes on
      // undefined, so its children become top teams.
      child.parentTeamId = team.parentTeamId;
    }
  }
  for (const userId of team.memberIds) {
    company.live.send(userId, {
      messageType: 'TEAM_DELETED',
      teamId: team.teamId,
      teamName: team.name,
      userId,
    });
  }
}
