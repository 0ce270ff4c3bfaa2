import { inject } from '@angular/core';
import { TeamDetailedProfileDTO } from '@app/api/model/team-detailed-profile-dto';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { Observable, map } from 'rxjs';

export type ParentTeam = NonNullable<TeamDetailedProfileDTO['parentTeam']>;

/** The search for a team's parent. It leaves out the team itself; those below it the server refuses. */
export function searchParentsOf(teamId: number | undefined): (text: string) => Observable<ParentTeam[]> {
  const teamsApi = inject(TeamsApiService);
  return filterTeamName =>
    teamsApi.named
      .getListTeamsSearchSimpleUsingGET({ filterTeamName, page: 0, pageSize: APP_CONSTANTS.pageSize })
      .pipe(map(teams => teams.filter(team => team.teamId !== teamId)));
}
