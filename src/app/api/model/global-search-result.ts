import { ChannelMessageDTO } from './channel-message-dto';
import { ChatChannelDTO } from './chat-channel-dto';
import { MediaDTO } from './media-dto';
import { UserProfileDTO } from './user-profile-dto';

export interface GlobalSearchResult {
  allHighlightedTerms: string[];
  /** The channels of the message hits. */
  channels: ChatChannelDTO[];
  items: GlobalSearchItem[];
}

/** A hit: its kind and the record of that kind. */
export type GlobalSearchItem =
  | { kind: 'NEWS'; news: { id: number; title: string; message: string } }
  | {
      kind: 'STREAM_POST';
      streamPost: { id: number; title: string; message: string; stream: { id: number } };
    }
  | { kind: 'MESSAGE'; message: ChannelMessageDTO }
  | { kind: 'CONTACT'; contact: UserProfileDTO }
  | {
      kind: 'QUIZ';
      quiz: { id: number; title: string; description?: string; moduleId?: number; moduleName?: string };
    }
  // The two highlights mark each hit with <b> and </b>. A file may be gone while it is still found.
  | { kind: 'FILE'; media?: MediaDTO; highlightTitle: string; highlightDescription?: string | null };

export type GlobalSearchKind = GlobalSearchItem['kind'];
