/*
 * Lets the user pick people on top of those who already take part, and closes with the ids of the
 * added ones. Existing participants and new picks share one collection, which the picker shows and
 * changes through its add and remove events. A flag on the existing ones separates the two groups
 * again when the dialog closes.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { SelectMultipleUsersContainerComponent } from '@app/shared/pickers/select-multiple-users/select-multiple-users-container.component';
import { SelectableUser } from '@app/shared/pickers/select-multiple-users/select-multiple-users.component';
import { TranslatePipe } from '@ngx-translate/core';
import { Picked } from '@app/shared/pickers/picked';

/** Who else is to take part. Answers the ids of the newcomers. */
@Component({
  selector: 'trelva-chat-side-add-participant-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    SelectMultipleUsersContainerComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="add_participants" />
    <mat-dialog-content>
      <trelva-select-multiple-users-container
        [users]="users.items()"
        (addUser)="users.add($event)"
        (removeUser)="users.remove($event)"
      />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'cancel' | translate }}</button>
      <button matButton="filled" type="button" (click)="add()">{{ 'add' | translate }}</button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatSideAddParticipantDialogComponent extends BaseDialog<
  { existingParticipants: SelectableUser[] },
  number[]
> {
  static override readonly config: DialogConfig = { size: 'medium' };

  /**
   * People are identified by their user id. The spread marks copies, so the objects that the
   * caller passed in stay without the flag.
   */
  protected readonly users = new Picked<SelectableUser>(
    user => user.userId,
    this.data.existingParticipants.map(user => ({ ...user, isPermanent: true })),
  );

  protected add(): void {
    // An empty array makes flatMap drop the entry, so filtering and mapping happen in one pass.
    // With 4 and 7 already in the chat and 9 picked, the result is [9]; with nobody new it is an
    // empty array.
    this.close(this.users.items().flatMap(({ isPermanent, userId }) => (isPermanent ? [] : userId)));
  }
}
