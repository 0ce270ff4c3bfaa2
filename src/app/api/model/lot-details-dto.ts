import { LotListPublicDTO } from './lot-list-public-dto';
import { ResponseItem } from './response-lot-list-dto';

/** A level that the learner has played. */
export interface LotDetailsDTO {
  lot: LotListPublicDTO & { totalFiles: number };
  /** Absent until the level is played. */
  responseLot?: { collectedTotalPoints: number; responseItemList: ResponseItem[] };
}
