/*
 * Lets the user put together a list of teams, starting from the one passed in as dialog data. The
 * picker shows the current items and reports additions and removals, which go to the shared Picked
 * object and come back to the picker as its new items. Applying closes with the items as they are
 * then; cancelling closes without a value, so the opener can tell it from an applied empty list.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { SelectMultipleTeamsContainerComponent } from '@app/shared/pickers/select-multiple-teams/select-multiple-teams-container.component';
import { SelectableTeam } from '@app/shared/pickers/select-multiple-teams/select-multiple-teams.component';
import { TranslatePipe } from '@ngx-translate/core';
import { Picked } from '@app/shared/pickers/picked';

type Teams = readonly SelectableTeam[];

/** Chooses the teams of a chat. */
@Component({
  selector: 'trelva-teams-chats-select-teams-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogModule,
    SelectMultipleTeamsContainerComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="select_team_chat_members_dialog_title" />
    <mat-dialog-content>
      <trelva-select-multiple-teams-container
        [teams]="teams.items()"
        (addTeam)="teams.add($event)"
        (removeTeam)="teams.remove($event)"
      />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton (click)="close()">{{ 'cancel' | translate }}</button>
      <button matButton="filled" (click)="close(teams.items())">{{ 'apply' | translate }}</button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamsChatsSelectTeamsDialogComponent extends BaseDialog<Teams, Teams> {
  static override readonly config: DialogConfig = { size: 'medium' };

  /**
   * Keyed by teamId. The initializer may read this.data because base class fields are set up
   * before those of a subclass.
   */
  protected readonly teams = new Picked(team => team.teamId, this.data);
}
