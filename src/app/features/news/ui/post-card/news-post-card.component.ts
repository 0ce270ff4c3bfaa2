/*
 * Derives what a post card shows from its inputs and from the comments in the store, and carries
 * out what the user does there. Simple actions go through `sendOnce`, which drops repeats and
 * reports failures. Added, edited and deleted comments reach the store only after the server has
 * answered, with values from that answer. The store holds one list of comments, from which the
 * card filters its own, and pinning is left to its service.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  OnInit,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { FormControl } from '@angular/forms';
import { Router } from '@angular/router';
import { MediaDTO } from '@app/api/model/media-dto';
import { NewsDTO } from '@app/api/model/news-dto';
import { NewsApiService } from '@app/api/news/news-api.service';
import { CardActionsContainerComponent } from '@app/shared/posts/card-actions/card-actions-container.component';
import { CardActionsInfoComponent } from '@app/shared/posts/card-actions/card-actions-info.component';
import { CardHeaderComponent } from '@app/shared/posts/card-header/card-header.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { FileService } from '@app/shared/files/file/file.service';
import { NewsCommentsListComponent } from '@app/shared/posts/news-comments/news-comments-list.component';
import { NewsPostCommentsComponent } from '@app/shared/posts/news-comments/news-post-comments.component';
import { EditComment } from '@app/shared/posts/news-comments/post-comment';
import { NewsMediaComponent } from '@app/shared/posts/news-media/news-media.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { PostTimePipe } from '@app/shared/text/pipes/post-time.pipe';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { YoutubePlayerComponent } from '@app/shared/media/youtube-player/youtube-player.component';
import { YouTubeService } from '@app/shared/media/youtube-player/youtube.service';
import { Store } from '@ngrx/store';
import { Observable, finalize, tap } from 'rxjs';
import { NewsPermissions } from '../../data/news-permissions';
import { NewsPinRequest, NewsPinningService } from '../../data/news-pinning.service';
import {
  NewsActions,
  NewsCommentsActions,
  selectAllComments,
  selectCommentPages,
  selectRouteNewsId,
} from '../../state';
import type { NewsLikersDialogData } from '../likers-dialog/news-likers-dialog.component';
import { NewsOptionsMenuComponent } from '../options-menu/news-options-menu.component';
import { NewsPostCardHeaderBarComponent } from '../post-card-header-bar/news-post-card-header-bar.component';
import { NewsPostTranslationComponent } from '../post-translation/news-post-translation.component';
import type { NewsReadDialogData } from '../read-dialog/news-read-dialog.component';
import { NewsTagsComponent } from '../tags/news-tags.component';

/**
 * A post with all that its readers and its author do with it. Likes, follows and confirmations are only
 * sent from here: they show when the server tells all screens of them.
 */
