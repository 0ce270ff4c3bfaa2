/*
 * Derives from one message and its reader what the bubble may show and offer. The inputs feed
 * computed signals for ownership, read state and permitted actions, and these decide both the
 * hover menu of large screens and the entries of the long-press menu. Copying is done here, while
 * replying, deleting and resending leave as outputs for the parent. The hover buttons also wait
 * for a first sign of interest, which listeners on the host element record.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { ChannelType } from '@app/api/model/chat-channel-dto';
import { PendingMessageStatus } from '@app/core/chat/pending-chat-message';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { objectAddress } from '@app/core/util/object-address';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { ChatMessageMediaComponent } from '@app/shared/chat/message-content/chat-message-media.component';
import { ChatMessageTextComponent } from '@app/shared/chat/message-content/chat-message-text.component';
import { MenuEntry, MenuService } from '@app/shared/dialogs/menu/menu.service';
import { PopoverViewDirective } from '@app/shared/dialogs/popover-view/popover-view.directive';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { LongPressDirective } from '@app/shared/layout/long-press.directive';
import { PlainLinkDirective } from '@app/shared/layout/plain-link.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { UserInfoCardComponent } from '@app/shared/people/user-info-card/user-info-card.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatMessagePollComponent } from '../../polls/ui/chat-message-poll.component';
import { ChatMessage } from '../../state';
import { ChatMessageDeletedComponent } from './chat-message-deleted.component';
import { ChatMessageMenuComponent } from './chat-message-menu.component';
import { ChatMessageParentMessageComponent } from './chat-message-parent-message.component';
import { ChatMessageStatusIndicatorComponent } from './chat-message-status-indicator.component';

/** One bubble of a conversation, with who wrote it and what can be done with it. */
@Component({
  selector: 'trelva-chat-message',
  imports: [
    AsyncPipe,
    AvatarComponent,
    ChatMessageDeletedComponent,
    ChatMessageMediaComponent,
    ChatMessageMenuComponent,
    ChatMessageParentMessageComponent,
    ChatMessagePollComponent,
    ChatMessageStatusIndicatorComponent,
    ChatMessageTextComponent,
    LongPressDirective,
    NgxDatePipe,
    PopoverViewDirective,
    PlainLinkDirective,
    SvgIconComponent,
    TranslatePipe,
    UserInfoCardComponent,
  ],
  templateUrl: './chat-message.component.html',
  styleUrl: './chat-message.component.scss',
  host: { '[class.own]': 'isShownAsOwn()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessageComponent {
  private readonly menus = inject(MenuService);
  private readonly shell = inject(ShellPluginsService);
  private readonly isLarge = isLargeScreen();

  readonly message = input.required<ChatMessage>();
  readonly currentUserId = input<number>();
  readonly channelType = input<ChannelType>();
  /** Up to when all members have read, in milliseconds. */
  readonly lastReadTimestamp = input(0);
  /** Guests see no profiles. */
  readonly isGuest = input(false, { transform: booleanAttribute });
  readonly isReadOnly = input(false, { transform: booleanAttribute });

  readonly delete = output();
  readonly reply = output();
  readonly deletePendingMessage = output();
  readonly resendPendingMessage = output();

  /** Stored or pending, as one shape. */
  protected readonly content = computed(
    () => this.message() as Partial<ChannelMessageDTO> & { status?: PendingMessageStatus },
  );
  /**
   * The check for undefined matters: without it, an unknown reader would match a message that has
   * no user.
   */
  protected readonly isOwn = computed(() => {
    const userId = this.currentUserId();
    return userId !== undefined && userId === this.content().user?.userId;
  });
  /**
   * In a CHAT_SELF channel the reader's messages aren't styled as own, though isOwn() stays true
   * and deletion remains on offer.
   */
  protected readonly isShownAsOwn = computed(() => this.isOwn() && this.channelType() !== 'CHAT_SELF');
  /**
   * Equal times count as read. The default of 0 leaves present-day messages unread until a real
   * time arrives.
   */
  protected readonly isRead = computed(
    () => this.lastReadTimestamp() >= parseUtcTimestamp(this.message().timestamp).getTime(),
  );
  /**
   * One audio file among several attachments is enough; without attachments the result is
   * undefined, which the template can treat as false.
   */
  protected readonly isAudio = computed(() =>
    this.content().attachedMedia?.some(({ mime }) => mime?.startsWith('audio/')),
  );
  protected readonly profileAddress = computed(() =>
    this.isGuest() ? null : objectAddress('person', this.content().user?.userId),
  );
  /** Of a thousand messages few are ever pointed at, so their buttons are made then. */
  protected readonly wasVisited = signal(false);
  /**
   * Any status, pending or failed, rules out actions here, as do a deleted message and a read-only
   * channel.
   */
  private readonly hasActions = computed(
    () => !this.isReadOnly() && !this.content().deleted && !this.content().status,
  );
  /**
   * Once visited, a message keeps its buttons available, as wasVisited is never set back; the
   * other two conditions can still withdraw them.
   */
  protected readonly hasHoverMenu = computed(() => this.wasVisited() && this.isLarge() && this.hasActions());

  /**
   * A stored text message of the reader's own offers copy, reply and delete; one by somebody else
   * offers copy and reply. While pending, or in a read-only channel, only copy is left.
   */
  protected readonly pressEntries = computed((): MenuEntry[] => {
    const { message, attachedApp, deleted } = this.content();
    if (attachedApp || deleted) {
      return [];
    }
    // Each entry is paired with its condition, which only has to be truthy: an empty or missing
    // text drops "copy", for instance when a message has nothing but media.
    const entries: [unknown, MenuEntry][] = [
      [message, { text: 'copy', icon: 'copy-text--small', run: () => this.copyMessage(message ?? '') }],
      [this.hasActions(), { text: 'reply', icon: 'reply--small', run: () => this.reply.emit() }],
      [
        this.hasActions() && this.isOwn(),
        { text: 'delete', icon: 'delete--small', isDanger: true, run: () => this.delete.emit() },
      ],
    ];
    // Filtering keeps the order above, so delete comes last.
    return entries.filter(([isOffered]) => isOffered).map(([, entry]) => entry);
  });
  protected readonly pressMenu = {
    // The entries are read when the menu opens, so they fit the message as it is at that moment.
    openMenu: (origin: HTMLElement) => void this.menus.open(origin, this.pressEntries()),
  };

  constructor() {
    // Listening on the host works from the constructor on, before the template has rendered
    // anything.
    const row = inject<ElementRef<Element>>(ElementRef).nativeElement;
    // Not "pointerenter", which also comes for each message that passes under a resting pointer.
    // A finger that taps doesn't move.
    for (const type of ['pointermove', 'pointerdown', 'focusin']) {
      // "focusin" bubbles, unlike "focus", so reaching a link inside the bubble by keyboard counts
      // as well. "once" removes each listener separately; a second type that fires later sets true
      // again, which changes nothing.
      row.addEventListener(type, () => this.wasVisited.set(true), { once: true });
    }
  }

  /**
   * A refused or failed write is swallowed, so it causes no unhandled rejection and the reader
   * gets no message about it.
   */
  private copyMessage(string: string): void {
    this.shell
      .getClipboard()
      .write({ string })
      .catch(() => undefined);
  }
}
