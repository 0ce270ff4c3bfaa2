import { ItemType } from './item-public-dto';
import { MediaDTO } from './media-dto';

/** A poll as its author sends it. */
export interface PollDTO {
  attachedMedia: MediaDTO[];
  item: { itemType: ItemType; question: string; options: string[] };
}