@Component({
  selector: 'trelva-news-post-card',
  imports: [
    AsyncPipe,
    CardActionsContainerComponent,
    CardActionsInfoComponent,
    CardHeaderComponent,
    NewsCommentsListComponent,
    NewsMediaComponent,
    NewsOptionsMenuComponent,
    NewsPostCardHeaderBarComponent,
    NewsPostCommentsComponent,
    NewsPostTranslationComponent,
    NewsTagsComponent,
    NgxDatePipe,
    PostTimePipe,
    ReadMoreComponent,
    YoutubePlayerComponent,
  ],
  templateUrl: './news-post-card.component.html',
  styleUrls: ['../feed-card.scss', './news-post-card.component.scss'],
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsPostCardComponent implements OnInit {
  private readonly api = inject(NewsApiService);
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly files = inject(FileService);
  private readonly youtube = inject(YouTubeService);
  private readonly pinning = inject(NewsPinningService);
  private readonly drafts = inject(DraftsService);

  readonly news = input.required<NewsDTO>();
  readonly userNewsPermissions = input<NewsPermissions>();
  readonly isAuthor = input(false);
  /** The reader's own, for the field in which they comment. */
  readonly avatar = input<MediaDTO>();
  readonly screenName = input('');
  readonly currentUserId = input<number>();
  readonly isGuestUser = input(false);
  readonly isGuestUserAllowedToCommentAndSeeLikes = input(false);
  readonly isAutomaticTranslationsEnabled = input(false);
  readonly pinnedEnterpriseNewsId = input<number>();
  readonly isManageAllowed = input(false);
  /** The tag by which the feed is filtered. */
  readonly highlightedTag = input('');
  readonly isTagsInteractionAllowed = input(true, { transform: booleanAttribute });
  /** The comments are open from the start. */
  readonly showComment = input(false);
  readonly isLazyLoad = input(false, { transform: booleanAttribute });

  /** A tag to filter the feed by; empty to end that filter. */
  readonly filterByTag = output<string>();

  /**
   * Undefined when the current route isn't that of a single post; `deleteNews` uses this to decide
   * whether to leave the page.
   */
  private readonly routeNewsId = this.store.selectSignal(selectRouteNewsId);
  private readonly allComments = this.store.selectSignal(selectAllComments);
  private readonly commentPages = this.store.selectSignal(selectCommentPages);
  /**
   * Kinds of request that are on their way from this card. An entry stands for the kind, not for a
   * target, so while one comment is being deleted a second deletion is dropped as well.
   */
  private readonly running = new Set<'like' | 'follow' | 'read' | 'delete comment'>();
  private readonly message = computed(() => this.news().message);

  protected readonly messageId = computed(() => this.news().messageId);
  protected readonly youtubeIds = computed(() => this.youtube.collectIds(this.message()));
  protected readonly isEnterpriseNews = computed(() => !!this.news().target.enterprise);
  /**
   * An author isn't asked to confirm their own post; for others the request ends once
   * `markedAsRead` is set.
   */
  protected readonly isConfirmationAwaited = computed(() => {
    const { markAsReadEnabled, markedAsRead } = this.news();
    return markAsReadEnabled && !markedAsRead && !this.isAuthor();
  });
  protected readonly mayInteract = computed(
    () => !this.isGuestUser() || this.isGuestUserAllowedToCommentAndSeeLikes(),
  );
  /**
   * One like is enough for every reader. Comments count only for those who may interact, and a
   * post with confirmation has counters for managers even when all counts are 0.
   */
  protected readonly hasCounters = computed(() => {
    const { likesCount, commentsCount, markAsReadEnabled } = this.news();
    return (
      !!likesCount || (!!commentsCount && this.mayInteract()) || (markAsReadEnabled && this.isManageAllowed())
    );
  });

  protected readonly isCommentsEnabled = signal(false);
  /**
   * The post's id is part of the draft's name, for instance 'comment on post 42', so each post has
   * its own field and changing the wording would change where the draft is looked up.
   */
  protected readonly commentField = computed(() =>
    this.drafts.textField(`comment on post ${this.messageId()}`),
  );
  /**
   * Filters the shared list by parent, so comments on other posts don't show up here.
   */
  protected readonly comments = computed(() =>
    this.allComments().filter(({ parentId }) => parentId === this.messageId()),
  );
  protected readonly commentsState = computed(() => this.commentPages()[this.messageId()]);

  ngOnInit(): void {
    // A kept draft opens the comments as well, so that unsent text isn't hidden. The flag is still
    // false at this point, so the toggling call opens them and loads page 0.
    if (this.showComment() || this.commentField().value) {
      this.onActivatingComments(this.messageId(), false, 0);
    }
  }

  /** Opens or closes the comments, or with `keepOpen` loads a further page of them. */
  onActivatingComments(messageId: number, keepOpen: boolean, page = 0): void {
    // Only a call without `keepOpen` toggles. Closing ends at the next check and loads nothing;
    // `keepOpen` on closed comments ends there too, so pages are requested only for open ones.
    if (!keepOpen) {
      this.isCommentsEnabled.update(isOpen => !isOpen);
    }
    if (!this.isCommentsEnabled()) {
      return;
    }
    // A fresh opening dispatches the reset before the load, so that page 0 starts a new list. A
    // further page, such as page 1 with `keepOpen`, skips the reset and leaves the loaded comments
    // alone.
    if (page === 0 && !keepOpen) {
      this.store.dispatch(NewsCommentsActions.resetCommentsList({ parentNewsId: messageId }));
    }
    this.store.dispatch(NewsCommentsActions.loadComments({ parentNewsId: messageId, page }));
  }

  /**
   * `isLiked` is the state before the click, so true takes the like back.
   */
  likeUnlikeNews(isLiked: boolean, messageId: number): void {
    this.sendOnce('like', () =>
      isLiked ? this.api.removeNewsLikeUsingPOST(messageId) : this.api.addNewsLikeUsingPOST(messageId),
    );
  }

  followNews(messageId: number, isFollowing: boolean): void {
    this.sendOnce('follow', () =>
      isFollowing
        ? this.api.unfollowCommentsUsingPOST(messageId)
        : this.api.followCommentsUsingPOST(messageId),
    );
  }

  readNews(messageId: number): void {
    this.sendOnce('read', () => this.api.markAsReadUsingPOST(messageId));
  }

  async deleteNews(messageId: number): Promise<void> {
    const isSure = await this.dialogs.open(() =>
      import('../delete-dialog/news-delete-dialog.component').then(m => m.NewsDeleteDialogComponent),
    );
    // Any falsy result of the dialog counts as no, so the request needs an explicit yes.
    if (!isSure) {
      return;
    }
    this.api.deleteNewsUsingPOST(messageId).subscribe({
      next: deleted => {
        // Read before the dispatch, so that nothing which reacts to the deletion can change the
        // answer first.
        const isOnItsOwnPage = this.routeNewsId() !== undefined;
        this.store.dispatch(NewsActions.newsDeleted({ messageId: deleted.messageId }));
        if (isOnItsOwnPage) {
          // Replaces the history entry, so that the back button doesn't lead to the page of the
          // deleted post.
          void this.router.navigateByUrl('/home', { replaceUrl: true });
        }
      },
      error: this.showError,
    });
  }

  /**
   * Sends the trimmed text: ' Hi ' goes out as 'Hi', and blanks alone send nothing. The field is
   * cleared only on success, so after a failure the text is still there to send again.
   */
  addNewComment(messageId: number, field: FormControl<string>): void {
    const message = field.value.trim();
    if (!message) {
      return;
    }
    // Locks the field while the request runs, which prevents edits that the later reset would wipe
    // out. `finalize` unlocks it after success and failure alike.
    field.disable();
    this.api
      .createCommentUsingPOST(messageId, { message })
      .pipe(finalize(() => field.enable()))
      .subscribe({
        next: comment => {
          this.store.dispatch(NewsCommentsActions.commentAdded({ comment }));
          field.reset();
        },
        error: this.showError,
      });
  }

  /**
   * Returns the request instead of subscribing, so the caller subscribes and deals with errors.
   * The store gets the text from the server's answer, not the one that was sent.
   */
  protected readonly editComment: EditComment = ({ parentId, commentId, message }) =>
    this.api
      .updateCommentUsingPOST(parentId, commentId, { message })
      .pipe(
        tap(saved =>
          this.store.dispatch(NewsCommentsActions.commentEdited({ commentId, message: saved.message })),
        ),
      );

  /**
   * In the answer `messageId` is the comment's own id and `parentId` the post's, hence the changed
   * names in the action.
   */
  deleteComment(messageId: number, commentId: number): void {
    this.sendOnce(
      'delete comment',
      () => this.api.deleteCommentUsingPOST(messageId, commentId),
      deleted =>
        this.store.dispatch(
          NewsCommentsActions.commentDeleted({
            parentNewsId: deleted.parentId,
            commentId: deleted.messageId,
          }),
        ),
    );
  }

  /**
   * Reports progress to the store by comment and doesn't use `running`, so likes on different
   * comments can be on their way together. The start is dispatched before the request and the end
   * in `finalize`, so the end follows a failure too.
   */
  likeCommentOnPost(parentId: number, commentId: number, isLiked: boolean): void {
    this.store.dispatch(NewsCommentsActions.processingCommentLike({ commentId }));
    const request$ = isLiked
      ? this.api.removeNewsCommentLikeUsingPOST(parentId, commentId)
      : this.api.addNewsCommentLikeUsingPOST(parentId, commentId);
    request$
      .pipe(finalize(() => this.store.dispatch(NewsCommentsActions.processedCommentLike({ commentId }))))
      .subscribe({
        next: ({ likesCount, userLikeTimestamp }) =>
          this.store.dispatch(
            NewsCommentsActions.updateCommentLike({ commentId, likesCount, userLikeTimestamp }),
          ),
        error: this.showError,
      });
  }

  /**
   * The dialog's code is loaded on opening; only its data type is imported above, with `import
   * type`, which leaves nothing in the running code.
   */
  openLikersDialog(data: NewsLikersDialogData): void {
    void this.dialogs.open(
      () => import('../likers-dialog/news-likers-dialog.component').then(m => m.NewsLikersDialogComponent),
      { data },
    );
  }

  openReadDialog(data: NewsReadDialogData): void {
    void this.dialogs.open(
      () => import('../read-dialog/news-read-dialog.component').then(m => m.NewsReadDialogComponent),
      { data },
    );
  }

  downloadMedia({ url, name }: MediaDTO): void {
    if (url) {
      this.files.download(url, name ?? '');
    }
  }

  /**
   * This and the next two handlers pass straight on to the service without waiting for it; the
   * card changes nothing itself.
   */
  onPinningNews(request: NewsPinRequest): void {
    void this.pinning.pin(request);
  }

  onUnpinNews(messageId: number, isEnterpriseNews: boolean): void {
    void this.pinning.unpin(messageId, isEnterpriseNews);
  }

  onRemoveTimeRestriction(messageId: number): void {
    void this.pinning.removeTimeRestriction(messageId);
  }

  /**
   * An arrow function in a field keeps `this`, so it can be handed to `subscribe` as it is.
   */
  private readonly showError = (error: unknown) => {
    this.notices.failure(error);
  };

  /** A second click while the first is on its way sends nothing. */
  private sendOnce<Answer>(
    kind: 'like' | 'follow' | 'read' | 'delete comment',
    request: () => Observable<Answer>,
    next?: (answer: Answer) => void,
  ): void {
    if (this.running.has(kind)) {
      return;
    }
    // Added before the request starts and removed in `finalize`, so a failure frees the kind for
    // another try.
    this.running.add(kind);
    request()
      .pipe(finalize(() => this.running.delete(kind)))
      .subscribe({ next, error: this.showError });
  }
}
