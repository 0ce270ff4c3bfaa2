import { GET, POST, paging } from '../core/operation';
import { TeamBatchDeleteDTO } from '../model/team-batch-delete-dto';
import { TeamBatchUpdateDTO } from '../model/team-batch-update-dto';
import { TeamBatchUpdateResultDTO } from '../model/team-batch-update-result-dto';
import { TeamDetailedProfileDTO } from '../model/team-detailed-profile-dto';
import { TeamHierarchyNode } from '../model/team-hierarchy-node';
import { TeamProfileDTO } from '../model/team-profile-dto';
import { UserSummaryDTO } from '../model/user-summary-dto';

const team = (teamId: number) => ({ path: { teamId } });
const members = (teamMemberList: { userIds: number[] }) => ({ body: { teamMemberList } });
const profile = (teamDetailedProfileDTO: TeamDetailedProfileDTO) => ({ body: { teamDetailedProfileDTO } });
const childMembers = (includeChildMembers?: boolean) => ({ query: { includeChildMembers } });
const search = (
  filterTeamName?: string,
  filterParentTeam?: string,
  sortField?: string,
  order?: string,
  onlyMyTeams?: boolean,
  excludeSmallTeams?: boolean,
  onlyReports?: boolean,
  hierarchyDirection?: string,
) => ({
  query: {
    filterTeamName,
    filterParentTeam,
    sortField,
    order,
    onlyMyTeams,
    excludeSmallTeams,
    onlyReports,
    hierarchyDirection,
  },
});

export const teamsOperations = {
  addMembersUsingPOST: POST()('/rest/teams/{teamId}/add', team, members),
  batchDeleteTeamPrivateProfileUsingPOST: POST()(
    '/rest/teams/batch/delete',
    (teamBatchDeleteDTO: TeamBatchDeleteDTO) => ({ body: { teamBatchDeleteDTO } }),
  ),
  batchUpdateParentTeamsUsingPOST: POST<TeamBatchUpdateResultDTO[]>()(
    '/rest/teams/batch/parent',
    (teamBatchUpdateDTO: TeamBatchUpdateDTO) => ({ body: { teamBatchUpdateDTO } }),
  ),
  createTeamPrivateProfileUsingPOST: POST<TeamDetailedProfileDTO>()('/rest/teams/create', profile),
  deleteTeamPrivateProfileUsingPOST: POST()('/rest/teams/{teamId}/delete', team),
  getChildTeamsUsingGET: GET<TeamProfileDTO[]>()(
    '/rest/teams/{teamId}/childTeams',
    team,
    paging,
    childMembers,
  ),
  getListTeamsSearchSimpleUsingGET: GET<TeamProfileDTO[]>()('/rest/teams/search/simple', search, paging),
  getPossibleParentsUsingGET: GET<TeamProfileDTO[]>()(
    '/rest/teams/{teamId}/possibleParents',
    team,
    search,
    paging,
  ),
  getTeamHierarchyUsingGET: GET<TeamHierarchyNode[]>()('/rest/teams/hierarchy'),
  getTeamMembersUsingGET: GET<UserSummaryDTO[]>()('/rest/teams/{teamId}/members', team, paging, childMembers),
  getTeamPrivateProfileUsingGET: GET<TeamDetailedProfileDTO>()(
    '/rest/teams/{teamId}/profile/view/private',
    team,
  ),
  getTeamPublicProfileUsingGET: GET<TeamDetailedProfileDTO>()(
    '/rest/teams/{teamId}/profile/view/public',
    team,
    (includeMembers?: boolean) => ({ query: { includeMembers } }),
  ),
  removeMembersUsingPOST: POST()('/rest/teams/{teamId}/remove', team, members),
  updateTeamPrivateProfileUsingPOST: POST<TeamDetailedProfileDTO>()(
    '/rest/teams/{teamId}/update',
    team,
    profile,
  ),
};
