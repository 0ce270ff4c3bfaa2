import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { MuteChannelsActions } from '@app/core/store';
import * as ChatChannelActions from '@app/core/store/chat/chat-channel.actions';
import { Actions, ofType } from '@ngrx/effects';
import { Observable, defer, ignoreElements, map, merge, take, tap } from 'rxjs';

/** What has changed of a channel; nothing of one that was left. */
type Changes = Partial<ChatChannelDTO> | undefined;

const newsOfChannels = (actions$: Actions): Observable<{ channelId: number; changes?: Changes }> =>
  merge(
    actions$.pipe(
      ofType(ChatChannelActions.markChannelAsRead),
      map(({ channelId }) => ({ channelId, changes: { read: true } })),
    ),
    actions$.pipe(
      ofType(ChatChannelActions.markChannelAsUnread),
      map(({ channelId }) => ({ channelId, changes: { read: false } })),
    ),
    actions$.pipe(
      ofType(ChatChannelActions.newMessageForChannelSuccess),
      map(({ channel: { channelId, lastMessage } }) => ({ channelId, changes: { lastMessage } })),
    ),
    actions$.pipe(
      ofType(ChatChannelActions.updateChannelTitleAndLogo),
      map(({ channel }) => ({ channelId: channel.channelId, changes: channel })),
    ),
    actions$.pipe(
      ofType(MuteChannelsActions.muteCurrentChannel),
      map(({ channelId, muted }) => ({ channelId, changes: { muted } })),
    ),
    actions$.pipe(
      ofType(ChatChannelActions.leaveChannel, ChatChannelActions.leaveOneToOneChannel),
      map(({ channelId }) => ({ channelId })),
    ),
  );

/**
 * Brings the answer up to date with what was told while it was on its way. The records at hand don't say what
 * that was: a channel that counts as read stays the same when it is read. `missing` are the ids of those with
 * new messages that the answer lacks.
 */
export function withNews(
  request$: Observable<ChatChannelDTO[]>,
  actions$: Actions,
): Observable<{ channels: ChatChannelDTO[]; missing: number[] }> {
  return defer(() => {
    const news = new Map<number, Changes>();
    const noting$ = newsOfChannels(actions$).pipe(
      tap(({ channelId, changes }) => news.set(channelId, changes && { ...news.get(channelId), ...changes })),
      ignoreElements(),
    );
    const answer$ = request$.pipe(
      map(answer => {
        const channels = answer
          .filter(channel => channel && (news.get(channel.channelId) || !news.has(channel.channelId)))
          .map(channel => ({ ...channel, ...news.get(channel.channelId) }));
        const known = new Set(channels.map(({ channelId }) => channelId));
        const missing = [...news.keys()].filter(id => news.get(id)?.lastMessage && !known.has(id));
        return { channels, missing };
      }),
    );
    return merge(noting$, answer$).pipe(take(1));
  });
}
