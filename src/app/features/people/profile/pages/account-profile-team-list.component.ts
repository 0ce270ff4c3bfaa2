/*
 * Lists the teams that the route has resolved, one card for each, or an empty view if there are
 * none. It sends no request of its own.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { routeData } from '@app/shared/layout/route-data';
import { TranslatePipe } from '@ngx-translate/core';
import { TeamProfileCardComponent } from '../ui/team-profile-card.component';

/** The teams of the person whose profile is open. */
@Component({
  selector: 'trelva-account-profile-team-list',
  imports: [EmptyViewComponent, TeamProfileCardComponent, TranslatePipe],
  template: `
    <header class="page-header">
      <h1 class="title-in-bar">{{ 'teams' | translate }}</h1>
    </header>
    <div class="cards">
      @for (team of teams(); track team.teamId) {
        <trelva-team-profile-card [team]="team" />
      } @empty {
        <trelva-empty-view icon="illus-folder-group--xlg.svg" caption="no_assign_teams" />
      }
    </div>
  `,
  styles: `
    .cards {
      display: grid;
      gap: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountProfileTeamListComponent {
  /**
   * The key has to match the `teams` entry in the route's `resolve`. Cards are tracked by
   * `teamId`, so a team that stays in a new list keeps its card.
   */
  protected readonly teams = routeData<TeamProfileDTO[]>('teams');
}
