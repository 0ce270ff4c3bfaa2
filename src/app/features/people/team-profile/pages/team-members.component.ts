/*
 * Lists the open team's members as cards, fetched page by page. The list takes the team's id from
 * the route and starts over when that changes. The template draws its items, and the component at
 * the end gets the same list, to go on with it or to try again.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { Store } from '@ngrx/store';
import { selectCanStartChats } from '../../profile/data/can-start-chats';
import { TeamProfileCardComponent } from '../../profile/ui/team-profile-card.component';
import { listOfOpenTeam } from '../open-team';

/** The members of the open team. */
@Component({
  selector: 'trelva-team-members',
  imports: [EmptyViewComponent, PagedListEndComponent, TeamProfileCardComponent],
  template: `
    @for (member of members.items(); track member.id) {
      <trelva-team-profile-card [user]="member" [isChatEnabled]="canStartChats()" />
    }
    @if (members.isEmpty()) {
      <trelva-empty-view icon="illus-folder-group--xlg.svg" paddingY="none" caption="team_without_members" />
    }
    <trelva-paged-list-end [list]="members" />
  `,
  styleUrl: './team-cards.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamMembersComponent {
  private readonly teamsApi = inject(TeamsApiService);

  /**
   * Decided once for the list and handed to every card, so the cards agree.
   */
  protected readonly canStartChats = inject(Store).selectSignal(selectCanStartChats);
  /**
   * Has to be created during construction, because listOfOpenTeam injects the route. Pages count
   * from 0.
   */
  protected readonly members = listOfOpenTeam(
    (teamId, page, pageSize) => this.teamsApi.getTeamMembersUsingGET(teamId, page, pageSize),
    member => member.id,
  );
}
