import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, TemplateRef, inject } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatCheckbox } from '@angular/material/checkbox';
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogClose,
  MatDialogContent,
} from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogTitleComponent } from './dialog/dialog-title.component';

/** Translation keys, or texts that are translated already. */
export interface DeleteDialogData {
  title: string;
  message?: string;
  messageParams?: Record<string, unknown>;
  /** Shown below the message. */
  messageTemplate?: TemplateRef<unknown>;
  /** The user must tick a box before the button works. */
  showCheckbox?: boolean;
  actionText?: string;
  primaryButtonText?: string;
  secondaryButtonText?: string;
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
      <button
        matButton="filled"
        class="danger"
        [disabled]="confirmationField.invalid"
        [mat-dialog-close]="true"
      >
        {{ data.primaryButtonText ?? '' | translate }}
      </button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeleteDialogComponent {
  protected readonly data = inject<DeleteDialogData>(MAT_DIALOG_DATA);

  protected readonly confirmationField = new FormControl(
    false,
    this.data.showCheckbox ? Validators.requiredTrue : null,
  );
}
