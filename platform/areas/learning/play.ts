/*
 * Lets a person play a content level by level: the client fetches the next level, posts the
 * answers to it and goes on until the last level finishes the attempt. Each route starts from
 * `playOf`, and `levelToPlay` refuses whatever can't be played before a level is given out or
 * recorded. Attempts are written in `recordLevel`, which answered levels and manual tasks share.
 * An opponent is chosen when a level is fetched but stored only with the answers, so `respond`
 * finds them again through the `opponentResponseLotId` that the client sends.
 */
import type { LotResponseResultDTO } from '../../../src/app/api/model/lot-response-result-dto';
import type { ResponseItem, ResponseLotListDTO } from '../../../src/app/api/model/response-lot-list-dto';
import type { UnlockedLearningContent } from '../../../src/app/api/model/unlocked-learning-content';
import type { UserProfileDTO } from '../../../src/app/api/model/user-profile-dto';
import { quizLogicOperations } from '../../../src/app/api/quiz-logic/quiz-logic.operations';
import { answer, type Route } from '../../core/area';
import type { Call } from '../../core/call';
import { card } from '../../core/profiles';
import { matches } from '../../core/query';
import { refuse } from '../../core/refusal';
import { startSession } from '../roleplay/sessions';
import { judge, quizTypeOf, rightOptions, sum, totalPointsOf, worthOf } from './contents';
import { ownContent } from './learner';
import type { Attempt, Level, PlayedLevel } from './model';
import { PlayView } from './play-view';
import { addAttempt, isLocked, pointsIn, standingOf, successOf } from './progress';
import { moduleWith } from './reach';

/** Plays where no colleague has played yet, or where the author wants it so. It gets every other item right. */
const BOT: UserProfileDTO = { userId: 0, screenName: 'Quiz Bot', accountStatus: 'BOT' };

/** Playing a content level by level, and what there is to know about one's plays of it. */
export const playRoutes: Route[] = answer(quizLogicOperations, {
  getQuizPlayDetailsUsingGET: call => playOf(call).details(),
  getLotDetailsUsingGET: call => {
    const play = playOf(call);
    return play.levelDetails(
      play.content.levels.find(({ lotId }) => lotId === call.id('lotId')) ?? refuse(404),
    );
  },
  getNextPlayableLotUsingGET: call => {
    const play = playOf(call);
    const lot = levelToPlay(play);
    if (play.content.contentType === 'ROLEPLAY_CHATBOT') {
      return startSession(call, play.content, lot);
    }
    const opponentId = play.hasOpponent ? chooseOpponent(play, call.query.number('opponentId')) : undefined;
    // Has to compare with undefined, because the bot's id is 0 and a test for a falsy value would
    // take it for no opponent.
    if (opponentId === undefined) {
      return { lot, opponentResponseLot: { responseLotId: 0, responseItemList: [] } };
    }
    const { id: responseLotId, answers: responseItemList } = opponentLevel(play, opponentId, lot);
    // Nobody is found for the bot's id, and the answer then carries `BOT` itself.
    const person = call.company.people.get(opponentId);
    return {
      lot,
      opponentResponseLot: { responseLotId, responseItemList },
      opponent: person ? card(person) : BOT,
    };
  },
  respondLotUsingPOST: respond,
  // Submitted levels stay and the answers of an open one never came here, so there is nothing to undo.
  terminateQuizPlayUsingPOST: call => void playOf(call),

  completeProgressUsingPOST: call => {
    const play = playOf(call);
    // Without this check, a level of any other content could be recorded here with no answers at
    // all.
    if (play.content.contentType !== 'MANUAL_TASK') {
      refuse(400);
    }
    const { unlockedLearningContent } = recordLevel(call, play, levelToPlay(play), []);
    // The details are read after the level was recorded, so they already show the new progress.
    return { ...play.details(), unlockedLearningContent };
  },
  resetProgressUsingPOST: call => {
    const play = playOf(call);
    // It would give away further tries at a test, or wipe a result that counts.
    if (quizTypeOf(play.content) !== 'LESSON' || play.standing.availableRepetitions !== -1) {
      refuse(403);
    }
    // Removes all of this person's attempts at the content, finished ones too; those of others
    // stay.
    play.learning.attempts.get(play.content.appId)?.delete(play.userId);
    return play.details();
  },

  getLeaderBoardUsingGET: call => {
    const play = playOf(call);
    const { leaderboardEnabled, leaderboardType, leaderboardSize: size = 5 } = play.content;
    // With the leaderboard off the ranking is empty, and the answer is a single entry with rank 0
    // and 0 points.
    const ranking = leaderboardEnabled ? play.ranking() : [];
    // The bottom list takes the end of the ranking but still runs from better to worse.
    const shown = leaderboardType === 'BOTTOM' ? ranking.slice(-size) : ranking.slice(0, size);
    // With a size of 5, somebody ranked 8th gets 7 entries: their own, the first five, and their
    // own again. Ranked 3rd, they get 6, as the five already hold them. `includes` works here
    // because `own` is the same object as in the ranking.
    const own = ranking.find(({ userId }) => userId === play.userId);
    // The list begins with the one who asks, and holds them again at their place.
    return [own ?? { rank: 0, points: 0 }, ...shown, ...(own && !shown.includes(own) ? [own] : [])];
  },
  getOpponentsUsingGET: call => {
    const found = colleagues(playOf(call)).filter(({ screenName }) =>
      matches(call.query.text('filter'), screenName),
    );
    // Cards are made just for the page that is shown. The assertion holds since the ranking
    // contains only people whom the company has.
    return call.query
      .page(found)
      .map(({ userId, points }) => ({ ...card(call.company.people.get(userId)!), points }));
  },
});

