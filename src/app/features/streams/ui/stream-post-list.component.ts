/*
 * Shows the posts of the store as a list that grows page by page. The component holds no posts
 * itself: it dispatches requests, effects and reducer fill the state, and the signals in `list`
 * bring the result to the template. That state is shared by the whole feature, so a list that
 * opens or changes its stream must reset it first, and two lists cannot show different posts at
 * the same time.
 */
import { ChangeDetectionStrategy, Component, effect, inject, input, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { StreamPostDTO } from '@app/api/model/stream-post-dto';
import { selectCanManageStreams, selectCurrentUserInfo } from '@app/core/store';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { WindowedListComponent } from '@app/shared/lists/windowed-list/windowed-list.component';
import { WindowedRowDirective } from '@app/shared/lists/windowed-list/windowed-row.directive';
import { Store } from '@ngrx/store';
import { DISCOVER_TAB } from '../data/category-tab';
import { StreamPostService } from '../data/stream-post.service';
import {
  StreamPostsActions,
  selectAllStreamPosts,
  selectStreamPostsFailed,
  selectStreamPostsHasMore,
  selectStreamPostsLoading,
} from '../state';
import { StreamPostComponent } from './stream-post.component';

/** The posts of one stream, or of all that the user follows. */
@Component({
  selector: 'trelva-stream-post-list',
  imports: [
    EmptyViewComponent,
    PagedListEndComponent,
    StreamPostComponent,
    WindowedListComponent,
    WindowedRowDirective,
  ],
  templateUrl: './stream-post-list.component.html',
  styles: `
    :host {
      display: block;
    }

    /* Every card brings the space below it: only so the height of a card is its own affair. */
    trelva-stream-post {
      margin-block-end: 16px;
    }

    .below-stream {
      padding-block: 48px;
    }
  `,
  hostDirectives: [KeepFocusDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamPostListComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly posts = inject(StreamPostService);

  /**
   * Left out for the posts of all followed streams.
   */
  readonly streamId = input<number>();

  protected readonly user = this.store.selectSignal(selectCurrentUserInfo);
  protected readonly canManage = this.store.selectSignal(selectCanManageStreams);
  protected readonly list = {
    items: this.store.selectSignal(selectAllStreamPosts),
    hasMore: this.store.selectSignal(selectStreamPostsHasMore),
    hasFailed: this.store.selectSignal(selectStreamPostsFailed),
    isLoading: this.store.selectSignal(selectStreamPostsLoading),
    loadMore: () => this.loadMore(),
  };

  constructor() {
    // The first run comes after the inputs are set and does the opening load; later runs follow a
    // change of streamId. Without untracked, the isLoading read in loadMore would become a
    // dependency too, and the end of each load would start another reload.
    effect(() => {
      this.streamId();
      untracked(() => this.reload());
    });
  }

  /** Forgets the posts, and loads the first page. */
  reload(): void {
    // Has to come before loadMore. It sets isLoading to false, without which loadMore would do
    // nothing while a request is under way, and page to 0, which the effect reads for the new
    // request. It also ends the old request.
    this.store.dispatch(StreamPostsActions.resetStreamPosts());
    this.loadMore();
  }

  /**
   * Does not touch the list itself: a post leaves it when the reducer receives deleteStreamPost.
   */
  protected deletePost(post: StreamPostDTO): void {
    this.posts.delete(post).subscribe();
  }

  protected discover(): void {
    void this.router.navigateByUrl(DISCOVER_TAB.address);
  }

  /**
   * Asks for the page whose number stands in the state, so it serves the first page as well as the
   * following ones.
   */
  private loadMore(): void {
    const streamId = this.streamId();
    // A second request would make the effect drop the one under way. The flag is shared with the
    // loading of a single post, which therefore holds back a page as well.
    if (!this.list.isLoading()) {
      this.store.dispatch(
        streamId === undefined
          ? StreamPostsActions.nextStreamsPostsForActivity()
          : StreamPostsActions.nextSubscribedStreamPosts({ streamId }),
      );
    }
  }
}
