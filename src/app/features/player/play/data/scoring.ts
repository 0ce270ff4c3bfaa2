import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { ResponseItem } from '@app/api/model/response-lot-list-dto';
import { isSingleChoice } from '../../questions/answer-options';

const NO_ANSWER = -1;

export function getDurationInSeconds(startTime: number, endTime: number): number {
  return Math.round((endTime - startTime) / 1000);
}

/** The record of a step that asks nothing: only that it was seen, and for how long. */
export function recordVisit(
  { itemId, itemType, sequence }: ItemPublicDTO,
  userId: number,
  duration: number,
): ResponseItem {
  return { itemId, userId, itemType, sequence, duration };
}

/**
 * The record of an answered question. `chosen` holds places in the item's own list of options, and is absent
 * when the time ran out. A right answer earns all points and the whole bonus, however long it took.
 */
export function checkAnswer(
  item: ItemPublicDTO,
  userId: number,
  duration: number,
  chosen?: readonly number[],
): ResponseItem {
  const isSingle = isSingleChoice(item);
  const answer: ResponseItem = {
    ...recordVisit(item, userId, duration),
    answerIndex: (isSingle ? chosen?.[0] : undefined) ?? NO_ANSWER,
    answerIndexes: chosen ? (isSingle ? [] : [...chosen].sort((a, b) => a - b)) : [NO_ANSWER],
    wasCorrect: false,
  };
  if (!isSingle && item.itemType !== 'ITEM_4OPT_MC') {
    return answer;
  }
  const right = isSingle ? [item.caPos ?? NO_ANSWER] : (item.caPoses ?? []);
  const wasCorrect = chosen?.length === right.length && right.every(index => chosen.includes(index));
  const { points = 0, bonus = 0 } = item;
  return {
    ...answer,
    wasCorrect,
    availableTotalPoints: points + bonus,
    ...(wasCorrect && {
      collectedPoints: points,
      collectedBonusPoints: bonus,
      collectedTotalPoints: points + bonus,
    }),
  };
}

export function totalPoints(answers: readonly (ResponseItem | undefined)[]): number {
  return answers.reduce(
    (total, answer) => total + (answer?.wasCorrect ? (answer.collectedTotalPoints ?? 0) : 0),
    0,
  );
}
