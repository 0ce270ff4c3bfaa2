import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, TemplateRef, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogClose,
  MatDialogContent,
} from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogTitleComponent } from './dialog/dialog-title.component';
import { EscapedPipe } from './dialog/escaped.pipe';

/** Translation keys, or texts that are translated already. */
export interface ConfirmationDialogData {
  title: string;
  /** May hold markup. Names go into `messageParams`, where theirs is taken as text. */
  message?: string;
  messageParams?: Record<string, unknown>;
  /** Shown below the message. */
  messageTemplate?: TemplateRef<unknown>;
  /** Without it, the dialog can only be declined. */
  primaryButtonText?: string;
  secondaryButtonText?: string;
}

/** A question. Closes with true or false; with neither when it is only closed. */
@Component({
  selector: 'trelva-confirmation-dialog',
  imports: [
    DialogTitleComponent,
    EscapedPipe,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title [text]="data.title" />
    <mat-dialog-content>
      @if (data.message; as message) {
        <p [innerHTML]="message | translate: (data.messageParams | escaped)"></p>
      }
      <ng-container [ngTemplateOutlet]="data.messageTemplate ?? null" />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton [mat-dialog-close]="false">
        {{ data.secondaryButtonText || 'cancel' | translate }}
      </button>
      @if (data.primaryButtonText; as text) {
        <button matButton="filled" [mat-dialog-close]="true">{{ text | translate }}</button>
      }
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConfirmationDialogComponent {
  protected readonly data = inject<ConfirmationDialogData>(MAT_DIALOG_DATA);
}
