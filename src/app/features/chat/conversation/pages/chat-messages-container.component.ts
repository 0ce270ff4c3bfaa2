/*
 * Joins the open conversation to its composer. The page provides its own Conversation and
 * MessageDraft, so both are made and dropped with it, while the outbox comes from an injector
 * outside. Dropped files and replies go into the draft, and then the composer takes the focus.
 * Search works the other way: the conversation's search state switches the draft's form off and
 * on, and leaving the page dispatches a reset to the store.
 */
import {
  ChangeDetectionStrategy,
  Component,
  OnDestroy,
  computed,
  effect,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { selectCurrentUserId, selectIsVideoChatEnabled } from '@app/core/store';
import { cancelGlobalSearch, resetFromChat } from '@app/core/store/global-search/global-search.actions';
import { ClipboardPasteFileDirective } from '@app/shared/files/media-input/clipboard-paste-file.directive';
import { DragAndDropFileUploadDirective } from '@app/shared/files/media-input/drag-and-drop-file-upload.directive';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { MessageDraft } from '../../composer/data/message-draft';
import { MessageOutbox } from '../../composer/data/message-outbox';
import { ChatMessagesInputComponent } from '../../composer/ui/chat-messages-input.component';
import { ChatMessage, selectChannelSearchState } from '../../state';
import { ChatMessageHeaderComponent } from '../../ui/chat-message-header.component';
import { Conversation } from '../data/conversation';
import { ChatMessageSearchHeaderComponent } from '../ui/chat-message-search-header.component';
import { ChatMessagesListComponent } from '../ui/chat-messages-list.component';

/** The page of the open channel; it stays while the user goes from one channel to the next. */
@Component({
  selector: 'trelva-chat-messages-container',
  imports: [
    ChatMessageHeaderComponent,
    ChatMessageSearchHeaderComponent,
    ChatMessagesInputComponent,
    ChatMessagesListComponent,
    ClipboardPasteFileDirective,
    DragAndDropFileUploadDirective,
    RouterOutlet,
    TranslatePipe,
  ],
  templateUrl: './chat-messages-container.component.html',
  styleUrl: './chat-messages-container.component.scss',
  providers: [Conversation, MessageDraft],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessagesContainerComponent implements OnDestroy {
  private readonly store = inject(Store);
  protected readonly conversation = inject(Conversation);
  private readonly draft = inject(MessageDraft);
  private readonly outbox = inject(MessageOutbox);
  protected readonly isLarge = isLargeScreen();

  /**
   * Undefined while the template shows no composer, so callers use "?." and the draft is still
   * filled without it.
   */
  private readonly composer = viewChild(ChatMessagesInputComponent);

  protected readonly search = this.conversation.search;
  protected readonly searchState = this.store.selectSignal(selectChannelSearchState);
  protected readonly currentUserId = this.store.selectSignal(selectCurrentUserId);
  protected readonly isVideoChatEnabled = this.store.selectSignal(selectIsVideoChatEnabled);
  /**
   * The channel id is read inside the computed, so the answer moves on with the user to the next
   * channel.
   */
  protected readonly isUploadingFiles = computed(() =>
    this.outbox.isUploading(this.conversation.channelId()),
  );
  protected readonly openSidebar = signal(false);

  constructor() {
    effect(() => {
      // Read outside untracked() on purpose: this is the one signal that should run the effect
      // again.
      const isSearching = this.search.isActive();
      // Switching a form on or off emits its events at once, and signals read by listeners would
      // otherwise become dependencies of this effect.
      untracked(() => (isSearching ? this.draft.form.disable() : this.draft.form.enable()));
    });
  }

  /**
   * Runs when the page itself goes, not on a change of channel.
   */
  ngOnDestroy(): void {
    this.store.dispatch(resetFromChat());
  }

  protected attach(files: FileList): void {
    this.draft.attach([...files]);
    this.composer()?.focus();
  }

  protected replyTo(message: ChatMessage): void {
    // For a moment, the messages on the screen may be those of the channel before.
    if (message.channelId === this.conversation.channelId()) {
      // The cast checks nothing at run time, as ChatMessage covers pending messages too.
      this.draft.form.controls.replyMessage.setValue(message as ChannelMessageDTO);
      this.composer()?.focus();
    }
  }

  protected onCancelGlobalSearch(): void {
    this.store.dispatch(cancelGlobalSearch());
  }
}