export const playOf = (call: Call) =>
  new PlayView(call.company, ownContent(call, call.id('appId')), call.me.userId);

export const levelToPlay = (play: PlayView): Level =>
  (play.isPlayable ? play.nextLevel : undefined) ?? refuse(403);

const colleagues = (play: PlayView) => play.ranking().filter(({ userId }) => userId !== play.userId);

function chooseOpponent(play: PlayView, wanted: number | undefined): number {
  // Where the author forces bots the list is empty, so asking for a particular colleague ends in a
  // 404.
  const ids = play.content.forceBotOpponents ? [] : colleagues(play).map(({ userId }) => userId);
  if (wanted !== undefined) {
    return ids.includes(wanted) ? wanted : refuse(404);
  }
  // Keeps one opponent for the whole attempt, so that the running totals compare the same two
  // players.
  const sameAsBefore = play.standing.open?.levels.at(-1)?.opponentId;
  // `??` matters here: a previous opponent of 0 is the bot and must be kept. With three ids a
  // random 0.7 gives index 2; with none, index 0 holds nothing and the bot steps in.
  return sameAsBefore ?? ids[Math.floor(Math.random() * ids.length)] ?? BOT.userId;
}

/** The opponent's answers in their best attempt, or the bot's. */
function opponentLevel({ learning, content }: PlayView, opponentId: number, level: Level): PlayedLevel {
  // The bot has no best attempt, so nothing is found for it. The same goes for a colleague whose
  // best attempt lacks this level, and they get the bot's answers too.
  const played = standingOf(learning, content, opponentId).best?.levels.find(
    ({ lotId }) => lotId === level.lotId,
  );
  // Items at even indexes get the right options and the others none: of four items, the first and
  // the third are right. They pass through `judge` like a person's answers, so points are given in
  // the same way.
  const botAnswers = level.itemList.map((item, index) => {
    const answerIndexes = index % 2 ? [] : rightOptions(item);
    return judge(item, opponentId, { answerIndex: answerIndexes[0], answerIndexes });
  });
  return played ?? { id: 0, lotId: level.lotId, playedAt: '', answers: botAnswers };
}

