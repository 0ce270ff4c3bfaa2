/*
 * Lets the user pick a channel or a person and leaves the file there as a chat message. The
 * dropdown's events feed a search signal, from which the paged list loads its options, and the
 * choice is kept apart from the search. Sharing to a channel can go ahead at once, while a person
 * first needs a chat whose channel id comes back through a callback. Both ways end in leaveInChat,
 * which stores the message, triggers sending and closes the dialog.
 */
import { CdkTrapFocus } from '@angular/cdk/a11y';
import { CdkConnectedOverlay, CdkOverlayOrigin } from '@angular/cdk/overlay';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogContent } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { MediaDTO } from '@app/api/model/media-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { SearchApiService } from '@app/api/search/search-api.service';
import { UsersApiService } from '@app/api/users/users-api.service';
import { ChatSocketService } from '@app/core/chat/chat-socket.service';
import { PendingMessagesStore } from '@app/core/chat/pending-messages.store';
import { selectCurrentUser } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { objectAddress } from '@app/core/util/object-address';
import { ChannelLogoComponent } from '@app/shared/chat/channel-logo.component';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { OutdatedDirective } from '@app/shared/lists/outdated.directive';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { StartChat } from '@app/shared/people/start-chat';
import {
  FilterDropdownComponent,
  FilterDropdownLoadEvent,
} from '@app/shared/pickers/filter-dropdown/filter-dropdown.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * The two kinds have different ids, so code that needs an id has to narrow with isUser first.
 */
type ChatTarget = ChatChannelDTO | UserProfileDTO;

/**
 * Checks the value as well as the key: an object whose userId is there but empty counts as a
 * channel.
 */
const isUser = (target: ChatTarget): target is UserProfileDTO => 'userId' in target && !!target.userId;

/** Passes a file on to a chat or a person. The chat sends it, and tells when that fails. */
@Component({
  selector: 'trelva-coaching-media-share-chat-dialog',
  imports: [
    AvatarComponent,
    CdkConnectedOverlay,
    CdkOverlayOrigin,
    CdkTrapFocus,
    ChannelLogoComponent,
    DialogTitleComponent,
    EmptyViewComponent,
    FilterDropdownComponent,
    FormControlErrorComponent,
    MatButton,
    MatDialogActions,
    MatDialogContent,
    OutdatedDirective,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './coaching-media-share-chat-dialog.component.html',
  styleUrl: './coaching-media-share-chat-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoachingMediaShareChatDialogComponent extends BaseDialog<{ media: MediaDTO }> {
  static override readonly config: DialogConfig = { width: '480px' };

  private readonly searchApi = inject(SearchApiService);
  private readonly usersApi = inject(UsersApiService);
  private readonly chat = inject(ChatSocketService);
  private readonly pendingMessages = inject(PendingMessagesStore);
  private readonly currentUser = inject(Store).selectSignal(selectCurrentUser);
  private readonly startChat = new StartChat();
  private readonly router = inject(Router);

  /**
   * Makes the module's function reachable from the template, which sees members of the class
   * alone.
   */
  protected readonly isUser = isUser;
  protected readonly isLargeScreen = isLargeScreen();
  protected readonly isPickerOpen = signal(false);
  protected readonly selectedShareTarget = signal<ChatTarget | undefined>(undefined);
  protected readonly wasSubmitted = signal(false);
  protected readonly isSharingToChat = this.startChat.isStarting;
  /**
   * Undefined while the picker has not asked for anything, and again after it closes.
   */
  private readonly search = signal<FilterDropdownLoadEvent | undefined>(undefined);
  protected readonly options = new PagedList<ChatTarget, FilterDropdownLoadEvent>({
    query: this.search,
    // The event's type picks the endpoint: 'users' searches people, any other type searches
    // channels. Both get the same page number and page size.
    load: (page, { type, searchValue }) => {
      const { pageSize } = APP_CONSTANTS;
      return type === 'users'
        ? this.usersApi.named.getListUsersSearchSimpleUsingGET({ filter: searchValue, page, pageSize })
        : this.searchApi.searchChannelsUsingGET(searchValue, 'ALL', page, pageSize);
    },
    // One query loads a single kind, so a user id and a channel id with the same number don't meet
    // within its results.
    key: target => (isUser(target) ? target.userId : target.channelId),
  });
  /**
   * Goes from false to true once and is not set back, so one dialog leaves the file in a chat at
   * most once.
   */
  private isShared = false;

  /**
   * LoadMore continues the current query with its next page. Other events become the new query
   * themselves.
   */
  protected load(event: FilterDropdownLoadEvent): void {
    if (event.event === 'LoadMore') {
      this.options.loadMore();
    } else {
      this.search.set(event);
    }
  }

  /**
   * Closing without a choice keeps the earlier target, as undefined falls back to the value
   * before.
   */
  protected closePicker(chosen?: ChatTarget): void {
    this.selectedShareTarget.update(before => chosen ?? before);
    this.isPickerOpen.set(false);
    this.search.set(undefined);
  }

  /**
   * Records the attempt even when no target is chosen, in which case nothing else happens. For a
   * person the message waits until the callback brings the channel id. A channel has its id
   * already, so the message is left first and the router then goes to that channel.
   */
  shareToChat(): void {
    const target = this.selectedShareTarget();
    this.wasSubmitted.set(true);
    if (target && isUser(target)) {
      this.startChat.with(target.userId, channelId => this.leaveInChat(channelId));
    } else if (target) {
      this.leaveInChat(target.channelId);
      void this.router.navigateByUrl(objectAddress('channel', target.channelId));
    }
  }

  /**
   * Does nothing when the file was already shared or the current user has no id, since the message
   * needs a sender.
   */
  private leaveInChat(channelId: number): void {
    const user = this.currentUser();
    if (this.isShared || !user?.userId) {
      return;
    }
    // Set ahead of the steps below, so that a further call returns at the check above.
    this.isShared = true;
    const { enterpriseId, userId, screenName } = user;
    // The message has no text and refers to the file by its mediaUUID. It must be in the store
    // before sendStoredFrames runs, as that call is not handed any message. A fresh clientUuid is
    // made for it.
    this.pendingMessages.add({
      messageType: 'CHAT',
      user: { enterpriseId, userId, screenName },
      channelId,
      message: '',
      attachedMedia: [{ mediaUUID: this.data.media.mediaUUID }],
      clientUuid: crypto.randomUUID(),
    });
    // The chat doesn't open for somebody who has moved on.
    this.chat.sendStoredFrames();
    this.close();
  }
}
