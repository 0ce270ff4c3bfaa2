import { DOCUMENT, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { MediaDTO } from '@app/api/model/media-dto';
import { MessageDTO, MessageType } from '@app/api/model/message-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { Observable, Subject, debounceTime, defer, filter, forkJoin, fromEvent, map, merge, of } from 'rxjs';
import { EventBusService } from '../events/event-bus.service';
import { ofCurrentAccount } from '../events/of-current-account';
import { UserService } from '../session/user/user.service';
import { selectCurrentAccountHasChatsUnread, selectIsCurrentAccountSocketOnline } from '../store';
import { removeDraftMessage, wsRemovePendingMessage } from '../store/chat/chat-channel.actions';
import {
  addNewMessageAsPending,
  effectUpdatePendingMessageStatusToFailed,
  updatePendingMessageStatusToPending,
} from '../store/chat/chat-pending-message.actions';
import { WebsocketService } from '../websocket/websocket.service';
import { PendingChatMessage } from './pending-chat-message';
import { PendingMessagesStore } from './pending-messages.store';

export interface TextMessage {
  channelId: number;
  message?: string;
  files?: readonly File[];
  repliedMessageId?: number;
  /** Shown in the message until the server's echo brings it along. */
  repliedMessage?: ChannelMessageDTO;
}

export interface TypingEvent {
  userId: number;
  screenName: string;
  isTyping: boolean;
}

/** Gives a socket that has just opened the time to be known to the server. */
const STORED_FRAMES_DELAY_MS = 200;

/** Writes the chat's frames onto the current account's socket. One for the page, so that none goes twice. */
@Injectable({ providedIn: 'root' })
export class ChatSocketService {
  private readonly api = inject(ChatApiService);
  private readonly storedFrames = inject(PendingMessagesStore);
  private readonly store = inject(Store);
  private readonly users = inject(UserService);
  private readonly websocket = inject(WebsocketService);

  private readonly received$ = inject(EventBusService).on('MessageDTO').pipe(ofCurrentAccount());
  private readonly storedFramesWanted = new Subject<void>();
  /** What the socket didn't take, such as while a new token replaces it. Each goes out once. */
  private refused: MessageDTO[] = [];

  constructor() {
    const page = inject(DOCUMENT);
    const isOnline = this.store.selectSignal(selectIsCurrentAccountSocketOnline);
    const hasUnread = this.store.selectSignal(selectCurrentAccountHasChatsUnread);

    merge(this.store.select(selectIsCurrentAccountSocketOnline), this.storedFramesWanted)
      .pipe(debounceTime(STORED_FRAMES_DELAY_MS), filter(isOnline), takeUntilDestroyed())
      .subscribe(() => {
        this.storedFrames.getAll().forEach(frame => this.send(frame));
        this.sendInTurn();
      });
    const actions = inject(Actions);
    actions
      .pipe(ofType(wsRemovePendingMessage), ofCurrentAccount(), takeUntilDestroyed())
      .subscribe(({ message }) => this.storedFrames.remove(message));
    // From then on only its writer sends it again.
    actions
      .pipe(ofType(effectUpdatePendingMessageStatusToFailed), takeUntilDestroyed())
      .subscribe(({ messageId }) => {
        this.refused = this.refused.filter(({ clientUuid }) => clientUuid !== messageId);
      });

    fromEvent(page, 'visibilitychange')
      .pipe(
        filter(() => page.visibilityState === 'visible' && hasUnread()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.send({ messageType: 'CHAT_READ', user: this.sender() }));
  }

  /** Uploads the files, then sends. When an upload fails, so does the stream, and nothing is sent. */
  sendTextMessage({
    channelId,
    message = '',
    files = [],
    repliedMessageId,
    repliedMessage,
  }: TextMessage): Observable<void> {
    return defer(() => {
      // Not after the upload: by then the draft may be the next message.
      this.store.dispatch(removeDraftMessage({ channelId }));
      return this.upload(channelId, files);
    }).pipe(
      map(attachedMedia => {
        const clientUuid = crypto.randomUUID();
        const pending: PendingChatMessage = {
          user: this.sender(),
          messageType: 'CHAT',
          message,
          channelId,
          attachedMedia,
          clientUuid,
          repliedMessageId,
          repliedMessage,
          messageId: clientUuid,
          timestamp: new Date().toISOString(),
          status: 'PENDING',
        };
        this.sendInTurn(frameOf(pending));
        this.store.dispatch(addNewMessageAsPending({ message: pending }));
      }),
    );
  }

  resendPendingMessage(message: PendingChatMessage): void {
    if (message.status === 'FAILED') {
      this.sendInTurn(frameOf(message));
      this.store.dispatch(updatePendingMessageStatusToPending({ messageId: message.messageId }));
    }
  }

  /** Sends what waits in the `PendingMessagesStore`, as it is sent whenever the socket comes online. */
  sendStoredFrames(): void {
    this.storedFramesWanted.next();
  }

  /** Announces a poll, at once or when the socket is back. */
  sendAttachtedApp(channelId: number, appId: number): void {
    this.sendInTurn({ ...this.frame('CHAT', channelId), message: '', attachedAppId: appId });
  }

  markChannelRead(channelId: number): boolean {
    return this.send(this.frame('SYSTEM_READ', channelId));
  }

  markChannelUnread(channelId: number): void {
    this.send(this.frame('SYSTEM_UNREAD', channelId));
  }

  sendStartTyping(channelId: number): void {
    this.send(this.frame('SYSTEM_TYPING', channelId));
  }

  sendStopTyping(channelId: number): void {
    this.send(this.frame('SYSTEM_STOP_TYPING', channelId));
  }

  /** Who else starts or stops typing in the channel. */
  incomingUserTypingEventsForChannelId(channelId: number): Observable<TypingEvent> {
    return this.received$.pipe(
      map(({ payload }) => payload),
      filter(
        message =>
          message.channelId === channelId &&
          !this.users.isCurrentUserById(message.user?.userId) &&
          (message.messageType === 'SYSTEM_TYPING' || message.messageType === 'SYSTEM_STOP_TYPING'),
      ),
      map(({ user, messageType }) => ({
        userId: user?.userId ?? 0,
        screenName: user?.screenName ?? '',
        isTyping: messageType === 'SYSTEM_TYPING',
      })),
    );
  }

  private upload(channelId: number, files: readonly File[]): Observable<MediaDTO[]> {
    return files.length
      ? forkJoin(files.map(file => this.api.uploadMediaToChannelUsingPOST(channelId, file)))
      : of([]);
  }

  private frame(messageType: MessageType, channelId: number): MessageDTO {
    return { user: this.sender(), messageType, channelId };
  }

  private sender(): UserProfileDTO {
    const { enterpriseId, userId, screenName } = this.users.currentUser;
    return { enterpriseId, userId, screenName } as UserProfileDTO;
  }

  /** At once, or when the socket is back; in the order in which they were written. */
  private sendInTurn(...frames: MessageDTO[]): void {
    this.refused = [...this.refused, ...frames].filter(frame => !this.send(frame));
  }

  private send(frame: MessageDTO): boolean {
    const { companyId = '', username = '' } = this.users.currentUser;
    return this.websocket.send(frame, companyId, username);
  }
}

function frameOf(pending: PendingChatMessage): MessageDTO {
  const { user, messageType, message, channelId, attachedMedia, clientUuid, repliedMessageId } = pending;
  return { user, messageType, message, channelId, attachedMedia, clientUuid, repliedMessageId };
}
