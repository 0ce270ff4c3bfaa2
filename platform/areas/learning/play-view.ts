/*
 * Works out what one person sees of one content: whether it can be played, which level comes next,
 * and how the points compare with those of others. Nothing about progress is stored on the object.
 * It is derived from the recorded attempts at each access, so a view made before a level was
 * recorded shows the new state afterwards, and the play routes count on that. `details` gathers
 * the whole picture, `levelDetails` covers a single level, and `attempt` rates a number of points
 * and takes the rank from `ranking`.
 */
import type { LeaderboardEntry } from '../../../src/app/api/model/leaderboard-entry';
import type { LotDetailsDTO } from '../../../src/app/api/model/lot-details-dto';
import type { QuizAttemptDTO } from '../../../src/app/api/model/quiz-attempt-dto';
import type { QuizPlayDetailsDTO } from '../../../src/app/api/model/quiz-play-details-dto';
import type { Company } from '../../core/company';
import { pastSessions } from '../roleplay/sessions';
import { isExpired, isQuestion, itemsOf, quizTypeOf, totalPointsOf } from './contents';
import { frameDetails, launchUrlOf } from './frames/addresses';
import type { Content, Learning, Level, PlayedLevel } from './model';
import { attemptsOf, badgeOf, isLocked, pointsIn, ratingOf, standingOf } from './progress';
import { learningOf } from './state';

/** One content as one person sees it before, during and after playing it. */
export class PlayView {
  readonly learning: Learning;

  constructor(
    readonly company: Company,
    readonly content: Content,
    readonly userId: number,
  ) {
    this.learning = learningOf(company);
  }

  /**
   * Computed anew at each access. Take it into a local where several of its values have to belong
   * together, as `details` does.
   */
  get standing() {
    return standingOf(this.learning, this.content, this.userId);
  }

  /**
   * `levelToPlay` uses this as the gate before a level is handed out or recorded, so a new reason
   * to bar somebody from playing belongs here.
   */
  get isPlayable(): boolean {
    const { learning, content, userId } = this;
    return this.standing.playStatus !== 'DONE' && !isLocked(learning, content, userId) && !isExpired(content);
  }

  /**
   * The number of levels already played is the index of the next: with two in the open attempt
   * this is `levels[2]`, the third, and without an open attempt the first. That works only as long
   * as levels are played in the content's order.
   */
  get nextLevel(): Level | undefined {
    return this.content.levels[this.standing.open?.levels.length ?? 0];
  }

  /** Only questions can be played against somebody. */
  get hasOpponent(): boolean {
    return !!this.content.playAgainstOpponent && quizTypeOf(this.content) !== 'LESSON';
  }

  details(): QuizPlayDetailsDTO {
    const { learning, content, userId, hasOpponent: playAgainstOpponent } = this;
    const { appId, title, contentType, levels } = content;
    const launchUrl = launchUrlOf(this.company, content);
    const { playStatus, playSuccess, playCount, progress, availableRepetitions, open, best, points } =
      this.standing;
    const attempts = attemptsOf(learning, appId, userId);
    const availableTotalPoints = totalPointsOf(content);
    const questionsIn = (some: Level[]) => some.flatMap(level => level.itemList).filter(isQuestion).length;
    const locked = isLocked(learning, content, userId);
    // The questions left are counted from the first unplayed level on: with 2 of 5 levels played,
    // those in the last three. Without an open attempt the number is undefined, not 0.
    // `bestAttempt` is likewise missing until there is a best one, and played levels that the
    // content no longer has are skipped.
    return {
      quizId: appId,
      title,
      description: content.description,
      logo: content.logo,
      contentType,
      quizType: quizTypeOf(content),
      app: {
        ...{ appId, title, contentType, launchUrl, playAgainstOpponent, availableTotalPoints },
        isTest: !!content.isTest,
        isLocked: locked,
        lotListIds: levels.map(level => level.lotId),
      },
      launchUrl,
      ...frameDetails(this.company, content),
      durationInSeconds: content.durationInSeconds,
      totalCount: levels.length,
      questionCount: questionsIn(levels),
      includedMedia: itemsOf(content).flatMap(({ attachment, title }) =>
        attachment ? [{ mime: attachment.mime ?? '', name: attachment.name ?? title ?? '' }] : [],
      ),
      ...{ playStatus, playSuccess, playCount, progress, availableRepetitions, playAgainstOpponent },
      isPlayable: this.isPlayable,
      hasBeenPlayedAtLeastOnce: playCount > 0,
      questionsLeftToAnswer: open && questionsIn(levels.slice(open.levels.length)),
      isRepetitionAllowed: !!content.isRepetitionAllowed,
      alwaysShowExplanation: !!content.alwaysShowExplanation,
      forceBotOpponents: !!content.forceBotOpponents,
      minimumRequiredPoints: content.minimumRequiredPoints ?? undefined,
      bestAttempt: best && this.attempt(points, availableTotalPoints),
      lastAttemptLevels: attempts.at(-1)?.levels.flatMap(played => this.playedLevel(played) ?? []),
      isBonusContent: !!content.isBonusContent,
      bonusContentEndDate: content.bonusContentEndDate ?? undefined,
      bonusContentExpired: isExpired(content),
      unlockingLearningContent: locked ? this.key() : undefined,
      roleplayChatbotPastSession: pastSessions(this.company, content.appId, this.userId),
    };
  }

