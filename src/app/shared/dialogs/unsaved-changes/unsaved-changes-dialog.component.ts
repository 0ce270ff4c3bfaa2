/*
 * Puts the question on which UnsavedChangesGuard waits and hands back the answer as the dialog's
 * result. The guard takes a missing result for "stay", and even then looks at the form again,
 * since a save may have ended meanwhile.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogContent } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogTitleComponent } from '../dialog/dialog-title.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { BaseDialog, DialogConfig } from '../dialog/base-dialog';

/** Closes with true to leave the page and lose the changes, and with false to stay. */
@Component({
  selector: 'trelva-unsaved-changes-dialog',
  imports: [DialogTitleComponent, MatButton, MatDialogActions, MatDialogContent, TranslatePipe],
  template: `
    <trelva-dialog-title text="welcome_email_template_modified_title" [closeResult]="false" />
    <mat-dialog-content>
      <p>{{ 'unsaved_changes_description' | translate }}</p>
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton (click)="close(true)">
        {{ (isLargeScreen() ? 'leave_this_page' : 'leave') | translate }}
      </button>
      <button matButton="filled" (click)="close(false)">
        {{ (isLargeScreen() ? 'stay_on_this_page' : 'stay') | translate }}
      </button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnsavedChangesDialogComponent extends BaseDialog<void, boolean> {
  /**
   * Escape or a click beside the dialog doesn't close it, so a stray press can't stand for an
   * answer.
   */
  static override readonly config: DialogConfig = { disableClose: true };

  /**
   * Chooses between two lengths of the same labels; the results behind the buttons don't depend on
   * it.
   */
  protected readonly isLargeScreen = isLargeScreen();
}
