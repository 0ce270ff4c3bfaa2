/*
 * Lists the open team's direct subteams as cards, fetched page by page. As with the members, the
 * list follows the team's id in the route, and the component at its end works on the same list.
 * Each card gets a team and no person, so it has no chat button.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { TeamProfileCardComponent } from '../../profile/ui/team-profile-card.component';
import { listOfOpenTeam } from '../open-team';

/** The teams right below the open one. */
@Component({
  selector: 'trelva-team-subteams',
  imports: [EmptyViewComponent, PagedListEndComponent, TeamProfileCardComponent],
  template: `
    @for (team of teams.items(); track team.teamId) {
      <trelva-team-profile-card [team]="team" />
    }
    @if (teams.isEmpty()) {
      <trelva-empty-view icon="illus-folder-group--xlg.svg" paddingY="none" caption="team_without_subteams" />
    }
    <trelva-paged-list-end [list]="teams" />
  `,
  styleUrl: './team-cards.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamSubteamsComponent {
  private readonly teamsApi = inject(TeamsApiService);

  /**
   * Created during construction, because listOfOpenTeam injects the route. Teams are identified by
   * teamId, which the template tracks as well.
   */
  protected readonly teams = listOfOpenTeam(
    (teamId, page, pageSize) => this.teamsApi.getChildTeamsUsingGET(teamId, page, pageSize),
    team => team.teamId,
  );
}
