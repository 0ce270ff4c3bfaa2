/*
 * Receives chat frames from the event bus, loads history from the server, and keeps both in the
 * message lists of the holders that `ChannelService` owns. Each message is first brought into its
 * stored form by `preprocessMessage`; live and newer ones then go to the end through `append`,
 * older ones to the start through `addMessageStart`, and both ways drop or replace duplicates.
 * Messages also feed the read marks, and a change there goes out as an event. Lists have to be
 * oldest first, so server answers are sorted before they are added.
 */
import { Injectable, inject } from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { MessageDTO, MessageType } from '@app/api/model/message-dto';
import { EventBusService } from '@app/core/events/event-bus.service';
import { ofCurrentAccount } from '@app/core/events/of-current-account';
import { UserService } from '@app/core/session/user/user.service';
import { parseServerTime } from '@app/core/util/parse-utc-timestamp';
import { WebsocketService } from '@app/core/websocket/websocket.service';
import { TranslateService } from '@ngx-translate/core';
import { ChatConfig } from '../../constants';
import { MediaTypeService } from '@app/core/util/media-type.service';
import { Rest } from '../rest.service';
import { HistoryDirection } from '../rest/chat-operations';
import { ChannelHolder, StoredMessage } from './channel-holder';
import { ChannelService } from './channel.service';
import { enterReadMark, raiseHighest, readMarksOf } from './read-marks';

type Message = MessageDTO & { channelId: number };

/**
 * Types that enter a message list. Others, such as SYSTEM_TYPING and MESSAGE_DELETED, are handled
 * and announced but not added.
 */
const KEPT_TYPES: MessageType[] = [
  'CHAT',
  'SYSTEM_CREATE',
  'SYSTEM_JOIN',
  'SYSTEM_LEAVE',
  'SYSTEM_READ',
  'SYSTEM_NEW_CHANNEL_OWNER',
];
const RECOUNT_DELAY_MS = 250;

const isKept = ({ messageType }: MessageDTO) => KEPT_TYPES.includes(messageType);

/** A message without either id is like no other. */
const isSameAs =
  ({ clientUuid, messageId }: MessageDTO) =>
  (stored: MessageDTO) =>
    clientUuid ? stored.clientUuid === clientUuid : messageId !== undefined && stored.messageId === messageId;

