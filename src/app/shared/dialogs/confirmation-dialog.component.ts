import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, TemplateRef } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogContent } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { TextParams, UiText } from '@app/core/language/text-key';
import { DialogTitleComponent } from './dialog/dialog-title.component';
import { EscapedPipe } from './dialog/escaped.pipe';
import { BaseDialog } from './dialog/base-dialog';

export interface ConfirmationDialogData {
  title: UiText;
  /** May hold markup. Names go into `messageParams`, where theirs is taken as text. */
  message?: UiText;
  messageParams?: TextParams;
  /** Shown below the message. */
  messageTemplate?: TemplateRef<unknown>;
  /** Without it, the dialog can only be declined. */
  primaryButtonText?: UiText;
  secondaryButtonText?: UiText;
}

/** A question. Closes with true or false; with neither when it is only closed. */
@Component({
  selector: 'trelva-confirmation-dialog',
  imports: [
    DialogTitleComponent,
    EscapedPipe,
    MatButton,
    MatDialogActions,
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
      <button matButton (click)="close(false)">
        {{ data.secondaryButtonText || 'cancel' | translate }}
      </button>
      @if (data.primaryButtonText; as text) {
        <button matButton="filled" (click)="close(true)">{{ text | translate }}</button>
      }
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConfirmationDialogComponent extends BaseDialog<ConfirmationDialogData, boolean> {}
