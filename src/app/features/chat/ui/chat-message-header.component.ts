/*
 * Shows the logo and name of the open channel, with a button for its video meeting where that is
 * enabled and one that opens its details in the side panel. The channel is taken from the profile
 * passed in or else from the store; with neither, the bar is empty but for the way back on small
 * screens. Joining a meeting first asks the API for the address, which has to pass a check before
 * the shell's browser opens it.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { ChatChannelProfileDTO } from '@app/api/model/chat-channel-profile-dto';
import { VideoChatApiService } from '@app/api/video-chat/video-chat-api.service';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { ChannelLogoComponent } from '@app/shared/chat/channel-logo.component';
import { AsyncClickDirective } from '@app/shared/feedback/async-click.directive';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { SidePanel } from '../details/side-panel';
import { selectCurrentChannel } from '../state';
import { ChannelNameComponent } from './channel-name.component';

/** The bar above a conversation: whose it is, its meeting and its details. */
@Component({
  selector: 'trelva-chat-message-header',
  imports: [
    AsyncClickDirective,
    ChannelLogoComponent,
    ChannelNameComponent,
    MatIconButton,
    MatTooltip,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @if (!isLarge()) {
      <button
        class="back"
        matIconButton
        type="button"
        [attr.aria-label]="'back' | translate"
        (click)="goBack('/messages')"
      >
        <trelva-svg-icon icon="back--medium" />
      </button>
    }
    @if (channel(); as channel) {
      <trelva-channel-logo [channel]="channel" />
      <h2 class="ellipsis"><trelva-channel-name [channel]="channel" /></h2>
      @if (isVideoChatEnabled()) {
        <button
          matIconButton
          type="button"
          [attr.aria-label]="'join_video_meeting' | translate"
          [matTooltip]="'join_video_meeting' | translate"
          [trelvaAsyncClick]="openChatRoom"
        >
          <trelva-svg-icon icon="chat-room--medium" />
        </button>
      }
      <button
        matIconButton
        type="button"
        [attr.aria-label]="'chat_details' | translate"
        [matTooltip]="'chat_details' | translate"
        (click)="sidePanel.open('details')"
      >
        <trelva-svg-icon icon="info--medium" />
      </button>
    }
  `,
  styles: `
    :host {
      --channel-logo: 40px;

      display: flex;
      flex: none;
      align-items: center;
      gap: 4px;
      box-sizing: border-box;
      height: 56px;
      padding-inline: 6px;
      border-block-end: 1px solid var(--mat-sys-outline-variant);
      background: var(--mat-sys-surface);

      @media (min-width: 1194px) {
        /* As in the list beside it, whose size of letters the browser has at hand. */
        --channel-logo: 44px;

        height: 64px;
        padding-inline: 24px 14px;
      }
    }

    h2 {
      flex: 1;
      margin-inline-start: 8px;
      font: var(--mat-sys-title-medium);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessageHeaderComponent {
  private readonly videoChatApi = inject(VideoChatApiService);
  private readonly shell = inject(ShellPluginsService);
  private readonly listed = inject(Store).selectSignal(selectCurrentChannel);

  /**
   * A profile that has no channel in it counts like a missing one: the store's record is used then
   * too.
   */
  readonly channelProfile = input<ChatChannelProfileDTO>();
  /**
   * The button for the meeting is left out unless this is set; the bare attribute counts as true.
   */
  readonly isVideoChatEnabled = input(false, { transform: booleanAttribute });

  protected readonly isLarge = isLargeScreen();
  protected readonly sidePanel = new SidePanel();
  protected readonly goBack = injectGoBack();
  /** Until the profile has come, the list's record stands in for it. */
  protected readonly channel = computed(() => this.channelProfile()?.channel ?? this.listed());

  /**
   * A field holding an arrow function, because the template passes the function itself to
   * trelvaAsyncClick and a plain method would lose its `this`. Nothing here subscribes to the
   * Observable that it returns; that is left to the caller. The answer is read as plain text,
   * being a bare address. What webAddress throws inside switchMap becomes an error of that
   * Observable, so the browser isn't opened and the caller learns of the failure.
   */
  protected readonly openChatRoom = () =>
    this.videoChatApi
      .joinChatMeetingUsingGET(this.channel()?.channelId ?? 0, 'body', false, {
        httpHeaderAccept: 'text/plain',
      })
      .pipe(switchMap(address => this.shell.getBrowser().open({ url: webAddress(address) })));
}

/**
 * Blanks or a line break around the address are allowed and cut off in the result. An empty
 * answer, a relative path or another scheme throws. The test looks at the scheme at the beginning,
 * in capitals or not, and leaves the rest of the address unparsed.
 */
function webAddress(address: string): string {
  if (!/^https?:\/\//i.test(address.trim())) {
    throw new Error('The address of the meeting is no web address.');
  }
  return address.trim();
}
