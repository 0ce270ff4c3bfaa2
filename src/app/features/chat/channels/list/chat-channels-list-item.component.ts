/*
 * Draws one channel as a row: a link with logo, name, marks and last message, and next to it a
 * button for the row's menu. Data comes in through inputs, and the row changes nothing itself; a
 * press on the button is handed to the list, which builds the menu.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { objectAddress } from '@app/core/util/object-address';
import { ChannelLogoComponent } from '@app/shared/chat/channel-logo.component';
import { PlainLinkDirective } from '@app/shared/layout/plain-link.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ChannelNameComponent } from '../../ui/channel-name.component';
import { ChatChannelsListItemMessageComponent } from './chat-channels-list-item-message.component';

/**
 * The button stands beside the link and not inside it, so pressing it does not open the channel.
 * Unread means that read is exactly false; a channel without that field looks read. The visually
 * hidden texts tell screen readers what the icon and the styling show.
 */
@Component({
  selector: 'trelva-chat-channels-list-item',
  imports: [
    ChannelLogoComponent,
    ChannelNameComponent,
    ChatChannelsListItemMessageComponent,
    MatIconButton,
    PlainLinkDirective,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <div class="row" [class.active]="active()" [class.unread]="channel().read === false">
      <a [attr.aria-current]="active() ? 'page' : null" [trelvaPlainLink]="address()">
        <trelva-channel-logo [channel]="channel()" />
        <span class="text">
          <span class="name">
            <trelva-channel-name class="ellipsis" [channel]="channel()" />
            @if (channel().muted) {
              <trelva-svg-icon icon="mute--small" />
              <span class="visually-hidden">{{ 'channel_muted' | translate }}</span>
            }
            @if (channel().read === false) {
              <span class="visually-hidden">{{ 'unread' | translate }}</span>
            }
          </span>
          @if (channel().lastMessage; as lastMessage) {
            <trelva-chat-channels-list-item-message
              class="preview ellipsis"
              [currentUserId]="currentUserId()"
              [lastMessage]="lastMessage"
            />
          }
        </span>
      </a>
      <button
        aria-haspopup="menu"
        matIconButton
        type="button"
        [attr.aria-label]="'actions_for' | translate: { name: channel().channelName || ('chat' | translate) }"
        (click)="openMenu.emit($event.currentTarget)"
      >
        <trelva-svg-icon icon="more-action--medium" />
      </button>
    </div>
  `,
  styleUrl: './chat-channels-list-item.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatChannelsListItemComponent {
  readonly channel = input.required<ChatChannelDTO>();
  /**
   * Also sets aria-current on the link, so the open channel is not marked by styling alone.
   */
  readonly active = input(false);
  /**
   * Not used by the row itself, just handed on to the preview of the last message.
   */
  readonly currentUserId = input<number>();

  /** With the button at which the menu is to open. */
  readonly openMenu = output<EventTarget | null>();

  /**
   * Built with the same helper that the creation dialog uses to navigate to a new chat.
   */
  protected readonly address = computed(() => objectAddress('channel', this.channel().channelId));
}
