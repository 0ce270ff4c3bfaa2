/*
 * Works out what follows from a content's stored fields: what it is worth, what kind of quiz it
 * is, whether it is out or over, and how an answer to one of its items scores. These are plain
 * functions that keep no state. Publication and expiry read the clock at each call, so their
 * result can change without any write. Scoring rests on `isQuestion` and `rightOptions`, so a new
 * item type has to fit both before `judge` can handle it.
 */
import type { ItemPublicDTO } from '../../../src/app/api/model/item-public-dto';
import type { QuizType } from '../../../src/app/api/model/quiz-play-details';
import type { ResponseItem } from '../../../src/app/api/model/response-lot-list-dto';
import type { Content, Level } from './model';

/** The settings of a new content. */
export const CONTENT_DEFAULTS = {
  appType: 'QUIZ_4OPT_WITH_LOTS',
  pointsLabel: '',
  winLabel: '',
  lostLabel: '',
  tieLabel: '',
  nextLevelLabel: '',
  leaderboardEnabled: true,
  leaderboardType: 'TOP',
  leaderboardSize: 5,
  isRepetitionAllowed: true,
  maxRepetitions: null,
  playAgainstOpponent: true,
  forceBotOpponents: false,
  alwaysShowExplanation: false,
  isTest: false,
  minimumRequiredPoints: null,
  manualOrderIndex: 1,
} satisfies Partial<Content>;

const SCENARIO_POINTS = 10;

export const sum = (numbers: number[]) => numbers.reduce((total, one) => total + one, 0);

/**
 * An attachment is shown and not asked, so it is worth nothing and gets no verdict.
 */
export const isQuestion = (item: ItemPublicDTO) => item.itemType !== 'ITEM_ATTACHMENT';

export const itemsOf = (content: Content) => content.levels.flatMap(level => level.itemList);

/** What a right answer earns. */
export const worthOf = (item: ItemPublicDTO) =>
  isQuestion(item) ? (item.points ?? 0) + (item.bonus ?? 0) : 0;

export const totalPointsOf = (content: Content) => sum(itemsOf(content).map(worthOf));

/** Whatever asks no question is a lesson. */
export function quizTypeOf(content: Content): QuizType {
  // The test flag wins over whatever the items are. A content with no items at all counts as a
  // lesson.
  return content.isTest ? 'TEST' : itemsOf(content).some(isQuestion) ? 'QUIZ' : 'LESSON';
}

export function isPublished({ status, startTimestamp }: Content): boolean {
  // A scheduled content without a start parses to NaN, which is never <= now, so it stays
  // unpublished.
  return status === 'PLAY' || (status === 'SCHEDULED' && Date.parse(startTimestamp ?? '') <= Date.now());
}

export function isExpired({ isBonusContent, bonusContentEndDate }: Content): boolean {
  // A missing end date gives NaN here too, so such a bonus content doesn't expire.
  return !!isBonusContent && Date.parse(bonusContentEndDate ?? '') < Date.now();
}

/** The indexes of an item's right options. */
export function rightOptions({ itemType, caPos, caPoses = [] }: ItemPublicDTO): number[] {
  // A four-option item keeps its one right index in `caPos`, the other types a list in `caPoses`.
  // Both come out as a list so that `judge` can compare them alike.
  return itemType === 'ITEM_4OPT' ? [caPos ?? 0] : caPoses;
}

/** An answer with the points that it earns, whatever the client thinks of it. */
export function judge(item: ItemPublicDTO, userId: number, given: Partial<ResponseItem> = {}): ResponseItem {
  const { itemId, itemType, sequence, points = 0, bonus = 0 } = item;
  const { duration = 0, answerIndex = -1, answerIndexes = [] } = given;
  const answer: ResponseItem = { itemId, userId, itemType, sequence, duration };
  if (!isQuestion(item)) {
    return answer;
  }
  const isSingle = itemType === 'ITEM_4OPT';
  const [chosen, right] = [isSingle ? [answerIndex] : answerIndexes, rightOptions(item)];
  // The order of the choices doesn't matter, and there is no partial credit. With [0, 2] right,
  // [2, 0] passes, [0, 1, 2] fails on its length and [0, 0] fails because 2 is missing.
  const wasCorrect = chosen.length === right.length && right.every(index => chosen.includes(index));
  return Object.assign(answer, isSingle ? { answerIndex } : { answerIndexes }, {
    wasCorrect,
    availableTotalPoints: points + bonus,
    collectedPoints: wasCorrect ? points : 0,
    collectedBonusPoints: wasCorrect ? bonus : 0,
    collectedTotalPoints: wasCorrect ? points + bonus : 0,
  });
}

/**
 * The one level of a content whose levels nobody writes: a scenario's video and question, or a single step
 * that stands for the whole of an external content, a task or a roleplay.
 */
export function levelsFor(
  content: Pick<Content, 'appId' | 'title' | 'scenario'>,
  newId: () => number,
): Level[] {
  const { appId: gameId, title, scenario } = content;
  // Drawn before the items, since each of them carries the id of its level.
  const lotId = newId();
  const item = (sequence: number) => ({ itemId: newId(), gameId, lotId, sequence });
  const itemList: ItemPublicDTO[] = [
    { ...item(1), itemType: 'ITEM_ATTACHMENT', title, attachment: scenario?.introductionVideo },
  ];
  if (scenario) {
    const caPos = scenario.answers.findIndex(({ isCorrect }) => isCorrect);
    itemList.push({
      ...item(2),
      itemType: 'ITEM_4OPT',
      question: scenario.question,
      options: scenario.answers.map(({ answer }) => answer),
      caPos,
      duration: 0,
      points: SCENARIO_POINTS,
      bonus: 0,
      explanationMedia: scenario.answers[caPos]?.video,
    });
  }
  return [{ lotId, gameId, title, sequence: 1, itemList }];
}
