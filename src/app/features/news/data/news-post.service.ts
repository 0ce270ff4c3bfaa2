/*
 * Turns what a user does with a post into API requests and dialogs. Likes, follows and
 * confirmations go through one private helper that subscribes at once and gives the caller nothing
 * back. Deleting differs: it returns its stream, and the store learns of it through that stream.
 * The service holds no state about posts, so the direction of a toggle depends on the post handed
 * in.
 */
import { Injectable, inject } from '@angular/core';
import { NewsDTO } from '@app/api/model/news-dto';
import { NewsApiService } from '@app/api/news/news-api.service';
import { TextKey } from '@app/core/language/text-key';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { Store } from '@ngrx/store';
import { Observable, tap } from 'rxjs';
import { NewsActions } from '../state';
import type { NewsLikersDialogData } from '../ui/news-likers-dialog.component';
import type { NewsReadDialogData } from '../ui/news-read-dialog.component';

/**
 * What readers and authors do with a post. Likes, follows and confirmations are only sent from here:
 * they show when the server tells all screens of them.
 */
@Injectable({ providedIn: 'root' })
export class NewsPostService {
  private readonly api = inject(NewsApiService);
  private readonly store = inject(Store);
  private readonly dialogs = inject(DialogService);
  private readonly rowActions = inject(RowActionService);

  /**
   * A post with a `userLikeTimestamp` loses its like, one without gains it. Both directions share
   * one name, such as "like post 7".
   */
  toggleLike({ messageId, userLikeTimestamp }: NewsDTO): void {
    this.send(`like post ${messageId}`, () =>
      userLikeTimestamp
        ? this.api.removeNewsLikeUsingPOST(messageId)
        : this.api.addNewsLikeUsingPOST(messageId),
    );
  }

  toggleFollow({ messageId, followingComments }: NewsDTO): void {
    this.send(`follow post ${messageId}`, () =>
      followingComments
        ? this.api.unfollowCommentsUsingPOST(messageId)
        : this.api.followCommentsUsingPOST(messageId),
    );
  }

  markAsRead({ messageId }: NewsDTO): void {
    this.send(`read post ${messageId}`, () => this.api.markAsReadUsingPOST(messageId));
  }

  /** Asks first, and answers only when the post is gone. */
  delete(messageId: number, success?: TextKey): Observable<unknown> {
    // The dispatch hangs on the returned stream: it happens when the action emits, so the caller
    // has to subscribe, and a failure dispatches nothing.
    return this.rowActions
      .run({
        once: `delete post ${messageId}`,
        confirmDeletion: { title: 'delete_news', message: 'delete_news_warning_message' },
        // Wrapped in a function, so the API method isn't called before the row action asks for it.
        request: () => this.api.deleteNewsUsingPOST(messageId),
        success,
      })
      .pipe(tap(() => this.store.dispatch(NewsActions.newsDeleted({ messageId }))));
  }

  showLikers(data: NewsLikersDialogData): void {
    // The dialog's code is fetched on opening; its data type is a type-only import, which adds
    // nothing at run time.
    void this.dialogs.open(
      () => import('../ui/news-likers-dialog.component').then(m => m.NewsLikersDialogComponent),
      { data },
    );
  }

  showReaders(data: NewsReadDialogData): void {
    void this.dialogs.open(
      () => import('../ui/news-read-dialog.component').then(m => m.NewsReadDialogComponent),
      { data },
    );
  }

  private send(once: string, request: () => Observable<unknown>): void {
    this.rowActions.run({ once, request }).subscribe();
  }
}
