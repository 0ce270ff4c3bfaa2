import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogTitleComponent } from '../dialog/dialog-title.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';

/** Closes with true to leave the page and lose the changes, and with false to stay. */
@Component({
  selector: 'trelva-unsaved-changes-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="welcome_email_template_modified_title" [closeResult]="false" />
    <mat-dialog-content>
      <p>{{ 'unsaved_changes_description' | translate }}</p>
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton [mat-dialog-close]="true">
        {{ (isLargeScreen() ? 'leave_this_page' : 'leave') | translate }}
      </button>
      <button matButton="filled" [mat-dialog-close]="false">
        {{ (isLargeScreen() ? 'stay_on_this_page' : 'stay') | translate }}
      </button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnsavedChangesDialogComponent {
  protected readonly isLargeScreen = isLargeScreen();
}
