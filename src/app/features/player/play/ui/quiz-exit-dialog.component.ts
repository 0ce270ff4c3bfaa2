/*
 * Asks with two buttons whether to leave. The opener supplies all texts as translation keys and
 * gets back a boolean that tells which button was pressed, so what either answer leads to is up to
 * the opener.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogContent } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';

/**
 * Keys, not finished texts: the message and both buttons are translated in the template, while the
 * title goes as a key to the title component.
 */
export interface QuizExitDialogData {
  title: TextKey;
  /** May hold markup. */
  message: TextKey;
  /**
   * Stands on the filled button in the danger style, which closes with true.
   */
  primaryButtonText: TextKey;
  /**
   * Stands on the plain button, which closes with false.
   */
  secondaryButtonText: TextKey;
}

/** Closes with true for leaving and with false for the other button, which may stand for an action of its own. */
@Component({
  selector: 'trelva-quiz-exit-dialog',
  imports: [DialogTitleComponent, MatButton, MatDialogActions, MatDialogContent, TranslatePipe],
  template: `
    <trelva-dialog-title [text]="data.title" />
    <mat-dialog-content><p [innerHTML]="data.message | translate"></p></mat-dialog-content>
    <mat-dialog-actions>
      <button matButton (click)="close(false)">{{ data.secondaryButtonText | translate }}</button>
      <button matButton="filled" class="danger" (click)="close(true)">
        {{ data.primaryButtonText | translate }}
      </button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizExitDialogComponent extends BaseDialog<QuizExitDialogData, boolean> {}
