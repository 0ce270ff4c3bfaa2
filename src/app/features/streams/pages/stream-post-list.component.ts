/*
 * Shows a list of posts that lives in the store, or popular streams in its place. The popular
 * streams are loaded first and act as a switch: once they turn out to be empty, an effect clears
 * the posts and asks for the first page, and the end of the list asks for further ones. Which
 * posts are asked for depends on the id in the address. Following a stream from a card edits the
 * popular streams in place and leaves the posts alone.
 */
import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { StreamDTO } from '@app/api/model/stream-dto';
import { StreamPostDTO } from '@app/api/model/stream-post-dto';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { selectCanManageStreams, selectCurrentUserInfo } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { onPressedAgain } from '@app/core/util/open-anew';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { WindowedListComponent } from '@app/shared/lists/windowed-list/windowed-list.component';
import { WindowedRowDirective } from '@app/shared/lists/windowed-list/windowed-row.directive';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, map, of } from 'rxjs';
import { DISCOVER_TAB } from '../data/category-tab';
import { StreamPostService } from '../data/stream-post.service';
import { StreamSubscriptionService, replaceStream } from '../data/stream-subscription.service';
import {
  StreamPostsActions,
  selectAllStreamPosts,
  selectStreamPostsFailed,
  selectStreamPostsHasMore,
  selectStreamPostsLoading,
} from '../state';
import { StreamPostComponent } from '../ui/stream-post.component';
import { StreamCardsComponent } from '../ui/stream-cards.component';

/**
 * The posts of the stream whose `id` the address names, else those of all streams that the user follows.
 * Somebody to whom the server proposes popular streams sees these instead.
 */
@Component({
  selector: 'trelva-stream-post-list',
  imports: [
    EmptyViewComponent,
    PagedListEndComponent,
    RecordStateComponent,
    StreamCardsComponent,
    StreamPostComponent,
    TranslatePipe,
    WindowedListComponent,
    WindowedRowDirective,
  ],
  templateUrl: './stream-post-list.component.html',
  styles: `
    :host {
      display: block;
    }

    /* Every card brings the space below it: only so the height of a card is its own affair. */
    trelva-stream-post,
    .hint-box {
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
  private readonly api = inject(StreamsApiService);
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly posts = inject(StreamPostService);
  protected readonly subscriptions = inject(StreamSubscriptionService);

  /**
   * On unless it is set to false; the transform also accepts it as a bare attribute.
   */
  readonly showPopularStreams = input(true, { transform: booleanAttribute });

  /**
   * Undefined means that the address names no stream. It is kept apart from a number by
   * comparison, not by truth, so that an id of 0 would still count as a stream.
   */
  protected readonly streamId = toSignal(
    inject(ActivatedRoute).params.pipe(map(({ id }) => (id === undefined ? undefined : Number(id)))),
  );
  protected readonly user = this.store.selectSignal(selectCurrentUserInfo);
  protected readonly canManage = this.store.selectSignal(selectCanManageStreams);

  /**
   * When popular streams aren't wanted, an empty list stands in for the answer without a request.
   * The effect below waits for an empty list, so the posts load in this case too.
   */
  protected readonly popularStreams = new LoadedRecord<StreamDTO[]>({
    load: () =>
      this.showPopularStreams()
        ? this.api
            .getSubscribedStreamsUsingGET(0, APP_CONSTANTS.pageSize)
            .pipe(map(answer => answer.popularStreams))
        : of([]),
  });
  /**
   * Gathers what the end of the list needs to know. The signals come from the store and are shared
   * by whatever else reads it.
   */
  protected readonly list = {
    items: this.store.selectSignal(selectAllStreamPosts),
    hasMore: this.store.selectSignal(selectStreamPostsHasMore),
    hasFailed: this.store.selectSignal(selectStreamPostsFailed),
    isLoading: this.store.selectSignal(selectStreamPostsLoading),
    // Wrapped in an arrow function, so that it can be handed on without losing its object.
    loadMore: () => this.loadMore(),
  };

  constructor() {
    effect(() => {
      // Read for the sake of the dependency: another stream in the address starts the list anew
      // although the popular streams stay the same.
      this.streamId();
      // Undefined until the answer is there, and then the comparison is false. So neither a
      // pending answer nor a list with streams in it loads any posts.
      if (this.popularStreams.value()?.length === 0) {
        // The reload reads whether a page is loading. Tracked, that signal would start the effect
        // again when the page has arrived, and the list would be cleared and loaded without end.
        untracked(() => this.reload());
      }
    });
    // Whoever has followed a stream meanwhile sees posts in place of the popular streams.
    onPressedAgain(() => this.popularStreams.reload());
  }

  /** Forgets the posts, and loads the first page. */
  reload(): void {
    // The reset goes first, because loadMore looks at the state it leaves behind and asks for
    // nothing while a page is loading.
    this.store.dispatch(StreamPostsActions.resetStreamPosts());
    this.loadMore();
  }

  /**
   * Takes the pending follow or leave of a card. The list keeps its length, so the effect doesn't
   * mistake the change for an empty list, and the card stays until the tab is pressed again.
   */
  protected show(change: Observable<StreamDTO>): void {
    change.subscribe(changed => this.popularStreams.edit(streams => replaceStream(streams, changed)));
  }

  protected deletePost(post: StreamPostDTO): void {
    // The subscription is what sends the request. The post vanishes through the store, so there is
    // nothing left to do with the answer.
    this.posts.delete(post).subscribe();
  }

  protected discover(): void {
    void this.router.navigateByUrl(DISCOVER_TAB.address);
  }

  /**
   * Asks for the next page without naming its number, which is left to the store. The check keeps
   * a second call from asking while a page is under way.
   */
  private loadMore(): void {
    const streamId = this.streamId();
    if (!this.list.isLoading()) {
      this.store.dispatch(
        streamId === undefined
          ? StreamPostsActions.nextStreamsPostsForActivity()
          : StreamPostsActions.nextSubscribedStreamPosts({ streamId }),
      );
    }
  }
}
