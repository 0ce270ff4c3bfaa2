/*
 * Fills the learning state with made-up attempts, so that progress and statistics have something
 * to show. `write` first lets a share of each active module's learners work through it, then adds
 * the scripted plays, and sorts the activity stamps at the end. Every attempt passes through
 * `play`, which asks `answer` for a choice, has `judge` score it and records the result with
 * `addAttempt`. All chance comes from one seeded sequence, so an added, removed or reordered draw
 * changes everything drawn after it.
 */
import type { ItemPublicDTO } from '../../../src/app/api/model/item-public-dto';
import type { ResponseItem } from '../../../src/app/api/model/response-lot-list-dto';
import type { Company } from '../../core/company';
import { randomNumbers } from '../../seed/people';
import { isQuestion, judge, rightOptions } from './contents';
import type { Attempt, Content, Learning, Module } from './model';
import { addAttempt, isLocked, pointsIn, publishedContents, secondsIn, successOf } from './progress';
import { learnersOf } from './reach';
import type { LearningSeed } from './seed/types';

const DAY = 86_400_000;
const QUARTER_HOUR = 900_000;
/** Far above the ids that the company hands out later. */
const FIRST_ID = 10_000_000;

/** From 0 to 4: some questions are harder than others, for everybody. */
const difficultyOf = ({ itemId }: ItemPublicDTO) => itemId % 5;

/** Around 1: some quizzes take more thought than others, and so do their hard questions. */
const paceOf = (item: ItemPublicDTO) =>
  isQuestion(item) ? 0.5 + ((item.gameId * 7) % 10) * 0.08 + difficultyOf(item) * 0.07 : 1;

/** Plays the last months for everybody, the same way at every start. */
export class History {
  private readonly random = randomNumbers(7);
  private readonly now = Date.now();
  private lastId = FIRST_ID;

  constructor(
    private readonly company: Company,
    private readonly learning: Learning,
  ) {}

  /** Those who can be signed in as have played only what `played` says, so that one knows what to expect. */
  write(played: LearningSeed['played']): void {
    const { company, learning } = this;
    const isScripted = (userId: number) => company.person(userId).username in company.seed.accounts;
    for (const module of [...learning.modules.values()].filter(({ status }) => status === 'ACTIVE')) {
      // Contents that already have attempts are left out. The list is made before the module's
      // learners start, so the first one's plays don't hide a content from the next.
      const contents = publishedContents(learning, module).filter(one => !learning.attempts.has(one.appId));
      // The older a module, the more people have come round to it.
      const takeUp = Math.min(0.25 + (this.now - Date.parse(module.createdAt)) / (200 * DAY), 0.9);
      // A module 60 days old has a take-up of 0.25 + 60 / 200 = 0.55. The cap of 0.9 is reached at
      // 130 days.
      for (const userId of learnersOf(company, learning, module)) {
        if (!isScripted(userId) && this.random() < takeUp) {
          this.workThrough(module, contents, userId);
        }
      }
    }
    // A skill of 1 answers everything right. `levels` cuts the play short, which leaves the
    // attempt unfinished.
    for (const { by, contentId, daysAgo, skill = 1, levels } of played) {
      const content = learning.contents.get(contentId)!;
      const module = [...learning.modules.values()].find(one =>
        publishedContents(learning, one).includes(content),
      );
      this.play(
        content,
        module?.id,
        company.personCalled(by).userId,
        this.now - daysAgo * DAY,
        skill,
        levels,
      );
    }
    // Stamps were added module by module, so one person's times are not in order yet.
    learning.stamps.forEach(times => times.sort((a, b) => a - b));
  }

