import { ItemPublicDTO } from './item-public-dto';

/** A level of a content with its items. */
export interface LotListPublicDTO {
  lotId: number;
  /** The content. */
  gameId: number;
  title: string;
  sequence: number;
  itemList: ItemPublicDTO[];
}
