import { inject } from '@angular/core';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';

/** Loads the team of the route's `teamId`. */
export const TeamPrivateProfileResolver = resolveRecord(route =>
  inject(TeamsApiService).getTeamPrivateProfileUsingGET(routeId(route, 'teamId')),
);
