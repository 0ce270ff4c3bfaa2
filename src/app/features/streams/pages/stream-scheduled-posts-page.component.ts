import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { TranslatePipe } from '@ngx-translate/core';
import { loadScheduledPosts } from '../data/scheduled-posts';
import { StreamScheduledPostListComponent } from '../ui/stream-scheduled-post-list.component';

/** The scheduled posts on a small screen. */
@Component({
  selector: 'trelva-stream-scheduled-posts-page',
  imports: [RecordStateComponent, StreamScheduledPostListComponent, TranslatePipe],
  template: `
    <section class="page page-reading">
      <header class="page-header">
        <h1 class="title-in-bar">{{ 'scheduled_posts_title' | translate }}</h1>
      </header>
      <div class="card compact">
        <trelva-record-state [record]="posts" />
        @if (posts.value(); as posts) {
          <trelva-stream-scheduled-post-list [scheduledStreamList]="posts" />
        }
      </div>
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamScheduledPostsPageComponent {
  protected readonly posts = loadScheduledPosts();
}
