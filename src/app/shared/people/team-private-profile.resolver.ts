import { inject } from '@angular/core';
import { ResolveFn } from '@angular/router';
import { TeamDetailedProfileDTO } from '@app/api/model/team-detailed-profile-dto';
import { TeamsApiService } from '@app/api/teams/teams-api.service';

/** Loads the team of the route's `teamId`; when that fails, the previous page stays. */
export const TeamPrivateProfileResolver: ResolveFn<TeamDetailedProfileDTO> = route =>
  inject(TeamsApiService).getTeamPrivateProfileUsingGET(Number(route.paramMap.get('teamId')));
