/*
 * Joins the choice of teams to a server search. Typing and scrolling come up from the inner
 * component as search changes and go to the paged picker, which calls the search function here and
 * hands its results back down. Added, removed and acted-on teams are passed on to the caller,
 * whose list returns through the input.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, inject, input, output } from '@angular/core';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SelectMultipleTeamsComponent, SelectableTeam } from './select-multiple-teams.component';
import { PagedPickerComponent } from '../search-select/paged-picker.component';

export interface TeamSearchParams {
  /**
   * Left out, it reaches the request as undefined.
   */
  hierarchy?: 'PARENTS' | 'CHILDREN';
  onlyMyTeams: boolean;
}

/** The choice of teams with its search. The caller holds the chosen teams. */
@Component({
  selector: 'trelva-select-multiple-teams-container',
  imports: [PagedPickerComponent, SelectMultipleTeamsComponent],
  template: `
    <trelva-paged-picker #picker itemKey="teamId" [search]="search">
      <trelva-select-multiple-teams
        emptyStateMessage="no_data_found"
        [teams]="teams()"
        [selectedTeamTooltip]="selectedTeamTooltip()"
        [searchResults]="picker.results()"
        [actionIcon]="actionIcon()"
        [actionText]="actionText()"
        [resetInput]="resetInput()"
        [isOutdated]="picker.isOutdated()"
        (addTeam)="addTeam.emit($event)"
        (removeTeam)="removeTeam.emit($event)"
        (searchChanges)="picker.follow($event)"
        (actionClick)="actionClick.emit($event)"
      />
    </trelva-paged-picker>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectMultipleTeamsContainerComponent {
  private readonly teamsApi = inject(TeamsApiService);

  readonly teams = input<readonly SelectableTeam[]>([]);
  readonly selectedTeamTooltip = input('');
  readonly searchParams = input<TeamSearchParams>({ onlyMyTeams: false });
  readonly actionIcon = input<IconName | ''>('');
  readonly actionText = input('');
  readonly resetInput = input(true, { transform: booleanAttribute });

  readonly addTeam = output<SelectableTeam>();
  readonly removeTeam = output<SelectableTeam>();
  readonly actionClick = output<SelectableTeam>();

  /**
   * An arrow function, because the picker calls it detached from this component and it still needs
   * its own "this". The search parameters are read at the time of the call, so a page asked for
   * later goes out with the values of that moment. The page comes from the picker's list: the page
   * number in a scroll event stays 0 here, as no page is bound, and the picker doesn't read it.
   */
  protected readonly search = (page: number, filterTeamName: string) =>
    this.teamsApi.named.getListTeamsSearchSimpleUsingGET({
      filterTeamName,
      onlyMyTeams: this.searchParams().onlyMyTeams,
      hierarchyDirection: this.searchParams().hierarchy,
      page,
      pageSize: APP_CONSTANTS.pageSize,
    });
}
