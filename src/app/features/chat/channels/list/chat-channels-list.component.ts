/*
 * Renders the rows of whichever pages it is given in a virtual scroller, or an empty view when
 * there are none and nothing is loading. The end component inside the scroller gets the same pages
 * object, and with it loadMore and the failure flag. Choices from a row's menu leave as an output,
 * so the list itself needs neither store nor socket.
 */
import { ScrollingModule } from '@angular/cdk/scrolling';
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { MenuService } from '@app/shared/dialogs/menu/menu.service';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { ResizeCheckViewportDirective } from '@app/shared/layout/resize-check-viewport.directive';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { VirtualListEndComponent } from '@app/shared/lists/paged-list/virtual-list-end.component';
import { ChatChannelsListItemComponent } from './chat-channels-list-item.component';

/**
 * The part of a paged list that is needed here, so that a parent can supply a plain object of
 * signals instead of a whole PagedList.
 */
export type ChannelPages = Pick<
  PagedList<ChatChannelDTO>,
  'hasFailed' | 'hasMore' | 'isLoading' | 'items' | 'loadMore'
>;

/**
 * The scroller reckons with a fixed row height of 70 pixels: 100 channels give 7000 pixels of
 * scroll height. Rows styled to another height would throw off which ones are rendered.
 */
@Component({
  selector: 'trelva-chat-channels-list',
  imports: [
    ChatChannelsListItemComponent,
    EmptyViewComponent,
    ResizeCheckViewportDirective,
    ScrollingModule,
    VirtualListEndComponent,
  ],
  template: `
    @let rows = channels().items();
    @if (rows.length || channels().isLoading()) {
      <cdk-virtual-scroll-viewport itemSize="70" trelvaResizeCheckViewport>
        <trelva-chat-channels-list-item
          *cdkVirtualFor="let channel of rows; trackBy: byId"
          [active]="channel.channelId === activeChannelId()"
          [channel]="channel"
          [currentUserId]="currentUserId()"
          (openMenu)="openMenu($event, channel)"
        />
        <trelva-virtual-list-end [list]="channels()" [rows]="rows.length" />
      </cdk-virtual-scroll-viewport>
    } @else {
      <trelva-empty-view
        captionTitle="no_chat"
        icon="ic_chat.svg"
        iconClass="svg-icon--xlarge"
        role="status"
        [caption]="isSearched() ? 'Try to refine your query and try again.' : undefined"
      />
    }
  `,
  styles: `
    :host {
      flex: 1;
      min-height: 0;
    }

    trelva-empty-view {
      color: var(--mat-sys-on-surface-variant);
    }

    cdk-virtual-scroll-viewport {
      height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatChannelsListComponent {
  private readonly menus = inject(MenuService);

  readonly channels = input.required<ChannelPages>();
  /**
   * With null or undefined no row is active, as neither equals a channel's id.
   */
  readonly activeChannelId = input<number | null>();
  readonly currentUserId = input<number>();
  /**
   * Affects just the empty view, which then suggests refining the query.
   */
  readonly isSearched = input(false);

  readonly changeReadStatus = output<{ channelId: number; isRead: boolean }>();

  /**
   * Lets a row keep its elements when the store delivers a new object for the same channel.
   */
  protected readonly byId = (_: number, { channelId }: ChatChannelDTO) => channelId;

  protected openMenu(origin: EventTarget | null, { channelId, read }: ChatChannelDTO): void {
    // The same test as in the row, so the menu fits the look: a channel without read is offered
    // "mark as unread".
    const isUnread = read === false;
    void this.menus.open(origin, [
      {
        text: isUnread ? 'channel_mark_as_read' : 'channel_mark_as_unread',
        icon: 'message-checks--small',
        // Emits the status wanted, the opposite of the present one. For channel 12 with read
        // false, isUnread is true and the output is channelId 12 with isRead true.
        run: () => this.changeReadStatus.emit({ channelId, isRead: isUnread }),
      },
    ]);
  }
}
