/*
 * Turns one news object and the reader's rights into the state that a post card shows: whether to
 * ask for confirmation, whether counters appear, which videos the text holds and what the comments
 * are open for. The derived values are computed from the inputs, so they follow a replaced `news`
 * object without further code. The one value the card itself writes is `commentsPurpose`;
 * deletion, people lists and downloads go to the injected services.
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
import { MediaDTO } from '@app/api/model/media-dto';
import { NewsDTO } from '@app/api/model/news-dto';
import { MissingCodeComponent } from '@app/shared/feedback/missing-code.component';
import { CardActionsContainerComponent } from '@app/shared/posts/card-actions/card-actions-container.component';
import { CardActionsInfoComponent } from '@app/shared/posts/card-actions/card-actions-info.component';
import { CardHeaderComponent } from '@app/shared/posts/card-header/card-header.component';
import { FileService } from '@app/shared/files/file/file.service';
import { NewsMediaComponent } from '@app/shared/posts/news-media/news-media.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { PostTimePipe } from '@app/shared/text/pipes/post-time.pipe';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { YoutubePlayerComponent } from '@app/shared/media/youtube-player/youtube-player.component';
import { YouTubeService } from '@app/shared/media/youtube-player/youtube.service';
import { CommentsSectionComponent } from '@app/shared/posts/news-comments/comments-section.component';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { NewsCommentsService } from '../data/news-comments.service';
import { NewsPostService } from '../data/news-post.service';
import { NewsPermissions } from '../data/news-permissions';
import { NewsPinningService } from '../data/news-pinning.service';
import { NewsOptionsMenuComponent } from './news-options-menu.component';
import { NewsPostCardHeaderBarComponent } from './news-post-card-header-bar.component';
import { NewsPostTranslationComponent } from './news-post-translation.component';
import { NewsTagsComponent } from './news-tags.component';

/**
 * This class only stores the purpose; either value means that the comments are open.
 */
type CommentsPurpose = 'reading' | 'writing';

/** A post with all that its readers and its author do with it. */
@Component({
  selector: 'trelva-news-post-card',
  imports: [
    AsyncPipe,
    CardActionsContainerComponent,
    CardActionsInfoComponent,
    CardHeaderComponent,
    CommentsSectionComponent,
    MissingCodeComponent,
    NewsMediaComponent,
    NewsOptionsMenuComponent,
    NewsPostCardHeaderBarComponent,
    NewsPostTranslationComponent,
    NewsTagsComponent,
    NgxDatePipe,
    PostTimePipe,
    ReadMoreComponent,
    YoutubePlayerComponent,
  ],
  templateUrl: './news-post-card.component.html',
  styleUrls: ['../../../shared/posts/feed-card.scss', '../../../shared/posts/post-card.scss'],
  host: { class: 'card' },
  hostDirectives: [KeepFocusDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsPostCardComponent implements OnInit {
  protected readonly posts = inject(NewsPostService);
  protected readonly pinning = inject(NewsPinningService);
  private readonly comments = inject(NewsCommentsService);
  private readonly files = inject(FileService);
  private readonly youtube = inject(YouTubeService);

  readonly news = input.required<NewsDTO>();
  readonly userNewsPermissions = input<NewsPermissions>();
  readonly isAuthor = input(false);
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

  private readonly messageId = computed(() => this.news().messageId);
  /**
   * A step between `news` and its users: when a new object brings the same text, this value stays
   * equal and `youtubeIds` isn't worked out again.
   */
  private readonly message = computed(() => this.news().message);

  protected readonly youtubeIds = computed(() => this.youtube.collectIds(this.message()));
  protected readonly isEnterpriseNews = computed(() => !!this.news().target.enterprise);
  /**
   * True only when confirmation is asked for, hasn't been given and the reader isn't the author.
   */
  protected readonly isConfirmationAwaited = computed(() => {
    const { markAsReadEnabled, markedAsRead } = this.news();
    return markAsReadEnabled && !markedAsRead && !this.isAuthor();
  });
  protected readonly mayInteract = computed(
    () => !this.isGuestUser() || this.isGuestUserAllowedToCommentAndSeeLikes(),
  );
  /**
   * Decides whether there is any counter to show. A like is enough for every reader, comments
   * count only for those who may interact, and confirmations, even at zero, only for managers.
   * With 0 likes and 4 comments, a guest without the permission gets false if the post asks for no
   * confirmation.
   */
  protected readonly hasCounters = computed(() => {
    const { likesCount, commentsCount, markAsReadEnabled } = this.news();
    return (
      !!likesCount || (!!commentsCount && this.mayInteract()) || (markAsReadEnabled && this.isManageAllowed())
    );
  });

  /**
   * Goes through `messageId`, so a refreshed `news` object with the same id doesn't call
   * `threadOf` again.
   */
  protected readonly thread = computed(() => this.comments.threadOf(this.messageId()));
  /** What the comments are open for; nothing while they are closed. */
  protected readonly commentsPurpose = signal<CommentsPurpose | undefined>(undefined);

  /**
   * Required inputs can't be read before they are set, so the first look at the thread waits until
   * here. Text already in the thread's field opens the comments too, which keeps an unfinished
   * comment in sight.
   */
  ngOnInit(): void {
    if (this.showComment() || this.thread().field.value) {
      this.commentsPurpose.set('reading');
    }
  }

  /**
   * Closes whatever is open, without switching: with the comments open for 'reading', a call with
   * 'writing' sets undefined, and only the next call opens them for 'writing'.
   */
  protected toggleComments(purpose: CommentsPurpose): void {
    this.commentsPurpose.update(current => (current ? undefined : purpose));
  }

  protected showLikers({ messageId, likesCount }: NewsDTO): void {
    this.posts.showLikers({ messageId, likesCount, contentType: 'NEWS_LIKES' });
  }

  /**
   * The total is the sum of both counts: 3 read and 7 unread make 10 recipients.
   */
  protected showReaders({ messageId, readCount, unreadCount }: NewsDTO): void {
    this.posts.showReaders({
      messageId,
      type: 'NEWS_READ',
      readCount,
      recipientCount: readCount + unreadCount,
      confirmMessage: 'mark_as_read_user_confirmed',
      notConfirmMessage: 'mark_as_read_no_user_confirmed',
    });
  }

  protected deleteNews(): void {
    this.posts.delete(this.messageId()).subscribe();
  }

  /**
   * Media without an address is skipped; a missing name is passed on as an empty string.
   */
  protected downloadMedia({ url, name }: MediaDTO): void {
    if (url) {
      this.files.download(url, name ?? '');
    }
  }
}
