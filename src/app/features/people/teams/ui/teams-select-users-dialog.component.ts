/*
 * Lets the user put together a list of people, starting from the one passed in as dialog data. The
 * picker gets the current items and sends back additions and removals, which the Picked object
 * takes in before the items are shown again. Nothing is stored from here: applying hands the whole
 * list to the opener, not just the changes, and cancelling closes without a value.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { SelectMultipleUsersContainerComponent } from '@app/shared/pickers/select-multiple-users/select-multiple-users-container.component';
import { SelectableUser } from '@app/shared/pickers/select-multiple-users/select-multiple-users.component';
import { TranslatePipe } from '@ngx-translate/core';
import { Picked } from '@app/shared/pickers/picked';

type Users = readonly SelectableUser[];

/** Chooses the members of a team. */
@Component({
  selector: 'trelva-teams-select-users-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogModule,
    SelectMultipleUsersContainerComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="select_team_members_dialog_title" />
    <mat-dialog-content>
      <trelva-select-multiple-users-container
        [users]="users.items()"
        (addUser)="users.add($event)"
        (removeUser)="users.remove($event)"
      />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton (click)="close()">{{ 'cancel' | translate }}</button>
      <button matButton="filled" (click)="close(users.items())">{{ 'apply' | translate }}</button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamsSelectUsersDialogComponent extends BaseDialog<Users, Users> {
  static override readonly config: DialogConfig = { size: 'medium' };

  /**
   * Keyed by userId, which tells one person from another. It starts from this.data, which the base
   * class has set by the time this initializer runs.
   */
  protected readonly users = new Picked(user => user.userId, this.data);
}
