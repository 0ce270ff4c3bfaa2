/*
 * Shows a question with the contents or modules it concerns and returns an object only when the
 * user agrees. Texts, list and the look of the main button come from the dialog data. With
 * needsConfirmation the description becomes a warning and the main button waits for a tick. The
 * other button closes without such an object, which is how a caller tells refusal from consent;
 * for modules the object comes back too, with contents undefined.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { TranslatePipe } from '@ngx-translate/core';
import { BatchStatusDialogData, SelectedContent } from './batch-status';
import { LearnersContentListComponent } from './learners-content-list.component';
import { ModuleSimpleListComponent } from './module-simple-list.component';

/** Asks before something is done to many contents or modules, and lists them. */
@Component({
  selector: 'trelva-module-contents-dialog',
  imports: [
    DialogTitleComponent,
    LearnersContentListComponent,
    MatButton,
    MatCheckbox,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    ModuleSimpleListComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title [text]="data.title" />
    <mat-dialog-content>
      <p [class]="data.needsConfirmation ? 'hint-box warning' : ''">{{ data.description | translate }}</p>
      @if (data.contents; as contents) {
        <trelva-learners-content-list [learningContents]="contents" />
      } @else if (data.modules; as modules) {
        <trelva-module-simple-list [modules]="modules" />
      }
      @if (data.needsConfirmation) {
        <mat-checkbox (change)="mayGoOn.set($event.checked)">{{
          'category_delete_confirm' | translate
        }}</mat-checkbox>
      }
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ data.secondaryButtonText | translate }}</button>
      <button
        matButton="filled"
        [class.danger]="data.isDangerButton"
        [disabled]="!mayGoOn()"
        (click)="close({ contents: data.contents })"
      >
        {{ data.primaryButtonText | translate }}
      </button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleContentsDialogComponent extends BaseDialog<
  BatchStatusDialogData,
  { contents?: SelectedContent[] }
> {
  /**
   * Static, so it can be read from the class before a dialog exists.
   */
  static override readonly config: DialogConfig = { size: 'medium', panelClass: 'dialog-form' };

  /**
   * Starts as true when no box is needed, because nothing else would set it then. For a deletion
   * it starts as false and follows the box, so taking the tick away disables the button again.
   */
  protected readonly mayGoOn = signal(!this.data.needsConfirmation);
}
