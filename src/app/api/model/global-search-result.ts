import { ChatChannelDTO } from './chat-channel-dto';
import { MediaDTO } from './media-dto';
import { MessageDTO } from './message-dto';
import { UserProfileDTO } from './user-profile-dto';

export interface GlobalSearchResult {
  allHighlightedTerms: string[];
  /** The channels of the messages among the hits. */
  channels: ChatChannelDTO[];
  items: GlobalSearchItem[];
}

/** A hit: `kind` says which record it holds. */
export type GlobalSearchItem =
  | { kind: 'NEWS'; news: { id: number; title?: string; message?: string } }
  | {
      kind: 'STREAM_POST';
      streamPost: { id: number; title?: string; message?: string; stream: { id: number } };
    }
  | { kind: 'MESSAGE'; message: MessageDTO }
  | { kind: 'FILE'; media: MediaDTO; highlightTitle?: string; highlightDescription?: string }
  | { kind: 'CONTACT'; contact: UserProfileDTO }
  | {
      kind: 'QUIZ';
      quiz: { id: number; title?: string; description?: string; moduleId?: number; moduleName?: string };
    };

export type GlobalSearchKind = GlobalSearchItem['kind'];
