import { Injectable, inject } from '@angular/core';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { Observable } from 'rxjs';

export interface PollAnswer {
  channelId: number;
  pollId: number;
  answerIndex: number;
  isCorrect: boolean;
  /** What the server files the answer under; the answer's position unless given. */
  itemId?: number;
}

/** A member's own choices in a channel: the answer to a poll, and whether the channel is heard. */
@Injectable({ providedIn: 'root' })
export class ChatMessageService {
  private readonly chatApi = inject(ChatApiService);

  submitPollAnswer({
    channelId,
    pollId,
    answerIndex,
    isCorrect,
    itemId = answerIndex,
  }: PollAnswer): Observable<unknown> {
    return this.chatApi.respondEmbeddedGameFromChannelUsingPOST(channelId, pollId, {
      appId: pollId,
      responseItem: { itemId, itemType: 'EMB_ITEM_4OPT', answerIndex, wasCorrect: isCorrect },
    });
  }

  setChannelIsMute(channelId: number, muted: boolean): Observable<unknown> {
    return muted
      ? this.chatApi.muteChannelUsingPOST(channelId)
      : this.chatApi.unmuteChannelUsingPOST(channelId);
  }
}
