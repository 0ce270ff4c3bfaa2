/*
 * Builds the message list of one channel from live events and, after a lost connection, from the
 * channel's history. Both sources go through receive, which sorts out ends, errors and read marks
 * before addMessage drops duplicates. Turns that were sent but not seen again wait in a list of
 * their own, and a finished catch-up hands those still missing back to the caller. The signals
 * start afresh when the channel changes.
 */
import { effect, inject, linkedSignal, untracked } from '@angular/core';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { MessageDTO, MessageType } from '@app/api/model/message-dto';
import { ChatSocketService } from '@app/core/chat/chat-socket.service';
import { EventBusService } from '@app/core/events/event-bus.service';
import { selectCurrentUserId, selectIsCurrentAccountSocketOnline } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { Store } from '@ngrx/store';
import { Subscription, retry, timer } from 'rxjs';
import { injectChannelEvents } from './channel-events';
import { Turn } from './turn-draft';

export type TranscriptStatus = 'IDLE' | 'LOADING' | 'SUCCESS' | 'FAILED';

export interface RoleplayChatMessage extends Pick<
  MessageDTO,
  'messageId' | 'message' | 'user' | 'timestamp' | 'speech' | 'attachedMedia' | 'duration'
> {
  /**
   * The separator doesn't come from the server: receive adds it when a read mark arrives.
   */
  messageType: MessageType | 'CHAT_SEPARATOR';
  /** How its spoken form stands. */
  transcriptStatus?: TranscriptStatus;
  autoplay?: boolean;
}

/**
 * A fixed id lets the end of a session appear once, even if it comes both as an event and in the
 * history.
 */
const SESSION_END_ID = -1;
/** Without the history, the conversation may never begin, and lost turns stay lost. */
const CATCH_UP_ATTEMPTS = { delay: (_: unknown, count: number) => timer(2000 * Math.min(count, 10)) };

/** What has been said in a channel since it was opened. Make it where `inject()` works. */
export class RoleplayStore {
  private readonly bus = inject(EventBusService);
  private readonly chatApi = inject(ChatApiService);
  private readonly socket = inject(ChatSocketService);
  private readonly currentUserId = inject(Store).selectSignal(selectCurrentUserId);

  private readonly entries = this.perChannel<readonly RoleplayChatMessage[]>([]);
  private readonly typing = this.perChannel('');
  private readonly ended = this.perChannel(false);
  /** The learner's turns that the server has not sent back yet. */
  private readonly awaited = this.perChannel<readonly Turn[]>([]);

  readonly messages = this.entries.asReadonly();
  readonly typingName = this.typing.asReadonly();
  readonly isClosed = this.ended.asReadonly();

  constructor(
    private readonly channelId: () => number,
    private readonly isAutoPlayOn: () => boolean,
    /** Takes the turns that went into a line which only looked open. */
    private readonly putBack: (lost: readonly Turn[]) => void,
  ) {
    // The listeners are in place before the read mark goes out, since the chatbot may answer it.
    const on = injectChannelEvents(channelId);
    on('add-chatbot-message', message => this.receive(message));
    // Any other type than SYSTEM_TYPING clears the name.
    on('chatbot-typing', ({ messageType, user }) =>
      this.typing.set(messageType === 'SYSTEM_TYPING' ? (user?.screenName ?? '') : ''),
    );
    on('chatbot-session-end', message => this.receive(message));
    on('chatbot-error', message => this.receive(message));
    this.beginAndCatchUp();
  }

  /**
   * The turn waits until an own message with the same text arrives. Its text has to be trimmed
   * already, as receive trims only the server's copy.
   */
  remember(turn: Turn): void {
    this.awaited.update(turns => [...turns, turn]);
  }

  /**
   * Autoplay is set here even when auto-play is off. If the channel has changed before the answer
   * comes, no entry has this id and nothing is altered.
   */
  getMessageAudio(messageId: number): void {
    this.update(messageId, { transcriptStatus: 'LOADING' });
    this.chatApi.getChannelMessageAudioUsingGET(this.channelId(), messageId).subscribe({
      next: speech => this.update(messageId, { speech, autoplay: true, transcriptStatus: 'SUCCESS' }),
      error: () => this.update(messageId, { transcriptStatus: 'FAILED' }),
    });
  }

