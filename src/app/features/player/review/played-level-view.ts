/*
 * Joins the items of a level with the learner's responses by `itemId`. The items lead: one without
 * a response stays in the list as not correct, with 0 points and nothing chosen, while a response
 * without an item is dropped.
 */
import { ItemType } from '@app/api/model/item-public-dto';
import { LotDetailsDTO } from '@app/api/model/lot-details-dto';
import { MediaDTO } from '@app/api/model/media-dto';
import { AnswerOption, answerOptions, isSingleChoice } from '../questions/answer-options';

export interface PlayedItem {
  itemId: number;
  itemType: ItemType;
  /** The question or, where there is none, the title. */
  question: string;
  attachment?: MediaDTO | null;
  image?: MediaDTO | null;
  /** From 1; attachments have none. */
  questionNumber?: number;
  /**
   * Also false when there is no response.
   */
  wasCorrect: boolean;
  collectedTotalPoints: number;
  answers: AnswerOption[];
}

export interface PlayedLevelView {
  title: string;
  items: PlayedItem[];
}

/** The items of a level in the order of play, each with what the learner answered. */
export function buildPlayedLevelView({ lot, responseLot }: LotDetailsDTO): PlayedLevelView {
  // Without responses the map is empty; for a repeated `itemId` the last response wins.
  const responses = new Map(responseLot?.responseItemList?.map(response => [response.itemId, response]));
  const items = lot.itemList ?? [];
  // Question, attachment, question are numbered 1, none, 2: `indexOf` gives -1 for the attachment,
  // and the resulting 0 becomes undefined.
  const questions = items.filter(item => item.itemType !== 'ITEM_ATTACHMENT');
  return {
    title: lot.title,
    items: items.map(item => {
      const response = responses.get(item.itemId);
      return {
        itemId: item.itemId,
        itemType: item.itemType,
        question: item.question || item.title || '',
        attachment: item.attachment,
        image: item.image,
        questionNumber: questions.indexOf(item) + 1 || undefined,
        wasCorrect: !!response?.wasCorrect,
        collectedTotalPoints: response?.collectedTotalPoints ?? 0,
        answers: answerOptions(
          item,
          isSingleChoice(item) ? [response?.answerIndex] : (response?.answerIndexes ?? []),
        ),
      };
    }),
  };
}
