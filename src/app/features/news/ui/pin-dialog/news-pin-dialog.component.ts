import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MAT_DIALOG_DATA } from '@angular/material/dialog';
import {
  ConfirmationDialogComponent,
  ConfirmationDialogData,
} from '@app/shared/dialogs/confirmation-dialog.component';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';

/** The question before a pinned post gives way to another. Closes with true when the user wants it. */
@Component({
  selector: 'trelva-news-pin-dialog',
  imports: [ConfirmationDialogComponent],
  template: '<trelva-confirmation-dialog />',
  providers: [
    {
      provide: MAT_DIALOG_DATA,
      useValue: {
        title: 'Pin to Top',
        message: 'pin_news_replace_warning',
        primaryButtonText: 'OK',
        secondaryButtonText: 'close',
      } satisfies ConfirmationDialogData,
    },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsPinDialogComponent extends BaseDialog<void, boolean> {}
