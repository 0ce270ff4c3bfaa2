import { EnumValue, enumOf } from './enum-of';
import { MediaDTO } from './media-dto';

/** One question, medium or document of a level. */
export interface ItemPublicDTO {
  itemId: number;
  gameId: number;
  lotId: number | null;
  itemType: ItemType;
  /** Its place in the level. */
  sequence: number;
  /** Seconds for the answer; 0 for no limit. */
  duration?: number;

  question?: string;
  options?: string[];
  /** The index of the right option, where one is right. */
  caPos?: number;
  /** The indexes of the right options, where several are. */
  caPoses?: number[];
  corrects?: boolean[];
  points?: number;
  bonus?: number;
  image?: MediaDTO | null;
  explanationAfterSubmit?: string;
  explanationMedia?: MediaDTO | null;

  title?: string;
  details?: string;
  attachment?: MediaDTO | null;
}

export type ItemType = EnumValue<typeof ItemPublicDTO.ItemTypeEnum>;

export const ItemPublicDTO = {
  ItemTypeEnum: enumOf('EMB_ITEM_4OPT', 'ITEM_4OPT', 'ITEM_4OPT_MC', 'ITEM_ATTACHMENT'),
};
