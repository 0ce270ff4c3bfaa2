import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { SearchChangesEvent } from '../search-select/search-changes-event';
import { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SelectMultipleTeamsComponent, SelectableTeam } from './select-multiple-teams.component';

export interface TeamSearchParams {
  hierarchy?: 'PARENTS' | 'CHILDREN';
  onlyMyTeams: boolean;
}

/** The choice of teams with its search. The caller holds the chosen teams. */
@Component({
  selector: 'trelva-select-multiple-teams-container',
  imports: [PagedListEndComponent, SelectMultipleTeamsComponent],
  template: `
    <trelva-select-multiple-teams
      emptyStateMessage="no_data_found"
      [teams]="teams()"
      [selectedTeamTooltip]="selectedTeamTooltip()"
      [searchResults]="list.results()"
      [actionIcon]="actionIcon()"
      [actionText]="actionText()"
      [resetInput]="resetInput()"
      (addTeam)="addTeam.emit($event)"
      (removeTeam)="removeTeam.emit($event)"
      (searchChanges)="load($event)"
      (actionClick)="actionClick.emit($event)"
    />
    <trelva-paged-list-end isOutside [list]="list" />
  `,
  styles: `
    :host {
      display: block;
      // Nothing around it moves when the results arrive.
      min-height: 300px;
    }
  `,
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

  private readonly search = signal('');
  protected readonly list = new PagedList({
    query: this.search,
    load: (page, search) =>
      this.teamsApi.getListTeamsSearchSimpleUsingGET(
        search,
        undefined,
        undefined,
        undefined,
        this.searchParams().onlyMyTeams,
        undefined,
        undefined,
        this.searchParams().hierarchy,
        page,
        APP_CONSTANTS.pageSize,
      ),
    key: team => team.teamId,
  });

  protected load({ src, value }: SearchChangesEvent): void {
    if (src === 'input') {
      this.search.set(value);
    } else {
      this.list.loadMore();
    }
  }
}
