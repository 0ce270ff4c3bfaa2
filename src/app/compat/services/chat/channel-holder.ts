import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { ChatChannelProfileDTO } from '@app/api/model/chat-channel-profile-dto';
import { MessageDTO } from '@app/api/model/message-dto';
import { TypedMedia } from '@app/core/util/media-type.service';

export interface StoredMessage extends MessageDTO {
  channelId: number;
  timestamp: string;
  /** The day of `timestamp`. */
  date: string;
  /** In seconds. */
  unixTimestamp: number;
  attachedMedia?: TypedMedia[];
}

export interface StoredChannel extends Omit<ChatChannelDTO, 'lastMessage'> {
  lastMessage?: MessageDTO;
  /** The kind of list that it came in. */
  type?: string;
  isDisabled?: boolean;
}

/** Up to which time, in seconds, each member has read; `highest` is where all of them have. */
export interface ReadMarks {
  channelId: number;
  highest: number;
  userMarks: Map<number, number>;
  userCount: number;
}

/** All that is known of one channel. It stays the same object, so whoever holds it sees every change. */
export interface ChannelHolder {
  channel: StoredChannel;
  title?: string;
  details?: ChatChannelProfileDTO;
  /** Oldest first. */
  messages: StoredMessage[];
  hasOlderMessages: boolean;
  hasNewMessages: boolean;
  loading: boolean;
  users_typing_array: { user: NonNullable<MessageDTO['user']>; last_typed: number }[];
  /** "Ann is typing..." */
  users_typing: string;
  readMarks?: ReadMarks;
}
