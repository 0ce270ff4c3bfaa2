/*
 * Lets a user gather teams in a dialog of their own and look into the membership of one of them.
 * Two states live side by side: `teams` is the choice being worked on, and `previewed` decides
 * whose members the paged list loads. Neither touches the other, so looking at a team doesn't
 * choose it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { SearchSelectComponent } from '../search-select/search-select.component';
import { SelectMultipleTeamsContainerComponent } from '../select-multiple-teams/select-multiple-teams-container.component';
import { SelectableTeam } from '../select-multiple-teams/select-multiple-teams.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';

export interface ShareTargetTeamsDialogData {
  teams: readonly SelectableTeam[];
  onlyMyTeams: boolean;
  targetTooltip: string;
}

/**
 * A larger choice of teams that also shows who belongs to them. Closes with the teams chosen, or with
 * nothing when it is cancelled; until then the caller's choice stays as it is.
 */
@Component({
  selector: 'trelva-share-target-teams-dialog',
  imports: [
    AvatarComponent,
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    PagedListEndComponent,
    SearchSelectComponent,
    SelectMultipleTeamsContainerComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './share-target-teams-dialog.component.html',
  styleUrl: './share-target-teams-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareTargetTeamsDialogComponent extends BaseDialog<
  ShareTargetTeamsDialogData,
  readonly SelectableTeam[]
> {
  static override readonly config: DialogConfig = { size: 'medium' };

  private readonly teamsApi = inject(TeamsApiService);

  /**
   * Starts with the caller's own array, not a copy, so `add` and `remove` have to build new arrays
   * instead of changing this one.
   */
  protected readonly teams = signal(this.data.teams);
  /**
   * Undefined as long as no team is being looked at, which leaves `members` without a team to ask
   * for.
   */
  protected readonly previewed = signal<SelectableTeam | undefined>(undefined);
  /**
   * The query is the id and not the team, so previewing another object of the same team is no
   * change of query.
   */
  protected readonly members = new PagedList({
    query: computed(() => this.previewed()?.teamId),
    startsEmpty: true,
    // The team comes from the query and the page from the list, so further pages belong to the
    // team that the list was started for.
    load: (page, teamId) => this.teamsApi.getTeamMembersUsingGET(teamId, page, APP_CONSTANTS.pageSize, true),
    key: member => member.id,
  });

  protected add(added: SelectableTeam): void {
    // For a team already listed the same array is returned, and the signal then notifies nobody.
    // With teams 1 and 2, adding 2 changes nothing, while adding 3 puts it at the end.
    this.teams.update(teams =>
      teams.some(({ teamId }) => teamId === added.teamId) ? teams : [...teams, added],
    );
  }

  protected remove(removed: SelectableTeam): void {
    // Compares ids, since the object passed in may be another one than the object in the list.
    this.teams.update(teams => teams.filter(({ teamId }) => teamId !== removed.teamId));
  }
}
