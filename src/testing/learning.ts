/*
 * Builds quiz items, and the details of a quiz that fits them, for tests. Each builder spreads
 * `changes` last, so a given field beats its default; the merge is shallow, and a new `app` or
 * `attachment` replaces the whole nested object. The defaults agree with each other: game 9 and
 * lot 21 of the items return as `quizId` and `lotListIds`, and the 15 available points are one
 * question with its bonus, 10 + 5.
 */
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';

/**
 * A key that is present but undefined still overwrites the default, because spreading copies it.
 */
type Changes = Partial<ItemPublicDTO>;

/**
 * The id doubles as the sequence, so item 3 stands after item 2 whatever order they are built in.
 */
const place = (itemId: number) => ({ itemId, gameId: 9, lotId: 21, sequence: itemId });

/** Worth 10 points and a bonus of 5; "Arabica" is right. */
export const single = (itemId: number, changes?: Changes): ItemPublicDTO => ({
  ...place(itemId),
  ...{ itemType: 'ITEM_4OPT', question: 'Which grows highest?', points: 10, bonus: 5 },
  ...{ options: ['Robusta', 'Arabica', 'Liberica'], caPos: 1 },
  ...changes,
});

/** Worth 10 points and a bonus of 5; "Oxygen" and "Heat" are right. */
export const multiple = (itemId: number, changes?: Changes): ItemPublicDTO => ({
  ...place(itemId),
  ...{ itemType: 'ITEM_4OPT_MC', question: 'What makes it stale?', points: 10, bonus: 5 },
  ...{ options: ['Oxygen', 'Darkness', 'Heat'], caPoses: [0, 2] },
  ...changes,
});

/** A picture. */
export const attachment = (itemId: number, changes?: Changes): ItemPublicDTO => ({
  ...place(itemId),
  itemType: 'ITEM_ATTACHMENT',
  title: 'The bar',
  attachment: { mediaUUID: 'bar', mime: 'image/jpeg', url: 'bar.jpg' },
  ...changes,
});

/** Content 9: a quiz of one level that was never played. */
export const playDetails = (changes?: Partial<QuizPlayDetailsDTO>): QuizPlayDetailsDTO => ({
  ...{ quizId: 9, title: 'Coffee', description: '', contentType: 'TRELVA', quizType: 'QUIZ' },
  app: {
    ...{ appId: 9, title: 'Coffee', contentType: 'TRELVA', availableTotalPoints: 15, lotListIds: [21] },
    ...{ isTest: false, isLocked: false, playAgainstOpponent: false },
  },
  ...{ totalCount: 1, questionCount: 1, playStatus: 'START', playCount: 0, progress: 0 },
  ...{
    isPlayable: true,
    hasBeenPlayedAtLeastOnce: false,
    isRepetitionAllowed: true,
    availableRepetitions: -1,
  },
  ...{ alwaysShowExplanation: false, playAgainstOpponent: false, forceBotOpponents: false },
  ...{ isBonusContent: false, bonusContentExpired: false },
  ...changes,
});
