/*
 * Asks the user to confirm a loss, showing a message, a template and a tick box where the caller's
 * data asks for them. The confirming button calls the inherited close(true). The other button and
 * the icon in the title close with an empty string, which DialogService.open turns into undefined,
 * so the caller gets true or undefined and never false.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, TemplateRef } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { TextParams, UiText } from '@app/core/language/text-key';
import { DialogTitleComponent } from './dialog/dialog-title.component';
import { BaseDialog } from './dialog/base-dialog';

export interface DeleteDialogData {
  title: UiText;
  /**
   * Rendered by interpolation: markup in the text or in its params appears as plain characters.
   */
  message?: UiText;
  messageParams?: TextParams;
  /** Shown below the message. */
  messageTemplate?: TemplateRef<unknown>;
  /** The user must tick a box before the button works. */
  showCheckbox?: boolean;
  /**
   * Labels the tick box, so it matters only with showCheckbox; when it is left out or empty,
   * category_delete_confirm is used.
   */
  actionText?: UiText;
  primaryButtonText?: UiText;
  secondaryButtonText?: UiText;
}

/** The question before something is lost. Closes with true when the user wants it. */
@Component({
  selector: 'trelva-delete-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatCheckbox,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    NgTemplateOutlet,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title [text]="data.title" />
    <mat-dialog-content>
      @if (data.message; as message) {
        <p>{{ message | translate: data.messageParams }}</p>
      }
      <ng-container [ngTemplateOutlet]="data.messageTemplate ?? null" />
      @if (data.showCheckbox) {
        <mat-checkbox [formControl]="confirmationField">
          {{ data.actionText || 'category_delete_confirm' | translate }}
        </mat-checkbox>
      }
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ data.secondaryButtonText || 'not_now' | translate }}</button>
      <button matButton="filled" class="danger" [disabled]="confirmationField.invalid" (click)="close(true)">
        {{ data.primaryButtonText ?? 'delete' | translate }}
      </button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeleteDialogComponent extends BaseDialog<DeleteDialogData, true> {
  /**
   * Its validity alone enables the confirming button. With showCheckbox, requiredTrue rejects the
   * initial false, so the button starts disabled and is disabled again when the tick is removed.
   * Without it there is no validator and false is valid. The base class has set data before this
   * initializer reads it.
   */
  protected readonly confirmationField = new FormControl(
    false,
    this.data.showCheckbox ? Validators.requiredTrue : null,
  );
}
