/*
 * Heads the channel's details with its picture, its name and, for an administrator, an edit
 * button. One computed value decides the layout: if it yields a picture, the host gets the
 * portrait class and stacks everything in a centred column, otherwise the channel logo component
 * stands in a row with the name. Editing itself is left to the parent, which receives the channel
 * through an output.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { ChannelLogoComponent } from '@app/shared/chat/channel-logo.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ChannelNameComponent } from '../../ui/channel-name.component';

/** A channel's picture and name: one picture stands large above the name, several small beside it. */
@Component({
  selector: 'trelva-chat-side-details-header',
  imports: [
    AvatarComponent,
    ChannelLogoComponent,
    ChannelNameComponent,
    MatIconButton,
    MatTooltip,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @if (portrait(); as portrait) {
      <trelva-avatar
        size="large"
        [isCursorPointer]="false"
        [isOutOfOffice]="portrait.isOutOfOffice"
        [logoUrl]="portrait.url"
        [titleText]="portrait.name"
      />
    } @else {
      <trelva-channel-logo [channel]="channel()" />
    }
    <h3><trelva-channel-name [channel]="channel()" /></h3>
    @if (isCurrentUserAdmin()) {
      <button
        matIconButton
        type="button"
        [attr.aria-label]="'edit_chat_details' | translate"
        [matTooltip]="'edit_chat_details' | translate"
        (click)="editChatDetails.emit(channel())"
      >
        <trelva-svg-icon icon="edit--small" size="medium" />
      </button>
    }
  `,
  styles: `
    :host {
      --channel-logo: 56px;

      position: relative;
      display: flex;
      align-items: center;
      gap: 12px;
      padding: 24px 8px 24px 16px;
    }

    h3 {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    :host(.portrait) {
      flex-direction: column;
      padding-inline: 16px;
      text-align: center;

      button {
        position: absolute;
        inset: 113px auto auto calc(50% + 26px);
        outline: 1px solid var(--mat-sys-outline-variant);
        background: var(--mat-sys-surface);
      }
    }
  `,
  host: { '[class.portrait]': 'portrait()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatSideDetailsHeaderComponent {
  readonly channel = input.required<ChatChannelDTO>();
  /**
   * Without a value from the parent the edit button stays hidden.
   */
  readonly isCurrentUserAdmin = input(false);

  readonly editChatDetails = output<ChatChannelDTO>();

  /**
   * The channel's own logo wins over the avatars. Without a logo, exactly one avatar becomes the
   * portrait; with none or, say, three, the result is undefined and the template falls back to the
   * channel logo component.
   */
  protected readonly portrait = computed(() => {
    const { logo, channelName, avatars = [] } = this.channel();
    // Taking the first element of an empty array leaves this undefined, which is how none and
    // several end up alike.
    const [only] = avatars.length === 1 ? avatars : [];
    // A logo belongs to no person, so it is never marked as out of office. For an avatar, || also
    // skips an empty address and goes on to the next one.
    return logo
      ? { url: logo.url, name: channelName, isOutOfOffice: false }
      : only && {
          url: only.avatar?.normal || only.avatar?.url,
          name: only.name,
          isOutOfOffice: only.isOutOfOffice,
        };
  });
}
