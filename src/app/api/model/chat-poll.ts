import { ItemType } from './item-public-dto';
import { MediaDTO } from './media-dto';

/** A poll in a chat channel. */
export interface ChatPoll {
  appId: number;
  item: {
    itemId: number;
    itemType: ItemType;
    question: string;
    options: string[];
    /** The answer that counts as correct. */
    caPos?: number;
  };
  attachedMedia?: MediaDTO[];
  /** The signed-in user's answer. */
  responseItem?: { answerIndex: number };
  statistics?: { aggregateResponses: number[]; answeredCount: number; totalAnswerCount: number };
  timestamp: string;
  creatorId: number;
  creatorScreenName: string;
}
