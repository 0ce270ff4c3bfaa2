/*
 * Lists each team beside its present parent and asks whether to take those parents away. The
 * dialog changes nothing itself: confirming closes with true, declining closes without a value,
 * and the opener does the work. Teams and parents are drawn by the same name component, without
 * ids, so no row leads away from the open question. A team without a parent name keeps its row and
 * gets an empty second cell, so the columns stay aligned.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { TranslatePipe } from '@ngx-translate/core';
import { TeamNameComponent } from './team-name.component';

/** The question before several teams lose their parents. */
@Component({
  selector: 'trelva-teams-batch-remove-parent-team-dialog',
  imports: [DialogTitleComponent, MatButton, MatDialogModule, TeamNameComponent, TranslatePipe],
  template: `
    <trelva-dialog-title text="remove_parent_teams" />
    <mat-dialog-content>
      <table>
        <thead>
          <tr>
            <th>{{ 'team' | translate }}</th>
            <th>{{ 'parent_team' | translate }}</th>
          </tr>
        </thead>
        <tbody>
          @for (team of data; track team.teamId) {
            <tr>
              <td><trelva-team-name [name]="team.name" [logo]="team.logo" /></td>
              <td>
                @if (team.parentTeamName) {
                  <trelva-team-name [name]="team.parentTeamName" [logo]="team.parentTeamLogo" />
                }
              </td>
            </tr>
          }
        </tbody>
      </table>
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton (click)="close()">{{ 'not_now' | translate }}</button>
      <button matButton="filled" class="danger" (click)="close(true)">{{ 'Remove' | translate }}</button>
    </mat-dialog-actions>
  `,
  styleUrl: './dialog-table.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamsBatchRemoveParentTeamDialogComponent extends BaseDialog<readonly TeamProfileDTO[], true> {
  /**
   * Part of the class rather than of an instance; the override keyword makes the compiler check
   * that the base class declares it too.
   */
  static override readonly config: DialogConfig = { size: 'medium' };
}
