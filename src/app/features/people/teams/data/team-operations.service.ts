/*
 * Carries out the menu actions on teams through one row action runner: each method describes a
 * question, a request and a text for success, and returns the observable of the run. Setting and
 * changing parents goes through askForParent, which opens the shared dialog, and from there to
 * move. Removing parents enters move directly with a question of its own. A move is a batch
 * request even for a single team, so one path handles its mixed results; deletions do not pass
 * through it.
 */
import { Injectable, inject } from '@angular/core';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { TextKey } from '@app/core/language/text-key';
import { deleteTogether } from '@app/core/util/error-code';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { Observable, tap } from 'rxjs';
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
      once: `delete team ${teamId}`,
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
    // The dialog takes a selected parent with both id and name, while both are optional on the
    // team. Missing ones are filled in: a team without parentTeamId hands over a parent with the
    // id 0.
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
    return this.move(
      teams,
      async () => {
        const isWanted = await this.dialogs.open(TeamsBatchRemoveParentTeamDialogComponent, { data: teams });
        // The empty object is a yes without a parent, from which move sends parentTeamId as
        // undefined. It must stay distinct from undefined, which stands for no answer at all.
        return isWanted ? {} : undefined;
      },
      'remove_parent_teams',
      'remove_parent_teams_success',
    );
  }

  deleteSeveral(teams: Teams): Observable<unknown> {
    const teamIds = idsOf(teams);
    return this.rowActions.run({
      once: `delete teams ${teamIds.join()}`,
      ask: () => this.dialogs.open(TeamsBatchDeleteDialogComponent, { data: teams }),
      // The batch request takes its ids from deleteTogether and not from teamIds, so a call can
      // cover fewer teams than were chosen. The second function looks up one team by its id.
      request: () =>
        deleteTogether(
          teamIds,
          left => this.teamsApi.batchDeleteTeamPrivateProfileUsingPOST({ teamIds: left }),
          id => this.teamsApi.getTeamPrivateProfileUsingGET(id),
        ),
      success: 'batch_delete_teams_success',
    });
  }

  private askForParent(data: SetParentTeamDialogData, success: TextKey): Observable<unknown> {
    // Opens only when the runner calls it. The title of this dialog is also passed on to head the
    // list of errors.
    const ask = () => this.dialogs.open(TeamsSetParentTeamDialogComponent, { data });
    return this.move(data.teams, ask, data.title, success);
  }

  /** The server answers team by team: some may move while others are refused. */
  private move(
    teams: Teams,
    ask: () => Promise<{ parentTeam?: { teamId: number } | null } | undefined>,
    title: TextKey,
    success: TextKey,
  ): Observable<unknown> {
    // Taken once, so that the key of the run and the request name the same teams in the same
    // order.
    const teamIds = idsOf(teams);
    return this.rowActions
      .run({
        once: `move teams ${teamIds.join()}`,
        ask,
        // A parentTeam that is null and one that is left out come to the same: parentTeamId is
        // undefined.
        request: ({ parentTeam }) =>
          this.teamsApi.batchUpdateParentTeamsUsingPOST({ parentTeamId: parentTeam?.teamId, teamIds }),
      })
      .pipe(
        tap(results => {
          // Failures and successes are looked at separately, as one answer can hold both. With
          // three teams, of which one is FAILED and two are SUCCESSFUL, the list opens with one
          // entry and the success notice appears too. If all three fail, only the list opens.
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
