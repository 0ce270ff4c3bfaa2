/*
 * Wraps the audience form in a dialog with two ways out. The constructor fills the form from the
 * data passed in, the content component changes that same form, and "apply" closes the dialog with
 * the result in the stored shape. "Cancel" closes it without a result of this kind.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormBuilder } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { LearningModuleEventTargetDTO } from '@app/api/model/learning-module-event-target-dto';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { buildShareTargetForm } from '@app/shared/pickers/share-target/share-target-form';
import { TranslatePipe } from '@ngx-translate/core';
import { ModuleShareTargetSelection, toEventTargets } from './event-audience';
import { ModuleShareTargetContentComponent } from './module-share-target-content.component';

export interface ModuleShareTargetDialogData {
  moduleId: number;
  /**
   * May be left out; the form then starts with its own defaults.
   */
  selectedTarget?: ModuleShareTargetSelection;
}

/** Asks who of those who have a module is invited to one of its events. */
@Component({
  selector: 'trelva-module-share-target-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    ModuleShareTargetContentComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="shared_target_dialog_title" />
    <mat-dialog-content>
      <trelva-module-share-target-content [moduleId]="data.moduleId" [parentForm]="form" />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'cancel' | translate }}</button>
      <button matButton="filled" (click)="onSubmit()">{{ 'apply' | translate }}</button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleShareTargetDialogComponent extends BaseDialog<
  ModuleShareTargetDialogData,
  LearningModuleEventTargetDTO
> {
  static override readonly config: DialogConfig = { size: 'medium' };

  /**
   * Made in a field initialiser, where `inject()` works.
   */
  protected readonly form = buildShareTargetForm(inject(FormBuilder));

  constructor() {
    super();
    // `data` belongs to the base class, so this has to follow `super()`. Unlike `setValue`,
    // `reset` accepts a missing value and leaves the form pristine.
    this.form.reset(this.data.selectedTarget);
  }

  /**
   * Sends an answer for an empty choice as well: nobody is listed and `sharedWithModule` is false.
   * "EVERYONE" gives true, again without entries.
   */
  protected onSubmit(): void {
    this.close(toEventTargets(this.form.getRawValue()));
  }
}