/** The messages of the older layer's chat, who is typing, and how far everybody has read. */
@Injectable({ providedIn: 'root' })
export class ChatService {
  private readonly bus = inject(EventBusService);
  private readonly channels = inject(ChannelService);
  private readonly mediaTypes = inject(MediaTypeService);
  private readonly rest = inject(Rest);
  private readonly sockets = inject(WebsocketService);
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);
  /** Messages that wait for the same unknown channel keep their order. */
  private readonly channelLoads = new Map<number, Promise<void>>();

  readonly PAGE_SIZE = ChatConfig.PAGE_SIZE;
  readonly processMedia = this.mediaTypes.withType;
  readonly processMedias = (medias: MediaDTO[]) => medias.map(this.processMedia);

  constructor() {
    const received$ = this.bus.on('MessageDTO').pipe(ofCurrentAccount());
    // `receivedForUser` is taken off here so that it reaches neither the stored message nor the
    // events sent on.
    received$.subscribe(({ payload: { receivedForUser: _account, ...message } }) => {
      const { channelId, messageType } = message;
      const isHandled = /SYSTEM|^CHAT$|^MESSAGE_DELETED$/.test(messageType);
      if (isHandled && channelId !== undefined) {
        // `receive` rejects duplicates and messages whose channel can't be loaded; without this
        // handler those would be unhandled rejections.
        this.receive({ ...message, channelId }).catch((reason: unknown) =>
          console.warn('Message rejected: ', reason),
        );
      }
    });
  }

  clearData(): void {
    this.channels.clear();
    // The pending messages live in a store of their own, which `channels.clear()` doesn't touch.
    this.channels.pendingMessages.clearAll();
  }

  getMessages(channelId: number): StoredMessage[] {
    // For a held channel this is the live list, not a copy; for an unknown one it's a fresh empty
    // array, and no holder is created.
    return this.channels.findChannelById(channelId)?.messages ?? [];
  }

  /** Loads the first of them when there are none yet. */
  async getChannelMessages(channelId: number): Promise<StoredMessage[]> {
    const messages = this.getMessages(channelId);
    return messages.length ? messages : (await this.history(channelId)).messages;
  }

  readChannel(channelId: number): Promise<boolean> {
    // Cleared at once, whether or not the notice can be sent.
    this.channels.findOrCreateChannel(channelId).hasNewMessages = false;
    return this.send({ messageType: 'SYSTEM_READ', channelId });
  }

  /** Uploads the files first. False when the socket is closed, and the message did not leave. */
  async send({ attachedFiles = [], ...message }: Message & { attachedFiles?: File[] }): Promise<boolean> {
    // One failed upload rejects the whole call, and nothing is sent. Media that the message
    // already had is replaced by the uploads.
    if (attachedFiles.length) {
      const uploads = attachedFiles.map(file => this.rest.uploadChannelMedia(message.channelId, file));
      message.attachedMedia = await Promise.all(uploads);
    }
    const { userId, enterpriseId, screenName, companyId = '', username = '' } = this.users.currentUser;
    const user = userId === undefined ? undefined : { userId, enterpriseId, screenName };
    // A `user` in the message itself wins over the current one, because the message is spread
    // last.
    return this.sockets.send({ user, ...message }, companyId, username);
  }

  /** Loads the next page of older messages. */
  async history(channelId: number): Promise<ChannelHolder> {
    const holder = this.channels.findOrCreateChannel(channelId);
    // Read notices don't count towards the page. With 120 other messages stored, floor(120 / 50)
    // asks for page 2, counted from 0; whatever comes again from that page replaces its stored
    // copy in `addMessageStart`.
    const count = holder.messages.filter(({ messageType }) => messageType !== 'SYSTEM_READ').length;
    holder.loading = true;
    const { details, history } = await this.rest
      .channelDetailsWithHistory(channelId, Math.floor(count / this.PAGE_SIZE), this.PAGE_SIZE)
      .finally(() => (holder.loading = false));
    this.addMessagesToStart(this.oldestFirst(history));
    this.channels.updateChannelDetails(channelId, details);
    // Must come before the bulk update, which raises `highest` on these same marks and announces
    // it.
    readMarksOf(holder).userCount = details.userCount;
    this.bulkUpdateReadMarks(channelId, history);
    return holder;
  }

  readonly historyOfMessage = (channelId: number, messageId: number) =>
    this.loadAround(channelId, messageId, 'both');
  readonly previousHistoryOfMessage = (channelId: number, messageId: number) =>
    this.loadAround(channelId, messageId, 'previous');
  readonly nextHistoryOfMessage = (channelId: number, messageId: number) =>
    this.loadAround(channelId, messageId, 'after');

  /** Fetches what was written since the newest stored message. */
  async refresh(channelId: number): Promise<void> {
    const latest = this.oldestFirst(await this.rest.history(channelId, 0, this.PAGE_SIZE));
    const chats = this.getMessages(channelId).filter(({ messageType }) => messageType === 'CHAT');
    const since = chats.at(-1)?.unixTimestamp ?? 0;
    // The limit itself is included, since another message may have the same time; a copy that is
    // stored already is dropped by `append`. Without a stored chat message `since` is 0, and the
    // whole page goes through.
    latest.filter(({ unixTimestamp }) => unixTimestamp >= since).forEach(message => this.append(message));
  }

  preprocessMessage(message: Message): StoredMessage {
    // A message without a timestamp counts as written now. A prepared message that comes through
    // again keeps its time, which matters because `oldestFirst` and `addMessageStart` both call
    // this.
    const { timestamp = new Date().toISOString(), attachedMedia } = message;
    return {
      ...message,
      timestamp,
      date: timestamp.slice(0, 10),
      unixTimestamp: parseServerTime(timestamp).getTime() / 1000,
      attachedMedia: attachedMedia && this.processMedias(attachedMedia),
    };
  }

  /** Keeps the list of those who are typing. */
  processSystemMessage({ channelId, messageType, user }: Message): void {
    const isTyping = messageType === 'SYSTEM_TYPING';
    if (
      !user ||
      this.users.isCurrentUserById(user.userId) ||
      !(isTyping || messageType === 'SYSTEM_STOP_TYPING')
    ) {
      return;
    }
    const holder = this.channels.findOrCreateChannel(channelId);
    const typing = holder.users_typing_array;
    const place = typing.findIndex(entry => entry.user.userId === user.userId);
    // One call covers all cases: a listed typist is replaced by a new entry or removed, and a new
    // one is added at the end. At the array's length the delete count of 1 has nothing to delete,
    // so a stop notice from someone not listed changes nothing.
    typing.splice(
      place < 0 ? typing.length : place,
      1,
      ...(isTyping ? [{ user, last_typed: Date.now() }] : []),
    );
    const names = typing.map(entry => entry.user.screenName).join(', ');
    const verb: string = this.translate.instant(typing.length > 1 ? 'chat_are_typing' : 'chat_is_typing');
    holder.users_typing = typing.length ? `${names} ${verb}...` : '';
  }

  /** The list stays in its order. */
  addMessagesToStart(messages: Message[]): void {
    // Each new message goes to index 0, so the last has to go in first: [1, 2, 3] is inserted as
    // 3, 2, 1 and ends up as 1, 2, 3. The copy keeps the caller's array from being reversed.
    [...messages].reverse().forEach(message => this.addMessageStart(message));
  }

  addMessageStart(message: Message): void {
    if (isKept(message)) {
      const holder = this.channels.findOrCreateChannel(message.channelId);
      const place = holder.messages.findIndex(isSameAs(message));
      // A stored copy is replaced where it stands; a new message is inserted at 0 with nothing
      // deleted.
      holder.messages.splice(Math.max(place, 0), place < 0 ? 0 : 1, this.preprocessMessage(message));
      // The notice of the channel's creation marks its beginning, so there is nothing older to
      // load.
      holder.hasOlderMessages &&= message.messageType !== 'SYSTEM_CREATE';
    }
  }

  /** Rejects a message that is stored already. */
  async addMessageEnd(message: Message): Promise<StoredMessage> {
    const prepared = this.preprocessMessage(message);
    if (isKept(message)) {
      // Without this wait, `append` would put the message into a bare holder, and listeners would
      // hear of the message before the channel.
      await this.knowChannel(message.channelId);
      if (!this.append(prepared)) {
        throw new Error('Duplicate message');
      }
    }
    return prepared;
  }

  updateReadMarks(message: StoredMessage): void {
    const { channelId, messageType } = message;
    enterReadMark(readMarksOf(this.channels.findOrCreateChannel(channelId)), message);
    this.refreshChannelReadMarks(channelId);
    if (messageType === 'SYSTEM_JOIN' || messageType === 'SYSTEM_LEAVE') {
      // Whoever has just left may no longer ask, and has no use for the marks.
      this.recountMembers(channelId).catch(() => undefined);
    }
  }

  bulkUpdateReadMarks(channelId: number, messages: Message[]): void {
    const marks = readMarksOf(this.channels.findOrCreateChannel(channelId));
    messages.forEach(message => enterReadMark(marks, this.preprocessMessage(message)));
    this.refreshChannelReadMarks(channelId, true);
  }

  refreshChannelReadMarks(channelId: number, announce = false): void {
    const marks = this.channels.findChannelById(channelId)?.readMarks;
    // `raiseHighest` stands first so that it runs in any case; the other way round, `announce`
    // would skip it and send an old value.
    if (marks && (raiseHighest(marks) || announce)) {
      this.bus.emit({ type: 'readMarks-update', payload: { channelId, highest: marks.highest } });
    }
  }

  private async receive(incoming: Message): Promise<void> {
    this.processSystemMessage(incoming);
    // For a duplicate this throws, so neither the last message nor the event below follows. Types
    // that aren't kept come back prepared but unstored.
    const message = await this.addMessageEnd(incoming);
    const { channelId, messageId, messageType, user } = message;
    if (messageType === 'CHAT' || messageType === 'MESSAGE_DELETED') {
      const holder = this.channels.findOrCreateChannel(channelId);
      holder.channel.lastMessage = message;
      holder.hasNewMessages ||= !this.users.isCurrentUserById(user?.userId);
      const place = holder.messages.findIndex(stored => stored.messageId === messageId);
      // A deletion isn't added as a new entry but takes the place of the message with its id, so
      // the other positions in the list stay the same.
      if (messageType === 'MESSAGE_DELETED' && place >= 0) {
        holder.messages[place] = message;
      }
    }
    this.bus.emit({ type: 'message-received', payload: message });
  }

  /** A poll replaces its earlier state. False for a message that isn't taken. */
  private append(message: StoredMessage): boolean {
    const holder = this.channels.findOrCreateChannel(message.channelId);
    const appId = message.attachedApp?.appId;
    const place =
      appId === undefined ? -1 : holder.messages.findIndex(one => one.attachedApp?.appId === appId);
    // Only a message that replaces no poll is checked for duplicates. A new state of the poll with
    // app id 7 overwrites the entry with that app id where it stands, whatever its message id.
    if (!isKept(message) || (place < 0 && holder.messages.some(isSameAs(message)))) {
      return false;
    }
    holder.messages[place < 0 ? holder.messages.length : place] = message;
    holder.hasOlderMessages &&= message.messageType !== 'SYSTEM_CREATE';
    this.updateReadMarks(message);
    return true;
  }

  private knowChannel(channelId: number): Promise<void> | undefined {
    // A holder without `channelType` may have been made from an id alone and still counts as
    // unknown. While a load runs, later messages share its promise even if the channel has become
    // known meanwhile, so they can't overtake those that wait.
    if (!this.channelLoads.has(channelId) && !this.channels.findChannelById(channelId)?.channel.channelType) {
      // The entry goes after a failure too, so the next message tries again.
      const load = this.channels
        .getChannel(channelId)
        .then(holder => this.bus.emit({ type: 'new-channel', payload: holder }))
        .finally(() => this.channelLoads.delete(channelId));
      this.channelLoads.set(channelId, load);
    }
    return this.channelLoads.get(channelId);
  }

  private async loadAround(channelId: number, messageId: number, direction: HistoryDirection) {
    const messages = this.oldestFirst(await this.rest.historyOfMessage(channelId, messageId, direction));
    // `append` updates the read marks message by message; the way to the start doesn't, so it
    // needs the bulk update.
    if (direction === 'after') {
      messages.forEach(message => this.append(message));
    } else {
      this.addMessagesToStart(messages);
      this.bulkUpdateReadMarks(channelId, messages);
    }
    return this.channels.findOrCreateChannel(channelId);
  }

  private async recountMembers(channelId: number): Promise<void> {
    const holder = await this.channels.channelDetails(channelId);
    const marks = readMarksOf(holder);
    marks.userCount = holder.details?.userCount ?? marks.userCount;
    // The new count is set at once, but `highest` is announced only after the delay, and then even
    // if it's unchanged.
    setTimeout(() => this.refreshChannelReadMarks(channelId, true), RECOUNT_DELAY_MS);
  }

  /** The server sends some lists newest first, and others not. */
  private oldestFirst(messages: Message[]): StoredMessage[] {
    // `map` makes a new array, so the sort doesn't reorder the server's list. Equal times are
    // decided by the message id, with a missing id as 0: ids 9 and 8 at the same time come out as
    // 8, 9.
    return messages
      .map(message => this.preprocessMessage(message))
      .sort((a, b) => a.unixTimestamp - b.unixTimestamp || (a.messageId ?? 0) - (b.messageId ?? 0));
  }
}
