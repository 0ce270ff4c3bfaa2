/*
 * Turns the messages it is given into rows and draws the part of them that the scroll window asks
 * for, or all of them around a search hit. Effects watch the last message and the hit, and tell
 * the scroll window where to stand once the new rows are drawn. Nothing is fetched or changed
 * here: loading, deleting, replying and resending go out as outputs, and the list changes only
 * when new inputs come back.
 */
import { CdkScrollable } from '@angular/cdk/scrolling';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  output,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { ChatChannelProfileDTO } from '@app/api/model/chat-channel-profile-dto';
import { selectCurrentUserId, selectIsGuestUser } from '@app/core/store';
import { LoadingFailedComponent } from '@app/shared/feedback/loading-failed.component';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatMessage } from '../../state';
import { ConversationRow, conversationRows } from '../data/conversation-rows';
import { RowWindow } from '../data/row-window';
import { ChatMessageSeparatorComponent } from './chat-message-separator.component';
import { ChatMessageSystemComponent } from './chat-message-system.component';
import { ChatMessageComponent } from './chat-message.component';
import { holdRowsBetweenChannels } from './hold-rows';
import { MessagesGapDirective } from './messages-gap.directive';
import { ScrollWindow, ScrolledRowDirective } from './scroll-window';

/** The scrolling messages of a conversation, or those around a search hit. */
@Component({
  selector: 'trelva-chat-messages-list',
  imports: [
    ChatMessageComponent,
    ChatMessageSeparatorComponent,
    ChatMessageSystemComponent,
    LoadingFailedComponent,
    LoadingSpinnerComponent,
    MatButton,
    MessagesGapDirective,
    TranslatePipe,
    ScrolledRowDirective,
  ],
  templateUrl: './chat-messages-list.component.html',
  styleUrl: './chat-messages-list.component.scss',
  host: { role: 'region', tabindex: '0' },
  hostDirectives: [CdkScrollable, KeepFocusDirective],
  providers: [ScrollWindow],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessagesListComponent {
  /**
   * The host element itself scrolls. Its tabindex lets it take the focus, which the last effect of
   * the constructor relies on.
   */
  private readonly scroller = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Provided by this component, so it belongs to this list alone and takes the same host element
   * as its scrolling area.
   */
  private readonly scrollWindow = inject(ScrollWindow);
  private readonly store = inject(Store);

  readonly messages = input.required<readonly ChatMessage[]>();
  readonly channelProfile = input<ChatChannelProfileDTO>();
  readonly isGlobalSearch = input(false, { transform: booleanAttribute });
  /** The search hit among the messages. */
  readonly foundMessageId = input<number>();
  /** The server may have older messages, and around a search hit newer ones. */
  readonly hasMore = input(false, { transform: booleanAttribute });
  readonly hasNewer = input(false, { transform: booleanAttribute });
  readonly isLoading = input(false, { transform: booleanAttribute });
  readonly hasFailed = input(false, { transform: booleanAttribute });
  readonly isUploading = input(false, { transform: booleanAttribute });
  readonly lastReadTimestamp = input(0);

  readonly loadMore = output();
  readonly loadNewer = output();
  readonly retry = output();
  readonly messageDelete = output<ChatMessage>();
  readonly reply = output<ChatMessage>();
  readonly deletePendingMessage = output<ChatMessage>();
  readonly resendPendingMessage = output<ChatMessage>();

  protected readonly currentUserId = this.store.selectSignal(selectCurrentUserId);
  protected readonly isGuest = this.store.selectSignal(selectIsGuestUser);
  protected readonly channelType = computed(() => this.channelProfile()?.channel.channelType);
  /**
   * The first user who isn't the current one: with users 1 and 2 and current user 1, the name of
   * user 2. Empty while there is no profile, or nobody else in it.
   */
  protected readonly participantName = computed(
    () =>
      this.channelProfile()?.users.find(({ userId }) => userId !== this.currentUserId())?.screenName ?? '',
  );

  /**
   * Kept apart from `window`, which is computed anew while the reader scrolls. The rows are built
   * again only when the messages change.
   */
  private readonly rows = computed(() => conversationRows(this.messages()));
  /** Around a hit every height has to be true, or it would not stand in the middle. */
  protected readonly window = computed((): RowWindow<ConversationRow> =>
    this.isGlobalSearch()
      ? { drawn: this.rows().map(row => ({ row })) }
      : this.scrollWindow.over(this.rows()),
  );
  /**
   * An empty list has no older messages to offer, whatever `hasMore` says.
   */
  protected readonly hasOlder = computed(() => this.hasMore() && this.messages().length > 0);

  /**
   * Older messages added in front leave this id as it is, so the effect that reads it doesn't run
   * and the reader isn't taken to the end.
   */
  private readonly lastId = computed(() => this.messages().at(-1)?.messageId);
  /**
   * The id of the hit once its message is here, otherwise undefined. With hit 7, messages 5 and 6
   * give undefined, and 5 to 9 give 7. Loading more around it gives 7 again, so the list isn't
   * centred a second time.
   */
  private readonly shownHitId = computed(() => {
    const id = this.foundMessageId();
    return id !== undefined && this.messages().some(({ messageId }) => messageId === id) ? id : undefined;
  });
  private pressedButton?: HTMLElement;

  constructor() {
    holdRowsBetweenChannels();
    effect(() => {
      // These two are read only so that the effect runs again when a message or an upload is added
      // at the end.
      this.lastId();
      this.isUploading();
      if (this.isGlobalSearch()) {
        // Newer messages below a hit would push it away, so the distance from the top is taken
        // now, before they are drawn.
        this.scrollWindow.keepPlace();
      } else {
        this.scrollWindow.showEnd();
      }
    });
    effect(() => {
      const id = this.shownHitId();
      if (id !== undefined) {
        // Finds the row by its element id, such as `message-42`. A row without that id is passed
        // over silently.
        this.scrollWindow.centre(`message-${id}`);
      }
    });
    // A button goes with the last page, and would take the keyboard's place along.
    afterRenderEffect(() => {
      // Read only to run this check after a render in which either button may have gone.
      this.hasOlder();
      this.hasNewer();
      // Without a pressed button this is undefined and not false, so nothing happens. A button
      // still on the page stays remembered for a later render.
      if (this.pressedButton?.isConnected === false) {
        this.pressedButton = undefined;
        // The browser falls back to the body when the focused element is removed. If the reader
        // has moved on to another field, the focus stays there.
        if (document.activeElement === document.body) {
          this.scroller.focus({ preventScroll: true });
        }
      }
    });
  }

  protected showMore(direction: 'older' | 'newer', { currentTarget }: Event): void {
    // Remembered even while loading, since the page on its way may be the last and take the button
    // along.
    this.pressedButton = currentTarget as HTMLElement;
    // Further presses ask for nothing until the page on its way has come.
    if (!this.isLoading()) {
      (direction === 'older' ? this.loadMore : this.loadNewer).emit();
    }
  }
}
