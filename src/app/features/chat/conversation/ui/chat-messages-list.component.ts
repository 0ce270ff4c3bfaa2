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
  linkedSignal,
  output,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { ChatChannelProfileDTO } from '@app/api/model/chat-channel-profile-dto';
import { selectCurrentUserId, selectIsGuestUser } from '@app/core/store';
import { LoadingFailedComponent } from '@app/shared/feedback/loading-failed.component';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { IntersectionObserverDirective } from '@app/shared/lists/intersection-observer.directive';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatMessage } from '../../state';
import { conversationRows } from '../data/conversation-rows';
import { ChatMessageSeparatorComponent } from './chat-message-separator.component';
import { ChatMessageSystemComponent } from './chat-message-system.component';
import { ChatMessageComponent } from './chat-message.component';

/** How many messages are drawn at a time: the newest at first, the others when the reader comes near. */
const DRAWN_AT_ONCE = 12;

/** The scrolling messages of a conversation, or those around a search hit. */
@Component({
  selector: 'trelva-chat-messages-list',
  imports: [
    ChatMessageComponent,
    ChatMessageSeparatorComponent,
    ChatMessageSystemComponent,
    IntersectionObserverDirective,
    LoadingFailedComponent,
    LoadingSpinnerComponent,
    MatButton,
    TranslatePipe,
  ],
  templateUrl: './chat-messages-list.component.html',
  styleUrl: './chat-messages-list.component.scss',
  host: { role: 'region', tabindex: '0' },
  hostDirectives: [CdkScrollable],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessagesListComponent {
  private readonly scroller = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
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
  protected readonly participantName = computed(
    () =>
      this.channelProfile()?.users.find(({ userId }) => userId !== this.currentUserId())?.screenName ?? '',
  );

  /** How many of the oldest messages aren't drawn yet. What is drawn stays so. */
  protected readonly undrawn = linkedSignal<readonly ChatMessage[], number>({
    source: this.messages,
    computation: (messages, previous) => {
      const firstId = previous?.source[previous.value]?.messageId;
      const first = messages.findIndex(({ messageId }) => messageId === firstId);
      const newest = Math.max(0, messages.length - DRAWN_AT_ONCE);
      return this.isGlobalSearch() ? 0 : first < 0 ? newest : Math.min(first, newest);
    },
  });
  protected readonly rows = computed(() => conversationRows(this.messages().slice(this.undrawn())));
  protected readonly hasOlder = computed(
    () => this.undrawn() > 0 || (this.hasMore() && this.messages().length > 0),
  );

  private readonly lastId = computed(() => this.messages().at(-1)?.messageId);
  private readonly shownHitId = computed(
    () => this.messages().find(({ messageId }) => messageId === this.foundMessageId())?.messageId,
  );
  private distanceFromTop = 0;
  private pressedButton?: HTMLElement;

  constructor() {
    // The list hangs from its bottom, so what is added above moves nothing. What is added below would.
    effect(() => {
      this.lastId();
      if (this.isGlobalSearch()) {
        this.distanceFromTop = this.scroller.scrollHeight + this.scroller.scrollTop;
      }
    });
    afterRenderEffect(() => {
      this.lastId();
      this.isUploading();
      this.scroller.scrollTop = this.isGlobalSearch() ? this.distanceFromTop - this.scroller.scrollHeight : 0;
    });
    afterRenderEffect(() => {
      const id = this.shownHitId();
      this.scroller.querySelector(`#message-${id}`)?.scrollIntoView({ block: 'center' });
    });
    // A button goes with the last page, and would take the keyboard's place along.
    afterRenderEffect(() => {
      this.hasOlder();
      this.hasNewer();
      if (this.pressedButton?.isConnected === false) {
        this.pressedButton = undefined;
        if (document.activeElement === document.body) {
          this.scroller.focus({ preventScroll: true });
        }
      }
    });
  }

  protected drawOlder(): void {
    this.undrawn.update(count => Math.max(0, count - DRAWN_AT_ONCE));
  }

  protected showMore(direction: 'older' | 'newer', { currentTarget }: Event): void {
    this.pressedButton = currentTarget as HTMLElement;
    if (direction === 'older' && this.undrawn()) {
      this.drawOlder();
    } else if (!this.isLoading()) {
      (direction === 'older' ? this.loadMore : this.loadNewer).emit();
    }
  }
}
