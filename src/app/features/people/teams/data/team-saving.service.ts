/*
 * Works out from a team as edited and as loaded which requests are needed. Members are compared by
 * id to find who came and who went. Without a loaded id the team is created in one request that
 * carries its members; otherwise the details are updated, and the members follow only if that
 * succeeded.
 */
import { Injectable, inject } from '@angular/core';
import { TeamDetailedProfileDTO } from '@app/api/model/team-detailed-profile-dto';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { Observable, lastValueFrom, switchMap } from 'rxjs';

/** Saves a team. An existing one gets its details first, and then the changes of its members. */
@Injectable({ providedIn: 'root' })
export class TeamSavingService {
  private readonly teamsApi = inject(TeamsApiService);

  save(
    { members = [], ...details }: TeamDetailedProfileDTO,
    loaded?: TeamDetailedProfileDTO,
  ): Observable<unknown> {
    const before = (loaded?.members ?? []).map(({ id }) => id);
    const after = members.map(({ id }) => id);
    // With members 1 and 2 before and 2 and 3 after, 3 is added and 1 removed.
    const team = {
      ...details,
      addedMemberIds: missingFrom(before, after),
      removedMemberIds: missingFrom(after, before),
    };
    const teamId = loaded?.teamId;
    return teamId === undefined
      ? this.teamsApi.createTeamPrivateProfileUsingPOST({ ...team, members })
      : this.teamsApi
          .updateTeamPrivateProfileUsingPOST(teamId, { ...team, teamId })
          .pipe(switchMap(() => this.changeMembers(teamId, team.addedMemberIds, team.removedMemberIds)));
  }

  /** Both requests run to their end, also when one of them fails. */
  private changeMembers(teamId: number, added: number[], removed: number[]): Promise<unknown> {
    // An empty list puts its length, 0, into Promise.all as a plain value, and no request is sent
    // for it.
    return Promise.all([
      added.length && lastValueFrom(this.teamsApi.addMembersUsingPOST(teamId, { userIds: added })),
      removed.length && lastValueFrom(this.teamsApi.removeMembersUsingPOST(teamId, { userIds: removed })),
    ]);
  }
}

function missingFrom(known: number[], ids: number[]): number[] {
  const present = new Set(known);
  return ids.filter(id => !present.has(id));
}
