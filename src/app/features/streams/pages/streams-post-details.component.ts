import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  computed,
  effect,
  inject,
  untracked,
} from '@angular/core';
import { StreamPostDTO } from '@app/api/model/stream-post-dto';
import { selectCanManageStreams, selectCurrentUserInfo } from '@app/core/store';
import { afterNavigation } from '@app/core/util/after-navigation';
import { objectAddress } from '@app/core/util/object-address';
import { LoadingFailedComponent } from '@app/shared/feedback/loading-failed.component';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { BackLinkComponent } from '@app/shared/layout/back-link.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { routeData } from '@app/shared/layout/route-data';
import { Store } from '@ngrx/store';
import { StreamPostService } from '../data/stream-post.service';
import { StreamPostsActions, selectRouteStreamPost, selectStreamPostsFailed } from '../state';
import { StreamPostComponent } from '../ui/stream-post.component';

/** One post with its comments: where copied links, search hits and notifications lead. */
@Component({
  selector: 'trelva-streams-post-details',
  imports: [LoadingFailedComponent, LoadingSpinnerComponent, StreamPostComponent, BackLinkComponent],
  template: `
    @if (isLarge()) {
      <trelva-back-link (goBack)="goBack(streamAddress())" />
    }
    <!-- Another post gets another card, which opens that post's comments. -->
    @for (post of shownPosts(); track post.id) {
      <trelva-stream-post
        activateStreamTitle
        [currentUser]="user()"
        [isUserAllowedToManageStreams]="canManage()"
        [showComment]="!post.commentsDisabled"
        [streamPost]="post"
        (deletePost)="deletePost(post)"
      />
    } @empty {
      @if (hasFailed()) {
        <trelva-loading-failed (retry)="load()" />
      } @else {
        <trelva-loading-spinner hideText />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsPostDetailsComponent {
  private readonly store = inject(Store);
  private readonly posts = inject(StreamPostService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly afterNavigation = afterNavigation<unknown>();
  private readonly resolved = routeData<StreamPostDTO>('post');
  private readonly post = this.store.selectSignal(selectRouteStreamPost);

  protected readonly isLarge = isLargeScreen();
  protected readonly goBack = injectGoBack();
  protected readonly shownPosts = computed(() => [this.post()].filter(post => !!post));
  protected readonly streamAddress = computed(() => objectAddress('stream', this.resolved().stream.id));
  protected readonly hasFailed = this.store.selectSignal(selectStreamPostsFailed);
  protected readonly user = this.store.selectSignal(selectCurrentUserInfo);
  protected readonly canManage = this.store.selectSignal(selectCanManageStreams);

  constructor() {
    effect(() => {
      this.resolved();
      untracked(() => this.load());
    });
  }

  protected load(): void {
    const { id, stream } = this.resolved();
    this.store.dispatch(StreamPostsActions.loadStreamPostDetails({ streamId: stream.id, streamPostId: id }));
  }

  protected deletePost(post: StreamPostDTO): void {
    this.posts
      .delete(post)
      .pipe(this.afterNavigation)
      .subscribe(() => !this.destroyRef.destroyed && this.goBack(this.streamAddress()));
  }
}
