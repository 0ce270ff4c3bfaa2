import { EnumValue, enumOf } from './enum-of';

export type ItemType = EnumValue<typeof ItemPublicDTO.ItemTypeEnum>;

export const ItemPublicDTO = {
  ItemTypeEnum: enumOf('EMB_ITEM_4OPT', 'ITEM_4OPT', 'ITEM_4OPT_MC', 'ITEM_ATTACHMENT'),
};
