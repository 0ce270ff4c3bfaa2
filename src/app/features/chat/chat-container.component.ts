/*
 * Lays the channel list and the routed conversation out side by side from 1194 px up, and on top
 * of one another below that, where the store's current channel id decides which of them is seen.
 * While that id is null, an empty view fills the content area and is told how many channels there
 * are. The router renders a conversation as a sibling after the outlet, which is why the outlet
 * element itself can be taken out of the layout.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { ChatSocketService } from '@app/core/chat/chat-socket.service';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatChannelsContainerComponent } from './channels/chat-channels-container.component';
import { rehearseRowsWhenIdle } from './conversation/ui/rehearse-rows';
import { selectChannelsLoaded, selectCurrentChannelId, selectVisibleChannels } from './state';
import { ChatEmptyViewComponent } from './ui/chat-empty-view.component';

/** The channels beside the open conversation; a small screen shows one of the two. */
@Component({
  selector: 'trelva-chat-container',
  imports: [ChatChannelsContainerComponent, ChatEmptyViewComponent, RouterOutlet, TranslatePipe],
  template: `
    <section class="page-fixed" [class.open]="channelId() !== null">
      <h1 class="visually-hidden">{{ 'chat' | translate }}</h1>
      <trelva-chat-channels-container />
      <div class="content">
        @if (channelId() === null) {
          <trelva-chat-empty-view [numberOfChannels]="numberOfChannels()" />
        }
        <router-outlet />
      </div>
    </section>
  `,
  styles: `
    section {
      display: grid;
      grid-template: 100% / 100%;
      background: var(--mat-sys-surface);
    }

    .content {
      position: relative;
    }

    trelva-chat-empty-view {
      height: 100%;
    }

    router-outlet {
      display: none;
    }

    @media (min-width: 1194px) {
      section {
        grid-template-columns: 360px minmax(0, 1fr);
      }

      trelva-chat-channels-container {
        border-inline-end: 1px solid var(--mat-sys-outline-variant);
      }
    }

    /* The hidden list keeps its size, and so the place to which it was scrolled. */
    @media (max-width: 1193px) {
      section > * {
        grid-area: 1 / 1;
      }

      .open > trelva-chat-channels-container {
        visibility: hidden;
      }

      :not(.open) > .content {
        display: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatContainerComponent {
  private readonly store = inject(Store);
  private readonly channels = this.store.selectSignal(selectVisibleChannels);
  private readonly isLoaded = this.store.selectSignal(selectChannelsLoaded);

  protected readonly channelId = this.store.selectSignal(selectCurrentChannelId);
  /**
   * Undefined until the channels are loaded, which keeps a list that isn't known yet apart from
   * one with 0 channels.
   */
  protected readonly numberOfChannels = computed(() =>
    this.isLoaded() ? this.channels().length : undefined,
  );

  constructor() {
    // Runs once per visit to the chat, not per channel: a change between channels swaps only the
    // child route, and this component stays.
    inject(ChatSocketService).sendStoredFrames();
    rehearseRowsWhenIdle();
  }
}
