import { ChangeDetectionStrategy, Component, inject, linkedSignal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { onOpenedAnew } from '@app/core/util/open-anew';
import { StreamDTO } from '@app/api/model/stream-dto';
import { selectCurrentUserInfo } from '@app/core/store';
import { objectAddress } from '@app/core/util/object-address';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { BackLinkComponent } from '@app/shared/layout/back-link.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { routeData } from '@app/shared/layout/route-data';
import { NewsCreatePostButtonComponent } from '@app/shared/posts/news-create-post-button.component';
import { ScheduledCountComponent } from '@app/shared/posts/scheduled-count.component';
import { Store } from '@ngrx/store';
import { ALL_STREAMS, SUBSCRIBED_TAB } from '../data/category-tab';
import { injectMoveOn } from '../data/move-on';
import { StreamSubscriptionService } from '../data/stream-subscription.service';
import { StreamDetailsContentComponent } from '../ui/stream-details-content.component';
import { StreamPostListComponent } from '../ui/stream-post-list.component';

/** One stream with its posts. Those who follow it write here. */
@Component({
  selector: 'trelva-streams-details',
  imports: [
    NewsCreatePostButtonComponent,
    ScheduledCountComponent,
    StreamDetailsContentComponent,
    StreamPostListComponent,
    BackLinkComponent,
  ],
  templateUrl: './streams-details.component.html',
  styleUrl: './streams-details.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsDetailsComponent {
  private readonly dialogs = inject(DialogService);
  private readonly subscriptions = inject(StreamSubscriptionService);
  private readonly router = inject(Router);
  private readonly moveOn = injectMoveOn();
  private readonly postList = viewChild.required(StreamPostListComponent);

  protected readonly isLarge = isLargeScreen();
  protected readonly goBack = injectGoBack();
  protected readonly user = inject(Store).selectSignal(selectCurrentUserInfo);
  protected readonly stream = linkedSignal(routeData<StreamDTO>('streamsDetails'));

  constructor() {
    onOpenedAnew(() => this.postList().reload());
  }

  protected follow(): void {
    this.subscriptions.follow(this.stream()).subscribe(stream => void this.showFollowed(stream));
  }

  protected leave(): void {
    this.subscriptions
      .leave(this.stream())
      .subscribe(() => void this.moveOn(`${SUBSCRIBED_TAB.address}/parent/${ALL_STREAMS}`));
  }

  protected showScheduledPosts(): void {
    if (this.isLarge()) {
      void this.dialogs.open(() =>
        import('../ui/stream-scheduled-posts-dialog.component').then(
          m => m.StreamScheduledPostsDialogComponent,
        ),
      );
    } else {
      void this.router.navigateByUrl('/streams/scheduled');
    }
  }

  private async showFollowed(stream: StreamDTO): Promise<void> {
    if (this.stream().id !== stream.id) {
      return; // The reader has moved on to another stream, which this same page shows.
    }
    const isStillOpen = await this.moveOn(objectAddress('stream', stream.id), { replaceUrl: true });
    // As a link from elsewhere opens it, the page is at that address already and nothing loads it anew.
    if (isStillOpen && this.stream().id === stream.id) {
      this.stream.set(stream);
      this.postList().reload();
    }
  }
}
