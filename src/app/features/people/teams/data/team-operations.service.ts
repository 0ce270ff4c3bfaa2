import { Injectable, inject } from '@angular/core';
import { TeamBatchUpdateDTO } from '@app/api/model/team-batch-update-dto';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { TextKey } from '@app/core/language/text-key';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { Observable, filter, from, switchMap, tap } from 'rxjs';
import { TeamsBatchDeleteDialogComponent } from '../ui/teams-batch-delete-dialog.component';
import { TeamsBatchRemoveParentTeamDialogComponent } from '../ui/teams-batch-remove-parent-team-dialog.component';
import { TeamsErrorListDialogComponent } from '../ui/teams-error-list-dialog.component';
import {
  SetParentTeamDialogData,
  TeamsSetParentTeamDialogComponent,
} from '../ui/teams-set-parent-team-dialog.component';

type Teams = readonly TeamProfileDTO[];

const idsOf = (teams: Teams) => teams.map(({ teamId }) => teamId);

/** What the menus of the list of teams do. Each asks first, and answers only when the list may have changed. */
@Injectable({ providedIn: 'root' })
export class TeamOperationsService {
  private readonly teamsApi = inject(TeamsApiService);
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly rowActions = inject(RowActionService);

  delete({ teamId }: TeamProfileDTO): Observable<unknown> {
    return this.rowActions.run({
      confirmDeletion: {
        title: 'delete_team',
        message: 'delete_team_description',
        primaryButtonText: 'delete',
      },
      request: () => this.teamsApi.deleteTeamPrivateProfileUsingPOST(teamId),
      success: 'delete_team_success',
    });
  }

  setParent(team: TeamProfileDTO): Observable<unknown> {
    return this.askForParent(
      { teams: [team], title: 'set_parent_team', primaryButtonText: 'set' },
      'set_parent_team_success',
    );
  }

  changeParent(team: TeamProfileDTO): Observable<unknown> {
    const { parentTeamId: teamId = 0, parentTeamName: name = '' } = team;
    return this.askForParent(
      {
        teams: [team],
        title: 'change_parent_team',
        description: 'change_parent_team_description',
        primaryButtonText: 'update',
        selectedParentTeam: { teamId, name },
      },
      'update_parent_team_success',
    );
  }

  setParents(teams: Teams): Observable<unknown> {
    return this.askForParent(
      { teams, showSelectedTeams: true, title: 'set_parent_teams', primaryButtonText: 'set' },
      'set_parent_teams_success',
    );
  }

  removeParents(teams: Teams): Observable<unknown> {
    return from(this.dialogs.open(TeamsBatchRemoveParentTeamDialogComponent, { data: teams })).pipe(
      filter(Boolean),
      switchMap(() =>
        this.move({ teamIds: idsOf(teams) }, 'remove_parent_teams', 'remove_parent_teams_success'),
      ),
    );
  }

  deleteSeveral(teams: Teams): Observable<unknown> {
    return from(this.dialogs.open(TeamsBatchDeleteDialogComponent, { data: teams })).pipe(
      filter(Boolean),
      switchMap(() =>
        this.rowActions.run({
          request: () => this.teamsApi.batchDeleteTeamPrivateProfileUsingPOST({ teamIds: idsOf(teams) }),
          success: 'batch_delete_teams_success',
        }),
      ),
    );
  }

  private askForParent(data: SetParentTeamDialogData, success: TextKey): Observable<unknown> {
    return from(this.dialogs.open(TeamsSetParentTeamDialogComponent, { data })).pipe(
      filter(Boolean),
      switchMap(({ parentTeam }) =>
        this.move({ parentTeamId: parentTeam?.teamId, teamIds: idsOf(data.teams) }, data.title, success),
      ),
    );
  }

  /** The server answers team by team: some may move while others are refused. */
  private move(change: TeamBatchUpdateDTO, title: TextKey, success: TextKey): Observable<unknown> {
    return this.rowActions.run({ request: () => this.teamsApi.batchUpdateParentTeamsUsingPOST(change) }).pipe(
      tap(results => {
        const errors = results.filter(({ status }) => status === 'FAILED');
        if (errors.length) {
          void this.dialogs.open(TeamsErrorListDialogComponent, { data: { title, errors } });
        }
        if (results.some(({ status }) => status === 'SUCCESSFUL')) {
          this.notices.success(success);
        }
      }),
    );
  }
}
