import { Injectable, inject } from '@angular/core';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { Observable, catchError, map, of, switchMap, throwError } from 'rxjs';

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

  /**
   * Answers with the choice that counts. After a failure that is what the server holds: only its answer may have
   * been lost, or the user have voted elsewhere.
   */
  submitPollAnswer({
    channelId,
    pollId,
    answerIndex,
    isCorrect,
    itemId = answerIndex,
  }: PollAnswer): Observable<number> {
    const vote$ = this.chatApi.respondEmbeddedGameFromChannelUsingPOST(channelId, pollId, {
      appId: pollId,
      responseItem: { itemId, itemType: 'EMB_ITEM_4OPT', answerIndex, wasCorrect: isCorrect },
    });
    const counted$ = this.chatApi.getGameFromChannelUsingGET(channelId, pollId).pipe(
      map(({ responseItem }) => responseItem?.answerIndex),
      catchError(() => of(undefined)),
    );
    return vote$.pipe(
      map(() => answerIndex),
      catchError((failure: unknown) =>
        counted$.pipe(
          switchMap(counted => (counted === undefined ? throwError(() => failure) : of(counted))),
        ),
      ),
    );
  }

  setChannelIsMute(channelId: number, muted: boolean): Observable<unknown> {
    return muted
      ? this.chatApi.muteChannelUsingPOST(channelId)
      : this.chatApi.unmuteChannelUsingPOST(channelId);
  }
}
