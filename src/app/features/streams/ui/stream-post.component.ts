/*
 * Shows one post with its media, its actions and its comments. What it displays is derived from
 * the post given as input, so a changed post in the store reaches the card without further steps.
 * Whether the comments are open is the card's own state: it is set once at the start, from the
 * input or an unsent draft, and from then on only by toggleComments. Deletion is left to the
 * parent, which gets an event.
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
import { RouterLink } from '@angular/router';
import { MediaDTO } from '@app/api/model/media-dto';
import { StreamPostDTO } from '@app/api/model/stream-post-dto';
import { objectAddress } from '@app/core/util/object-address';
import { MissingCodeComponent } from '@app/shared/feedback/missing-code.component';
import { FileService } from '@app/shared/files/file/file.service';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { YoutubePlayerComponent } from '@app/shared/media/youtube-player/youtube-player.component';
import { YouTubeService } from '@app/shared/media/youtube-player/youtube.service';
import { CardActionsContainerComponent } from '@app/shared/posts/card-actions/card-actions-container.component';
import { CardActionsInfoComponent } from '@app/shared/posts/card-actions/card-actions-info.component';
import { CardHeaderComponent } from '@app/shared/posts/card-header/card-header.component';
import { CommentsSectionComponent } from '@app/shared/posts/news-comments/comments-section.component';
import { NewsMediaComponent } from '@app/shared/posts/news-media/news-media.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { TranslateMsgfmtDirective } from '@app/shared/text/translate-msgfmt/translate-msgfmt.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { StreamCommentsService } from '../data/stream-comments.service';
import { StreamPostService } from '../data/stream-post.service';
import { StreamsPostOptionsMenuComponent } from './streams-post-options-menu.component';

/**
 * What the comments were opened for. Opening them at the start counts as 'reading', even when a
 * draft is the reason; 'writing' comes only through toggleComments.
 */
type CommentsPurpose = 'reading' | 'writing';

/** A post of a stream. Everybody reads it; those who follow the stream like it and comment on it. */
@Component({
  selector: 'trelva-stream-post',
  imports: [
    AsyncPipe,
    CardActionsContainerComponent,
    CardActionsInfoComponent,
    CardHeaderComponent,
    CommentsSectionComponent,
    MissingCodeComponent,
    NewsMediaComponent,
    NgxDatePipe,
    ReadMoreComponent,
    RouterLink,
    StreamsPostOptionsMenuComponent,
    TranslateMsgfmtDirective,
    TranslatePipe,
    YoutubePlayerComponent,
  ],
  templateUrl: './stream-post.component.html',
  styleUrls: [
    '../../../shared/posts/feed-card.scss',
    '../../../shared/posts/post-card.scss',
    './stream-post.component.scss',
  ],
  host: { class: 'card' },
  hostDirectives: [KeepFocusDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamPostComponent implements OnInit {
  protected readonly posts = inject(StreamPostService);
  private readonly comments = inject(StreamCommentsService);
  private readonly files = inject(FileService);
  private readonly youtube = inject(YouTubeService);

  readonly streamPost = input.required<StreamPostDTO>();
  /**
   * Only userId is asked for, and it may be missing, so any fuller user object fits as well.
   */
  readonly currentUser = input.required<{ userId?: number }>();
  readonly isUserAllowedToManageStreams = input(false);
  /** Names its stream, for where it stands outside of it. */
  readonly activateStreamTitle = input(false, { transform: booleanAttribute });
  /** The comments are open from the start. */
  readonly showComment = input(false);
  readonly isLazyLoad = input(false, { transform: booleanAttribute });

  /**
   * Carries no value, so the parent has to know which post the card stands for.
   */
  readonly deletePost = output();

  /**
   * These three cut the post down to plain values. A new like gives a new post object but the same
   * id and message, so neither the thread nor the video ids are worked out again.
   */
  private readonly postId = computed(() => this.streamPost().id);
  private readonly streamId = computed(() => this.streamPost().stream.id);
  private readonly message = computed(() => this.streamPost().message);

  protected readonly streamAddress = computed(() => objectAddress('stream', this.streamId()));
  protected readonly youtubeIds = computed(() => this.youtube.collectIds(this.message()));
  /**
   * The thread is looked up by both ids, and anew only when one of them changes.
   */
  protected readonly thread = computed(() => this.comments.threadOf(this.streamId(), this.postId()));
  /** Nothing while the comments are closed. */
  protected readonly commentsPurpose = signal<CommentsPurpose | undefined>(undefined);

  ngOnInit(): void {
    // Read here and not in the constructor, because threadOf needs the ids of a required input,
    // which is not set before. An unsent draft opens the comments so that it is in sight. As this
    // runs once, a later change of showComment neither opens nor closes them.
    const hasDraft = !!this.thread().field.value;
    this.commentsPurpose.set(this.showComment() || hasDraft ? 'reading' : undefined);
  }

  protected toggleComments(purpose: CommentsPurpose): void {
    // Open comments are closed whatever purpose is asked for. From 'reading', a call with
    // 'writing' gives undefined, and only the next such call opens them for writing.
    this.commentsPurpose.update(current => (current ? undefined : purpose));
  }

  protected downloadMedia({ url, name = '' }: MediaDTO): void {
    // Media without an address are passed over, and a missing name is handed on as an empty text.
    if (url) {
      this.files.download(url, name);
    }
  }
}
