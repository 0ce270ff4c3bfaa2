import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MAT_DIALOG_DATA } from '@angular/material/dialog';
import { DeleteDialogComponent, DeleteDialogData } from '@app/shared/dialogs/delete-dialog.component';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';

/** The question before a post is deleted. Closes with true when the user wants it. */
@Component({
  selector: 'trelva-news-delete-dialog',
  imports: [DeleteDialogComponent],
  template: '<trelva-delete-dialog />',
  providers: [
    {
      provide: MAT_DIALOG_DATA,
      useValue: {
        title: 'delete_news',
        message: 'delete_news_warning_message',
        primaryButtonText: 'delete',
      } satisfies DeleteDialogData,
    },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsDeleteDialogComponent extends BaseDialog<void, true> {}
