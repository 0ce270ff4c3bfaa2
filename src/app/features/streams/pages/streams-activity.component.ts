import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { StreamDTO } from '@app/api/model/stream-dto';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { PendingWork } from '@app/core/events/pending-work';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { onOpenedAnew } from '@app/core/util/open-anew';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, map } from 'rxjs';
import { StreamSubscriptionService, replaceStream } from '../data/stream-subscription.service';
import { StreamCardsComponent } from '../ui/stream-cards.component';
import { StreamPostListComponent } from '../ui/stream-post-list.component';

/** The posts of all streams that the user follows, or the popular streams that the server proposes instead. */
@Component({
  selector: 'trelva-streams-activity',
  imports: [RecordStateComponent, StreamCardsComponent, StreamPostListComponent, TranslatePipe],
  template: `
    <trelva-record-state [record]="popularStreams" />
    @if (popularStreams.value(); as streams) {
      @if (streams.length) {
        <p class="hint-box">{{ 'not_subscribed_any_streams' | translate }}</p>
        <trelva-stream-cards
          detailsPath="details"
          [streams]="streams"
          (subscribe)="show(subscriptions.follow($event))"
          (unsubscribe)="show(subscriptions.leave($event))"
        />
      } @else {
        <trelva-stream-post-list />
      }
    }
  `,
  styles: `
    .hint-box {
      margin-block-end: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsActivityComponent {
  private readonly api = inject(StreamsApiService);
  private readonly work = inject(PendingWork);
  protected readonly subscriptions = inject(StreamSubscriptionService);
  private readonly posts = viewChild(StreamPostListComponent);

  protected readonly popularStreams = new LoadedRecord<StreamDTO[]>({
    load: () =>
      this.work
        .track('load', this.api.getSubscribedStreamsUsingGET(0, APP_CONSTANTS.pageSize))
        .pipe(map(answer => answer.popularStreams)),
    // A new list loads by itself.
    loaded: () => this.posts()?.reload(),
  });

  constructor() {
    // Whoever has followed a stream meanwhile sees posts in place of the popular streams.
    onOpenedAnew(() => this.popularStreams.reload());
  }

  protected show(change: Observable<StreamDTO>): void {
    change.subscribe(changed => this.popularStreams.edit(streams => replaceStream(streams, changed)));
  }
}
