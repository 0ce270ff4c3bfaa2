import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { objectAddress } from '@app/core/util/object-address';
import { Rest } from './rest.service';

@Injectable({ providedIn: 'root' })
export class TeamsService {
  private readonly rest = inject(Rest);
  private readonly router = inject(Router);

  readonly getTeamPublicProfile = this.rest.getTeamPublicProfile;

  /** The teams come with the filter that found them, so that a caller can drop a late answer. */
  async listTeams(...search: Parameters<Rest['listTeams']>) {
    const [, query] = search;
    return { query, teams: await this.rest.listTeams(...search) };
  }

  goToProfile(teamId: number): Promise<boolean> {
    return this.router.navigateByUrl(objectAddress('team', teamId), { replaceUrl: true });
  }
}