  private workThrough(module: Module, contents: Content[], userId: number): void {
    // Between 0.55 and 0.94, and fixed for each person without a draw. For user 3 it is 0.55 +
    // (111 % 40) / 100 = 0.86.
    const skill = 0.55 + ((userId * 37) % 40) / 100;
    let time = Date.parse(module.createdAt);
    for (const [place, content] of contents.entries()) {
      // Asked at each step, when this person's earlier plays are already on record.
      if (isLocked(this.learning, content, userId) || (content.isBonusContent && this.random() < 0.6)) {
        continue;
      }
      time = this.laterThan(Math.max(time, Date.parse(content.createdAt)), contents.length - place);
      const givesUp = this.random() < 0.09;
      // Giving up means playing just the first level. With a single level that would be a finished
      // attempt, so nothing is recorded instead.
      if (givesUp && content.levels.length < 2) {
        return;
      }
      const attempt = this.play(content, module.id, userId, time, skill, givesUp ? 1 : undefined);
      if (givesUp) {
        return;
      }
      const hasFailed = successOf(content, pointsIn(attempt.levels)) === 'FAILED';
      // A second try is likely after a failure (0.7) and rare otherwise (0.08), with a little more
      // skill.
      if (content.isRepetitionAllowed && this.random() < (hasFailed ? 0.7 : 0.08)) {
        time = this.laterThan(time, contents.length - place);
        this.play(content, module.id, userId, time, Math.min(skill + 0.2, 1));
      }
    }
  }

  /** Some time in the past, mostly in working hours, that leaves room for the steps still to come. */
  private laterThan(time: number, steps: number): number {
    const end = this.now - DAY / 24;
    // With 4 steps to come, the jump is at most half of the time left; with 2 or fewer it can take
    // all of it.
    const later = time + (this.random() * Math.max(end - time, 0)) / Math.max(steps / 2, 1);
    // Moves the time to between 6:00 and 17:00 UTC on the same day. That is dropped if it would
    // fall before the previous step or too close to now.
    const atWork = later - (later % DAY) + (6 + this.random() * 11) * (DAY / 24);
    return atWork > time && atWork < end ? atWork : later;
  }

  private play(
    content: Content,
    moduleId: number | undefined,
    userId: number,
    start: number,
    skill: number,
    levelCount = content.levels.length,
  ): Attempt {
    const startedAt = new Date(start).toISOString();
    const attempt: Attempt = { contentId: content.appId, userId, moduleId, startedAt, levels: [] };
    let time = start;
    for (const { lotId, itemList } of content.levels.slice(0, levelCount)) {
      const answers = itemList.map(item => judge(item, userId, this.answer(item, skill)));
      const level = { id: ++this.lastId, lotId, playedAt: startedAt, answers };
      // `secondsIn` needs a whole level, so `playedAt` holds the start for the moment and is then
      // set to the level's end.
      time += 1000 * secondsIn([level]);
      level.playedAt = new Date(time).toISOString();
      attempt.levels.push(level);
    }
    if (levelCount === content.levels.length) {
      attempt.finishedAt = attempt.levels.at(-1)?.playedAt;
    }
    const stamps = this.learning.stamps.get(userId) ?? [];
    // One stamp at the start and one for each further quarter of an hour: 20 minutes of play leave
    // two.
    for (let stamp = start; stamp <= time; stamp += QUARTER_HOUR) {
      stamps.push(Math.round(stamp));
    }
    this.learning.stamps.set(userId, stamps);
    return addAttempt(this.learning, attempt);
  }

  private answer(item: ItemPublicDTO, skill: number): Partial<ResponseItem> {
    // A duration of 0 means no limit here, so `||` gives a question 30 seconds and an attachment
    // 150.
    const allowed = item.duration || (isQuestion(item) ? 30 : 150);
    // The cap of 0.9 keeps the time within what is allowed, however slow the pace.
    const duration = Math.ceil(allowed * Math.min((0.15 + this.random() * 0.6) * paceOf(item), 0.9));
    const right = rightOptions(item);
    // With a skill of 0.75, the easiest question is answered right with a chance of 0.85 and the
    // hardest with 0.75 + 0.1 - 0.24 = 0.61.
    if (!isQuestion(item) || skill === 1 || this.random() < skill + 0.1 - difficultyOf(item) * 0.06) {
      return { duration, answerIndex: right[0], answerIndexes: right };
    }
    // Some run out of time on a timed question: the full duration and no choice.
    if (item.duration && this.random() < 0.1) {
      return { duration: allowed };
    }
    // The first right option is swapped for a wrong one. With [0, 2] right and 1 chosen, the
    // answer is [1, 2], as long as the right one but not correct.
    const wrong = (item.options ?? []).map((_, index) => index).filter(index => !right.includes(index));
    const chosen = wrong[Math.floor(this.random() * wrong.length)] ?? -1;
    return {
      duration,
      answerIndex: chosen,
      answerIndexes: [...right.slice(1), chosen].sort((a, b) => a - b),
    };
  }
}
