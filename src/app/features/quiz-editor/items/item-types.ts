/*
 * Offers the item types an author can choose and builds a blank item for the chosen one; the type
 * union is derived from the list, so an entry added there won't compile until it has defaults too.
 */
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { NewItem } from '@app/core/rest/game-rest';

export const ITEM_TYPES = [
  { type: 'ITEM_ATTACHMENT', label: 'choose_attachment_label', icon: 'quiz-media.svg' },
  { type: 'ITEM_4OPT', label: 'choose_4opt_label', icon: 'quiz-single-choice.svg' },
  { type: 'ITEM_4OPT_MC', label: 'choose_4opt_mc_label', icon: 'quiz-multiple-choice.svg' },
] as const;

export type WrittenItemType = (typeof ITEM_TYPES)[number]['type'];

/**
 * The spreads below copy only the top level, so new questions share this one `options` array:
 * replace it, don't push into it.
 */
const QUESTION = {
  question: '',
  options: [],
  bonus: 0,
  explanationAfterSubmit: '',
  explanationMedia: null,
  image: null,
};

const DEFAULTS: Record<WrittenItemType, Partial<ItemPublicDTO>> = {
  ITEM_4OPT: { ...QUESTION, caPos: 0, duration: 30, points: 10 },
  ITEM_4OPT_MC: { ...QUESTION, corrects: [], caPoses: [], duration: 45, points: 20 },
  ITEM_ATTACHMENT: { title: '', details: '', duration: 15, attachment: null },
};

/** It gets its level and its place when it is saved. */
export function newItem(itemType: WrittenItemType, gameId: number): NewItem {
  return { ...DEFAULTS[itemType], itemType, gameId, lotId: null, sequence: 0 };
}
