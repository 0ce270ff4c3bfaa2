import { inject, linkedSignal } from '@angular/core';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { MessageDTO, MessageType } from '@app/api/model/message-dto';
import { selectCurrentUserId } from '@app/core/store';
import { Store } from '@ngrx/store';
import { injectChannelEvents } from './channel-events';

export type TranscriptStatus = 'IDLE' | 'LOADING' | 'SUCCESS' | 'FAILED';

export interface RoleplayChatMessage extends Pick<
  MessageDTO,
  'messageId' | 'message' | 'user' | 'timestamp' | 'speech' | 'attachedMedia' | 'duration'
> {
  messageType: MessageType | 'CHAT_SEPARATOR';
  /** How its spoken form stands. */
  transcriptStatus?: TranscriptStatus;
  autoplay?: boolean;
}

const SESSION_END_ID = -1;

/** What has been said in a channel since it was opened. Make it where `inject()` works. */
export class RoleplayStore {
  private readonly chatApi = inject(ChatApiService);
  private readonly currentUserId = inject(Store).selectSignal(selectCurrentUserId);

  private readonly entries = this.perChannel<readonly RoleplayChatMessage[]>([]);
  private readonly typing = this.perChannel('');
  private readonly ended = this.perChannel(false);

  readonly messages = this.entries.asReadonly();
  readonly typingName = this.typing.asReadonly();
  readonly isClosed = this.ended.asReadonly();

  constructor(
    private readonly channelId: () => number,
    private readonly isAutoPlayOn: () => boolean,
  ) {
    const on = injectChannelEvents(channelId);
    on('add-chatbot-message', message => this.receive(message));
    on('chatbot-typing', ({ messageType, user }) =>
      this.typing.set(messageType === 'SYSTEM_TYPING' ? (user?.screenName ?? '') : ''),
    );
    on('chatbot-session-end', message => {
      this.addMessage({ ...message, messageId: SESSION_END_ID });
      this.ended.set(true);
    });
    on('chatbot-error', message => {
      this.addMessage(message);
      this.ended.set(false);
    });
  }

  getMessageAudio(messageId: number): void {
    this.update(messageId, { transcriptStatus: 'LOADING' });
    this.chatApi.getChannelMessageAudioUsingGET(this.channelId(), messageId).subscribe({
      next: speech => this.update(messageId, { speech, autoplay: true, transcriptStatus: 'SUCCESS' }),
      error: () => this.update(messageId, { transcriptStatus: 'FAILED' }),
    });
  }

  private receive(message: MessageDTO): void {
    if (message.messageType === 'SYSTEM_READ') {
      this.addMessage({ messageType: 'CHAT_SEPARATOR', timestamp: message.timestamp });
    }
    const isOn = this.isAutoPlayOn();
    this.addMessage({
      ...message,
      transcriptStatus: !isOn ? 'IDLE' : message.speech ? 'SUCCESS' : 'FAILED',
      autoplay: isOn && message.user?.userId !== this.currentUserId(),
    });
  }

  private addMessage(message: RoleplayChatMessage): void {
    // Every error is worth showing, also one without an id.
    const isError = message.messageType === 'ROLEPLAY_ERROR_MESSAGE' && !message.messageId;
    const key = (one: RoleplayChatMessage) => one.messageId ?? one.messageType;
    this.entries.update(all =>
      !isError && all.some(one => key(one) === key(message)) ? all : [...all, message],
    );
  }

  private update(messageId: number, changes: Partial<RoleplayChatMessage>): void {
    this.entries.update(all => all.map(one => (one.messageId === messageId ? { ...one, ...changes } : one)));
  }

  private perChannel<Value>(initial: Value) {
    return linkedSignal({ source: () => this.channelId(), computation: () => initial });
  }
}
