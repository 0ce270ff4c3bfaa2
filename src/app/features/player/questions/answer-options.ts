import { ItemPublicDTO } from '@app/api/model/item-public-dto';

export interface AnswerOption {
  /** Its place in the item, wherever it is shown. Answers name it by that. */
  index: number;
  text: string;
  isACorrectAnswer: boolean;
  selectedByUser: boolean;
}

export function isSingleChoice({ itemType }: Pick<ItemPublicDTO, 'itemType'>): boolean {
  return itemType === 'ITEM_4OPT';
}

/** The options of a question in the item's own order, marked as right and as chosen. */
export function answerOptions(item: ItemPublicDTO, chosen: readonly (number | undefined)[]): AnswerOption[] {
  const right = isSingleChoice(item) ? [item.caPos] : (item.caPoses ?? []);
  return (item.options ?? []).map((text, index) => ({
    index,
    text,
    isACorrectAnswer: right.includes(index),
    selectedByUser: chosen.includes(index),
  }));
}
