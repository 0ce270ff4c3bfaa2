import { ItemType } from './item-public-dto';

/** A learner's answers to one level. */
export interface ResponseLotListDTO {
  lotId: number;
  userId: number;
  sequence: number;
  /** The opponent's answered level. */
  opponentResponseLotId?: number;
  /** In seconds. */
  duration?: number;
  responseItemList: ResponseItem[];
}

export interface ResponseItem {
  itemId: number;
  userId: number;
  itemType: ItemType;
  sequence: number;
  /** In seconds. */
  duration: number;
  /** -1 when no option was chosen. */
  answerIndex?: number;
  answerIndexes?: number[];
  wasCorrect?: boolean;
  availableTotalPoints?: number;
  collectedPoints?: number;
  collectedBonusPoints?: number;
  collectedTotalPoints?: number;
}
