/*
 * Fetches the teams and puts the current company above them as one more node, so a tree has a
 * single root.
 */
import { Injectable, inject } from '@angular/core';
import { TeamHierarchyNode } from '@app/api/model/team-hierarchy-node';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { selectCurrentEnterprise } from '@app/core/store';
import { Store } from '@ngrx/store';
import { Observable, map } from 'rxjs';

/** All teams, with the company as their root. */
@Injectable({ providedIn: 'root' })
export class TeamHierarchyService {
  private readonly teamsApi = inject(TeamsApiService);
  private readonly enterprise = inject(Store).selectSignal(selectCurrentEnterprise);

  load(): Observable<TeamHierarchyNode> {
    // The root borrows enterpriseId as its teamId, or 0 if there is none. It may equal a real
    // team's id.
    const { enterpriseId = 0, name, logo } = this.enterprise();
    return this.teamsApi
      .getTeamHierarchyUsingGET()
      .pipe(map(childTeams => ({ teamProfile: { teamId: enterpriseId, name, logo }, childTeams })));
  }
}
