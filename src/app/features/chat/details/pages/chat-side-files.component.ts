/*
 * Lists the media of the channel that is selected in the store, in a virtual scroller that reckons
 * with rows of 60 pixels. The channel id feeds the list's query, the list loads page by page
 * through the API, and each entry goes to its row together with that id. When the list reports
 * itself empty, a caption takes the place of the whole scroller. A template cache of 0 makes the
 * scroller build a fresh row for each file instead of reusing one that has scrolled out.
 */
import { ScrollingModule } from '@angular/cdk/scrolling';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { ResizeCheckViewportDirective } from '@app/shared/layout/resize-check-viewport.directive';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { VirtualListEndComponent } from '@app/shared/lists/paged-list/virtual-list-end.component';
import { Store } from '@ngrx/store';
import { selectCurrentChannelId } from '../../state';
import { ChatSideFileComponent } from '../ui/chat-side-file.component';

/** Every file that was sent in the open channel. */
@Component({
  selector: 'trelva-chat-side-files',
  imports: [
    ChatSideFileComponent,
    EmptyViewComponent,
    ResizeCheckViewportDirective,
    ScrollingModule,
    VirtualListEndComponent,
  ],
  template: `
    @if (files.isEmpty()) {
      <trelva-empty-view caption="no_data_found" />
    } @else {
      <cdk-virtual-scroll-viewport itemSize="60" trelvaResizeCheckViewport>
        <trelva-chat-side-file
          *cdkVirtualFor="let file of files.items(); templateCacheSize: 0"
          [channelId]="channelId() ?? 0"
          [file]="file"
        />
        <trelva-virtual-list-end [list]="files" [rows]="files.items().length" />
      </cdk-virtual-scroll-viewport>
    }
  `,
  styles: `
    :host,
    cdk-virtual-scroll-viewport {
      display: block;
      height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatSideFilesComponent {
  private readonly api = inject(ChatApiService);

  protected readonly channelId = inject(Store).selectSignal(selectCurrentChannelId);
  protected readonly files = new PagedList({
    // Turns a null id into undefined, so the query yields either a number or undefined. An id of 0
    // would pass through unchanged.
    query: () => this.channelId() ?? undefined,
    // Takes the id handed in with the page instead of reading the signal again, which may have
    // moved on to another channel.
    load: (page, channelId) =>
      this.api.named.listMediaOnChannelUsingGET({ channelId, page, pageSize: APP_CONSTANTS.pageSize }),
    // The same file may have been shared more than once.
    key: ({ mediaUUID, timestamp }) => `${mediaUUID} ${timestamp}`,
  });
}