function respond(call: Call): LotResponseResultDTO {
  const play = playOf(call);
  const { content } = play;
  const level = levelToPlay(play);
  const { responseItemList, opponentResponseLotId } = call.body<ResponseLotListDTO>();
  // Only the level that is next can be answered. Posting a level a second time while the attempt
  // is still open meets the following level here and gets a 409, so it isn't recorded twice.
  if (level.lotId !== call.id('lotId')) {
    refuse(409);
  }
  // Settled before `recordLevel`, which stores the opponent with the level, where `chooseOpponent`
  // looks for it next time.
  const opponentId = play.hasOpponent ? ownerOf(play, level, opponentResponseLotId) : undefined;
  const given = Array.isArray(responseItemList) ? responseItemList : refuse(400);
  const { attempt, unlockedLearningContent } = recordLevel(call, play, level, given, opponentId);

  const [levelTotal, total] = [sum(level.itemList.map(worthOf)), totalPointsOf(content)];
  // The attempt already includes the level just answered, so these are the points so far, and
  // `slice(-1)` below picks out that level alone. `play` is asked again as well and reports the
  // state after recording.
  const points = pointsIn(attempt.levels);
  const result: LotResponseResultDTO = {
    isPlayable: play.isPlayable,
    playStatus: play.standing.playStatus,
    playSuccess: attempt.finishedAt ? successOf(content, points) : undefined,
    responseLot: { lotId: level.lotId, sequence: level.sequence },
    unlockedLearningContent,
    playerCurrentAttemptLevel: play.attempt(pointsIn(attempt.levels.slice(-1)), levelTotal),
    playerCurrentAttemptQuiz: play.attempt(points, total),
  };
  if (opponentId === undefined) {
    return result;
  }
  // Compares just as many levels as the player has done: after 2 of 5, the opponent's first two
  // count. Their full result would put the player behind until the end.
  const theirs = content.levels
    .slice(0, attempt.levels.length)
    .map(one => opponentLevel(play, opponentId, one));
  // With 30 points against 20 the lead is 10 and the label for winning is shown; 0 means a tie. A
  // label that is empty or not set leaves the message out.
  const lead = points - pointsIn(theirs);
  return {
    ...result,
    message: (lead > 0 ? content.winLabel : lead < 0 ? content.lostLabel : content.tieLabel) || undefined,
    opponentCurrentAttemptLevel: play.attempt(pointsIn(theirs.slice(-1)), levelTotal, opponentId),
    opponentCurrentAttemptQuiz: play.attempt(pointsIn(theirs), total, opponentId),
  };
}

function ownerOf(play: PlayView, level: Level, responseLotId: number | undefined): number {
  // The bot's levels have the id 0, which skips the search and leads back to the bot. So does an
  // id that matches no colleague's best attempt.
  const owner = responseLotId
    ? colleagues(play).find(({ userId }) => opponentLevel(play, userId, level).id === responseLotId)
    : undefined;
  return (owner ?? BOT).userId;
}

/** Adds a level to the open attempt, or to a new one. The last level tells what became of the locks behind it. */
export function recordLevel(
  { company, query }: Call,
  play: PlayView,
  level: Level,
  given: ResponseItem[],
  opponentId?: number,
): { attempt: Attempt; unlockedLearningContent: UnlockedLearningContent[] } {
  const { learning, content, userId } = play;
  const now = new Date().toISOString();
  // Must be collected before the attempt changes, while these contents are still locked;
  // afterwards, those that this play opened could no longer be told from those that were open
  // before. Contents that the person doesn't have through a module are left out.
  const waiting = [...learning.contents.values()].filter(
    one =>
      one.unlockCondition?.learningContentId === content.appId &&
      isLocked(learning, one, userId) &&
      moduleWith(company, learning, one.appId, userId),
  );
  // The module is noted only when an attempt begins; later levels join the open attempt without
  // changing it.
  const attempt =
    play.standing.open ??
    addAttempt(learning, {
      ...{ contentId: content.appId, userId, moduleId: query.number('moduleId') },
      startedAt: now,
      levels: [],
    });
  // Goes by the level's items and not by what was sent, so there is one answer for each item, in
  // the level's order. An item without an answer is judged with undefined, and answers to items
  // that aren't in the level are dropped.
  const answers = level.itemList.map(item =>
    judge(
      item,
      userId,
      given.find(({ itemId }) => itemId === item.itemId),
    ),
  );
  attempt.levels.push({ id: company.newId(), lotId: level.lotId, playedAt: now, opponentId, answers });
  // With three levels, the first two end here and the attempt stays open; the third goes on and
  // finishes it.
  if (attempt.levels.length < content.levels.length) {
    return { attempt, unlockedLearningContent: [] };
  }
  // Has to be set before the locks are checked again below, so that they see the finished attempt.
  // A waiting content is reported even if it is still locked, for instance because too few points
  // were reached, and `isLocked` tells which it is.
  attempt.finishedAt = now;
  const unlockedLearningContent = waiting.map(one => ({
    ...{ id: one.appId, title: one.title, logo: one.logo },
    quizType: quizTypeOf(one),
    isBonusContent: !!one.isBonusContent,
    isLocked: isLocked(learning, one, userId),
  }));
  return { attempt, unlockedLearningContent };
}
