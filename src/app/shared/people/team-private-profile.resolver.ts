import { inject } from '@angular/core';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { resolveRecord } from '@app/shared/layout/resolve-record';

/** Loads the team of the route's `teamId`. */
export const TeamPrivateProfileResolver = resolveRecord(({ params }) =>
  inject(TeamsApiService).getTeamPrivateProfileUsingGET(parseInt(params['teamId'], 10)),
);