  /** The read mark tells the chatbot that the learner is there. It may go into a line that only looks open. */
  private beginAndCatchUp(): void {
    const isOnline = inject(Store).selectSignal(selectIsCurrentAccountSocketOnline);
    const hasBegun = this.perChannel(false);
    // A plain variable, so that writing it doesn't run the effect again.
    let hasGap = false;
    // Runs when the channel or the online state changes. For a conversation that has begun, going
    // offline sets hasGap, and coming back online then fetches the history once.
    effect(onCleanup => {
      const channelId = this.channelId();
      if (!isOnline()) {
        hasGap = untracked(hasBegun);
        this.typing.set('');
      }
      if (channelId && !untracked(hasBegun)) {
        // A false result leaves hasBegun false, so the next change of channel or online state
        // tries again.
        hasBegun.set(untracked(() => this.socket.markChannelRead(channelId)));
      } else if (channelId && hasGap && isOnline()) {
        hasGap = false;
        // Going offline or changing the channel cancels the request; if the line dropped, the gap
        // is noted again and a new request follows later.
        const request = untracked(() => this.catchUp(channelId));
        onCleanup(() => request.unsubscribe());
      }
    });
  }

  /** What was said while the socket was closed never comes through it, and perhaps never reached the server. */
  private catchUp(channelId: number): Subscription {
    // Taken before the request, so that turns sent while it runs aren't mistaken for lost ones.
    const doubtful = this.awaited();
    // Failed requests are repeated without a limit, after 2 seconds, then 4, and so on up to 20
    // seconds from the tenth failure on.
    return this.chatApi.named
      .channelHistoryUsingGET({ channelId, pageSize: APP_CONSTANTS.chatMessagesHistorySize })
      .pipe(retry(CATCH_UP_ATTEMPTS))
      .subscribe(newestFirst => {
        if (!newestFirst.length) {
          this.socket.markChannelRead(channelId);
        }
        // Entries are appended, so the oldest message has to go first. Read marks are left out
        // because receive would add a separator for them.
        newestFirst
          .filter(({ messageType }) => messageType !== 'SYSTEM_READ')
          .reverse()
          .forEach(message => this.receive(message));
        this.returnLost(doubtful);
      });
  }

  private returnLost(doubtful: readonly Turn[]): void {
    const lost = doubtful.filter(turn => this.awaited().includes(turn));
    // After the end of the session nobody can send them again.
    if (lost.length && !this.ended()) {
      // Removed before they are handed back, so that a later catch-up can't return them a second
      // time.
      this.awaited.update(turns => turns.filter(turn => !lost.includes(turn)));
      this.putBack(lost);
    }
  }

  private receive(message: MessageDTO): void {
    if (message.messageType === 'ROLEPLAY_SESSION_END') {
      this.ended.set(true);
      this.bus.emit({ type: 'REFRESH_SIDENAV_CONTENT' });
      return this.addMessage({ ...message, messageId: SESSION_END_ID });
    }
    if (message.messageType === 'ROLEPLAY_ERROR_MESSAGE') {
      this.ended.set(false);
      return this.addMessage(message);
    }
    // The separator has no id and is told apart by its type, so a channel gets at most one.
    if (message.messageType === 'SYSTEM_READ') {
      this.addMessage({ messageType: 'CHAT_SEPARATOR', timestamp: message.timestamp });
    }
    const isOn = this.isAutoPlayOn();
    const isOwn = message.user?.userId === this.currentUserId();
    // Only a message that isn't listed yet may settle a waiting turn. If the learner sends Yes
    // twice and the history repeats the first one, the second must go on waiting. This is why the
    // check comes before addMessage.
    if (isOwn && !this.entries().some(({ messageId }) => messageId === message.messageId)) {
      const arrived = this.awaited().find(turn => turn.message === (message.message ?? '').trim());
      this.awaited.update(turns => turns.filter(turn => turn !== arrived));
    }
    // With auto-play off the status is IDLE even if speech came along. With it on, missing speech
    // counts as FAILED, and the learner's own messages don't play by themselves.
    this.addMessage({
      ...message,
      transcriptStatus: !isOn ? 'IDLE' : message.speech ? 'SUCCESS' : 'FAILED',
      autoplay: isOn && !isOwn,
    });
  }

  private addMessage(message: RoleplayChatMessage): void {
    // Every error is worth showing, also one without an id.
    const isError = message.messageType === 'ROLEPLAY_ERROR_MESSAGE' && !message.messageId;
    const key = (one: RoleplayChatMessage) => one.messageId ?? one.messageType;
    // Returning the same array for a duplicate keeps the signal from notifying its readers.
    this.entries.update(all =>
      !isError && all.some(one => key(one) === key(message)) ? all : [...all, message],
    );
  }

  private update(messageId: number, changes: Partial<RoleplayChatMessage>): void {
    this.entries.update(all => all.map(one => (one.messageId === messageId ? { ...one, ...changes } : one)));
  }

  /**
   * Makes a writable signal that falls back to the initial value whenever the channel id changes.
   */
  private perChannel<Value>(initial: Value) {
    return linkedSignal({ source: () => this.channelId(), computation: () => initial });
  }
}