  /** A level with the latest answers to it. Until it is played, its items are kept back. */
  levelDetails(level: Level): LotDetailsDTO {
    // Looks through all attempts, not just the latest, so a level answered in an earlier round
    // still shows its answers during a new one. Attempts are kept oldest first, which makes the
    // last match the newest.
    const played = attemptsOf(this.learning, this.content.appId, this.userId)
      .flatMap(attempt => attempt.levels)
      .filter(({ lotId }) => lotId === level.lotId)
      .at(-1);
    // `withFiles` counts the attachments of the full level before `itemList` is emptied. The
    // client thus learns how many files await it without seeing the items. The empty list must
    // come after the spread, or the items would be sent along.
    return (played && this.playedLevel(played)) ?? { lot: { ...withFiles(level), itemList: [] } };
  }

  /**
   * The caller chooses what the points cover, one level or the whole content, and passes the total
   * that goes with them. `userId` is given for an opponent.
   */
  attempt(points: number, availableTotalPoints: number, userId = this.userId): QuizAttemptDTO {
    const ratingRounded = ratingOf(points, availableTotalPoints);
    // The rank comes from the person's best result in the whole content, not from the points
    // passed in. Whoever isn't in the ranking has none, and then `leaderboardEnabled` is false
    // even if the content has a leaderboard.
    const leaderBoardRank = this.ranking().find(entry => entry.userId === userId)?.rank;
    return {
      ...{ ratingRounded, availableTotalPoints, leaderBoardRank },
      badge: badgeOf(ratingRounded),
      numberOfReachedPoints: points,
      leaderboardEnabled: !!this.content.leaderboardEnabled && leaderBoardRank !== undefined,
    };
  }

  /** The active people who have finished it, the best first; equal points share a rank. */
  ranking(): (LeaderboardEntry & { userId: number })[] {
    const entries = [...(this.learning.attempts.get(this.content.appId)?.keys() ?? [])]
      .flatMap(userId => {
        // Somebody who has only started has no `best` and is left out, as is a person the company
        // no longer has. Callers can therefore count on finding each ranked person.
        const person = this.company.people.get(userId);
        const { best, points } = standingOf(this.learning, this.content, userId);
        return person?.accountStatus === 'ACTIVE' && best
          ? [{ userId, points, screenName: person.screenName, avatar: person.avatar, hasFinishedGame: true }]
          : [];
      })
      .sort((a, b) => b.points - a.points || a.screenName.localeCompare(b.screenName));
    // The rank is the place of the first entry with the same points, so 30, 20, 20, 10 get 1, 2,
    // 2, 4. This needs the list sorted by points already; names settle just the order among
    // equals.
    return entries.map(entry => ({
      ...entry,
      rank: entries.findIndex(({ points }) => points === entry.points) + 1,
    }));
  }

  /** Nothing for a level that its author has removed since. */
  private playedLevel(played: PlayedLevel): LotDetailsDTO | undefined {
    const level = this.content.levels.find(({ lotId }) => lotId === played.lotId);
    // The points come from the stored answers, as they were judged at the time of play.
    const responseLot = { collectedTotalPoints: pointsIn([played]), responseItemList: played.answers };
    return level && { lot: withFiles(level), responseLot };
  }

  private key(): QuizPlayDetailsDTO['unlockingLearningContent'] {
    // Both assertions rest on `details` calling this only for a locked content: being locked has
    // to mean that there is a condition and that its content still exists.
    const { type, minPoints, learningContentId: id } = this.content.unlockCondition!;
    const key = this.learning.contents.get(id)!;
    return {
      ...{ id, title: key.title, logo: key.logo },
      progress: standingOf(this.learning, key, this.userId).progress,
      isBonusContent: !!key.isBonusContent,
      unlockCondition: { type, minPoints },
    };
  }
}

const withFiles = (level: Level) => ({
  ...level,
  totalFiles: level.itemList.filter(item => item.attachment).length,
});
