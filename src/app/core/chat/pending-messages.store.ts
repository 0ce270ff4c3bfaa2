import { Injectable } from '@angular/core';
import { MessageDTO } from '@app/api/model/message-dto';
import { ChatFrame } from './pending-chat-message';

/** Messages that another area has prepared: the chat sends them when it opens, until they are echoed. */
@Injectable({ providedIn: 'root' })
export class PendingMessagesStore {
  private readonly frames = new Map<number, readonly ChatFrame[]>();

  add(frame: ChatFrame): void {
    this.frames.set(frame.channelId, [...this.getForChannelId(frame.channelId), frame]);
  }

  getForChannelId(channelId: number): readonly ChatFrame[] {
    return this.frames.get(channelId) ?? [];
  }

  getAll(): ChatFrame[] {
    return [...this.frames.values()].flat();
  }

  /** Drops the frame of which this message is the echo. */
  remove({ channelId, clientUuid }: Pick<MessageDTO, 'channelId' | 'clientUuid'>): void {
    if (channelId !== undefined && this.frames.has(channelId)) {
      this.frames.set(
        channelId,
        this.getForChannelId(channelId).filter(frame => frame.clientUuid !== clientUuid),
      );
    }
  }

  clearAll(): void {
    this.frames.clear();
  }
}
