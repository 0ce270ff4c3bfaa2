/*
 * Shows a table of failed teams, each with a translated reason, under a title that the opener
 * chooses. The error code of a row is looked up in a fixed map from server codes to text keys, and
 * the result goes through the translate pipe. There is only a close button and no result, so the
 * opener learns nothing from it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { TeamBatchUpdateResultDTO } from '@app/api/model/team-batch-update-result-dto';
import { TextKey } from '@app/core/language/text-key';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Lists the teams that the server didn't move, and why. */
@Component({
  selector: 'trelva-teams-error-list-dialog',
  imports: [DialogTitleComponent, MatButton, MatDialogModule, TranslatePipe],
  template: `
    <trelva-dialog-title [text]="data.title" />
    <mat-dialog-content>
      <p>{{ 'parent_team_no_change_error_description' | translate }}</p>
      <table>
        <thead>
          <tr>
            <th>{{ 'team' | translate }}</th>
            <th>{{ 'reason' | translate }}</th>
          </tr>
        </thead>
        <tbody>
          @for (error of data.errors; track error) {
            <tr>
              <td>{{ error.teamName }}</td>
              <td>{{ reasons[error.errorCode ?? ''] ?? '' | translate }}</td>
            </tr>
          }
        </tbody>
      </table>
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton="filled" (click)="close()">{{ 'close' | translate }}</button>
    </mat-dialog-actions>
  `,
  styleUrl: './dialog-table.scss',
  styles: 'p { color: var(--mat-sys-error); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamsErrorListDialogComponent extends BaseDialog<{
  /**
   * Only the title varies with the opener; the paragraph above the table is fixed and speaks of
   * the parent team.
   */
  title: TextKey;
  errors: TeamBatchUpdateResultDTO[];
}> {
  static override readonly config: DialogConfig = { size: 'medium' };

  /**
   * Partial makes a lookup possibly undefined, so the template has to supply a fallback before the
   * pipe. A code that isn't listed takes that fallback, and its row still names the team.
   */
  protected readonly reasons: Partial<Record<string, TextKey>> = {
    CAN_NOT_SET_CURRENT_TEAM_AS_PARENT_TEAM: 'cannot_set_current_team_as_parent_team',
    CAN_NOT_SET_CHILD_TEAM_AS_PARENT_TEAM: 'cannot_set_child_team_as_parent_team',
  };
}
