/*
 * Shows the teams that came in as dialog data and asks whether to delete them. Nothing is deleted
 * here: the confirming button closes with true, the other one without a value, and the opener has
 * to act on that answer. The result type is the literal true, so a refusal can't arrive as false,
 * only as a missing result.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { TranslatePipe } from '@ngx-translate/core';
import { TeamNamesComponent } from './team-names.component';

/** The question before several teams are deleted. */
@Component({
  selector: 'trelva-teams-batch-delete-dialog',
  imports: [DialogTitleComponent, MatButton, MatDialogModule, TeamNamesComponent, TranslatePipe],
  template: `
    <trelva-dialog-title text="delete_teams" />
    <mat-dialog-content>
      <p>{{ 'batch_delete_teams_description' | translate }}</p>
      <trelva-team-names [teams]="data" />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton (click)="close()">{{ 'not_now' | translate }}</button>
      <button matButton="filled" class="danger" (click)="close(true)">{{ 'delete' | translate }}</button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamsBatchDeleteDialogComponent extends BaseDialog<readonly TeamProfileDTO[], true> {
  /**
   * Static, so it belongs to the class and can be read without an instance.
   */
  static override readonly config: DialogConfig = { size: 'medium' };
}
