/*
 * Sends likes and deletions of stream posts to the server through the shared row actions, and
 * opens the dialog of those who like a post. What a request brings back is dispatched to the
 * store, so views that read the store follow it. The service keeps no state of its own.
 */
import { Injectable, inject } from '@angular/core';
import { StreamPostDTO } from '@app/api/model/stream-post-dto';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { TextKey } from '@app/core/language/text-key';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { Store } from '@ngrx/store';
import { Observable, tap } from 'rxjs';
import { StreamPostsActions } from '../state';
import type { StreamPostLikersDialogData } from '../ui/stream-post-likers-dialog.component';

/** What readers and authors do with a post of a stream. */
@Injectable({ providedIn: 'root' })
export class StreamPostService {
  private readonly api = inject(StreamsApiService);
  private readonly store = inject(Store);
  private readonly dialogs = inject(DialogService);
  private readonly rowActions = inject(RowActionService);

  /**
   * The time of the user's own like decides the direction: a post that has one is unliked, any
   * other is liked. The new time and count are taken from the answer and not reckoned here, so
   * likes that others gave meanwhile are counted too.
   */
  toggleLike({ id: postId, stream, userLikeTimestamp: likedSince }: StreamPostDTO): void {
    this.rowActions
      .run({
        once: `like stream post ${postId}`,
        request: () =>
          likedSince
            ? this.api.unlikeStreamPostUsingPOST(stream.id, postId)
            : this.api.likeStreamPostUsingPOST(stream.id, postId),
      })
      .subscribe(({ userLikeTimestamp, likesCount }) =>
        this.store.dispatch(
          StreamPostsActions.updateStreamsPostsLikeStatus({ postId, userLikeTimestamp, likesCount }),
        ),
      );
  }

  /** Asks first, and answers only when the post is gone. */
  delete({ id: postId, stream }: StreamPostDTO, success?: TextKey): Observable<unknown> {
    // The store forgets the post in a tap, so that needs a subscriber, and it happens before the
    // subscriber's own callback runs.
    return this.rowActions
      .run({
        once: `delete stream post ${postId}`,
        confirmDeletion: { title: 'delete_stream_post', message: 'confirm_delete' },
        request: () => this.api.deleteStreamPostUsingDELETE(stream.id, postId),
        success,
      })
      .pipe(tap(() => this.store.dispatch(StreamPostsActions.deleteStreamPost({ postId }))));
  }

  showLikers(data: StreamPostLikersDialogData): void {
    // The dialog's code is imported when it is first opened. The import of its data at the top is
    // for types only and doesn't undo that.
    void this.dialogs.open(
      () => import('../ui/stream-post-likers-dialog.component').then(m => m.StreamPostLikersDialogComponent),
      { data },
    );
  }
}
