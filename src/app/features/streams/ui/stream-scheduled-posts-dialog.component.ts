/*
 * Starts loading the scheduled posts as soon as the dialog is created and shows them in the shared
 * list component. The record goes to the record state component, while the list waits until the
 * record has a value. An empty array counts as a value, so the list then shows its own note. The
 * list's closeDialog event closes this dialog when an editor link is followed.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { TranslatePipe } from '@ngx-translate/core';
import { loadScheduledPosts } from '../data/scheduled-posts';
import { StreamScheduledPostListComponent } from './stream-scheduled-post-list.component';

/** The scheduled posts on a large screen. */
@Component({
  selector: 'trelva-stream-scheduled-posts-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    RecordStateComponent,
    StreamScheduledPostListComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="scheduled_posts_title" />
    <mat-dialog-content>
      <trelva-record-state [record]="posts" />
      @if (posts.value(); as posts) {
        <trelva-stream-scheduled-post-list [scheduledStreamList]="posts" (closeDialog)="close()" />
      }
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'close' | translate }}</button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamScheduledPostsDialogComponent extends BaseDialog {
  static override readonly config: DialogConfig = { size: 'medium' };

  protected readonly posts = loadScheduledPosts();
}
