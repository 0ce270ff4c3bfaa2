/*
 * Turns modules, contents and events into what the client shows to one learner. A `LearnerView` is
 * tied to a company and a person, and each of its methods builds a fresh answer from the current
 * state without changing it. Progress, locks and standings come from `./progress`, and the private
 * helpers put them to use so that every view agrees on what is completed or current. Days are
 * stored without a time and leave through `noonOf`. `toEvent` stands apart because an event's
 * details don't depend on who is asking.
 */
import type { LearningModuleDTO, ModuleTimelineEntry } from '../../../src/app/api/model/learning-module-dto';
import type { LearningModuleEventDetailsDTO } from '../../../src/app/api/model/learning-module-event-details-dto';
import type { LearningModulePerformanceDTO } from '../../../src/app/api/model/learning-module-performance-dto';
import type { LearningSectionDTO } from '../../../src/app/api/model/learning-section-dto';
import type { ModuleContentDTO } from '../../../src/app/api/model/module-content-dto';
import type { ModuleSidebarDTO } from '../../../src/app/api/model/module-sidebar-dto';
import { timeAgo, type Company } from '../../core/company';
import { card } from '../../core/profiles';
import { isExpired, quizTypeOf, sum, totalPointsOf } from './contents';
import type { Content, Learning, LearningEvent, Module, Section } from './model';
import {
  isBehindSchedule,
  isLocked,
  progressIn,
  publishedContents,
  requiredContents,
  scoreOf,
  standingOf,
} from './progress';
import { learningOf } from './state';

/** A day as a time that falls on that day nearly everywhere. */
const noonOf = (day?: string) => day && `${day}T12:00:00Z`;

/** Modules and their contents with one person's progress. */
export class LearnerView {
  private readonly learning: Learning;

  constructor(
    private readonly company: Company,
    private readonly userId: number,
  ) {
    this.learning = learningOf(company);
  }

  module(module: Module): LearningModuleDTO {
    const { learning, userId } = this;
    const { id, title, description, logo, createdAt, sections } = module;
    // The fallback to 0, here and for the trainer, relies on no course or person having that id.
    const course = learning.courses.get(module.courseId ?? 0);
    const trainer = this.company.people.get(module.trainerId ?? 0);
    // Only sections with both dates count towards the module's span. Starts and ends go into one
    // list, so sections from day 1 to 10 and from day 8 to 20 give a module from day 1 to day 20.
    const days = sections.flatMap(({ startDate, endDate }) =>
      startDate && endDate ? [startDate, endDate] : [],
    );
    days.sort();
    const current = this.currentSection(module);
    // `unplayedQuizId` is the first required content, in module order, that is neither complete
    // nor locked. It is left undefined when there is none.
    return {
      ...{ id, title, description, logo },
      creationDate: createdAt,
      courseDTO: course && { id: course.id, title: course.title },
      trainer: trainer && card(trainer),
      progress: progressIn(learning, module, userId),
      behindSchedule: sections.some(section => isBehindSchedule(learning, section, userId)),
      currentSection: current && { title: current.title },
      unplayedQuizId: requiredContents(learning, module).find(
        content => this.standing(content).progress < 1 && !isLocked(learning, content, userId),
      )?.appId,
      startDate: noonOf(days[0]),
      endDate: noonOf(days.at(-1)),
    };
  }

  /** Nothing for a module without dates. */
  timeline(module: Module, events: LearningEvent[]): ModuleTimelineEntry[] {
    // Both are taken once, so all entries are measured against the same moment. `now` is compared
    // with the event dates as text, which works only while both have the same ISO form.
    const [now, current] = [timeAgo(), this.currentSection(module)];
    // Sections without a start are left out, and so are the events of other modules. `active`
    // means the current section for the one, and running right now for the other.
    const entries: ModuleTimelineEntry[] = [
      ...module.sections
        .filter(section => section.startDate)
        .map(section => ({
          sectionId: section.id,
          title: section.title,
          startDate: noonOf(section.startDate),
          endDate: noonOf(section.endDate),
          completed: this.isCompleted(section),
          active: section === current,
        })),
      ...events
        .filter(({ moduleId }) => moduleId === module.id)
        .map(({ id: eventId, title, startDate, endDate }) => ({
          ...{ eventId, title, startDate, endDate },
          completed: endDate < now,
          active: startDate <= now && now <= endDate,
        })),
    ];
    // Mixes sections and events into one order by start. Every section here has a start, thanks to
    // the filter above.
    entries.sort((a, b) => a.startDate!.localeCompare(b.startDate!));
    const endDate = entries
      .map(entry => entry.endDate)
      .sort()
      .at(-1);
    // The closing entry stands for the module as a whole. It is added only when there is something
    // before it, so an undated module gets an empty list.
    const end = { title: module.title, endDate, completed: this.isCompleted(module), active: false };
    return entries.length ? [...entries, end] : [];
  }

  sections({ sections }: Module): LearningSectionDTO[] {
    return sections.map((section, index) => ({
      id: section.id,
      title: section.title,
      sequence: index + 1,
      startDate: noonOf(section.startDate),
      endDate: noonOf(section.endDate),
      completed: this.isCompleted(section),
      behindSchedule: isBehindSchedule(this.learning, section, this.userId),
    }));
  }

  content(content: Content): ModuleContentDTO {
    const { appId, title, description, logo, durationInSeconds, contentType } = content;
    // Looked up once, so that score, status and progress in one answer belong together.
    const standing = this.standing(content);
    return {
      ...{ appId, title, description, logo, durationInSeconds, contentType },
      ...scoreOf(content, standing),
      isLesson: quizTypeOf(content) === 'LESSON',
      isPlayable: standing.playStatus !== 'DONE',
      playAgainstOpponent: !!content.playAgainstOpponent,
      forceBotOpponents: !!content.forceBotOpponents,
      playStatus: standing.playStatus,
      progress: standing.progress,
      isLocked: isLocked(this.learning, content, this.userId),
      isBonusContent: !!content.isBonusContent,
      bonusContentEndDate: content.bonusContentEndDate ?? undefined,
      bonusContentExpired: isExpired(content),
    };
  }

  /** Only finished contents count, for the points earned and for those that could be. */
  performance(module: Module): LearningModulePerformanceDTO {
    // Takes a module or a section, since `publishedContents` accepts both. A content without a
    // `best` attempt is left out of both sums: 7 of 10 points in a finished quiz beside an
    // unplayed one worth 20 gives 7 of 10, not 7 of 30.
    const pointsOf = (holder: Module | Section) => {
      const learningContents = publishedContents(this.learning, holder).flatMap(content => {
        const { best, points: earnedPoints } = this.standing(content);
        const { appId: id, title } = content;
        return best ? [{ id, title, earnedPoints, totalPoints: totalPointsOf(content) }] : [];
      });
      return {
        learningContents,
        earnedPoints: sum(learningContents.map(one => one.earnedPoints)),
        totalPoints: sum(learningContents.map(one => one.totalPoints)),
      };
    };
    const { learningContents, earnedPoints: totalPointsEarned, totalPoints } = pointsOf(module);
    // Without sections the contents are listed directly. Otherwise they appear inside their
    // sections, while the totals still cover the whole module.
    if (!module.sections.length) {
      return { totalPoints, totalPointsEarned, learningContents };
    }
    // A section that the learner hasn't touched is dropped. One with progress but nothing finished
    // stays, with an empty list.
    const sections = module.sections
      .map(section => ({
        id: section.id,
        title: section.title,
        completed: this.isCompleted(section),
        progress: progressIn(this.learning, section, this.userId),
        behindSchedule: isBehindSchedule(this.learning, section, this.userId),
        ...pointsOf(section),
      }))
      .filter(section => section.progress > 0 || section.learningContents.length > 0);
    return { totalPoints, totalPointsEarned, sections };
  }

  outline(module: Module): ModuleSidebarDTO {
    const entries = (holder: Module | Section) =>
      publishedContents(this.learning, holder).map(content => ({
        appId: content.appId,
        title: content.title,
        durationInSeconds: content.durationInSeconds,
        isBonusContent: !!content.isBonusContent,
        playStatus: this.standing(content).playStatus,
      }));
    // Contents show up in one place only: under the sections if there are any, else on the module
    // itself.
    return {
      sections: module.sections.map(section => ({
        section: {
          id: section.id,
          title: section.title,
          behindSchedule: isBehindSchedule(this.learning, section, this.userId),
        },
        content: entries(section),
      })),
      content: module.sections.length ? [] : entries(module),
    };
  }

  private currentSection({ sections }: Module): Section | undefined {
    // Sections that require nothing are passed over. When all the others are completed there is no
    // current section.
    return sections.find(one => requiredContents(this.learning, one).length && !this.isCompleted(one));
  }

  private isCompleted(holder: Module | Section): boolean {
    // An exact comparison, so `progressIn` has to return precisely 1 for something complete, not a
    // rounded sum just below it.
    return progressIn(this.learning, holder, this.userId) === 1;
  }

  private standing(content: Content) {
    return standingOf(this.learning, content, this.userId);
  }
}

/** An event without its audience. */
export function toEvent(company: Company, event: LearningEvent): LearningModuleEventDetailsDTO {
  // The fields picked out here stay off the answer, and everything else goes out in `shown`. A
  // field added to `LearningEvent` therefore reaches the client unless it is named here.
  const { moduleId, hostId, audience: _1, creatorId: _2, createdAt: _3, ...shown } = event;
  // An event whose module can't be found still gets an answer, with an empty title and no code.
  const { title = '', code } = learningOf(company).modules.get(moduleId) ?? {};
  const [host, now] = [company.people.get(hostId ?? 0), Date.now()];
  // A past event is both started and ended. At the exact moment of its end it has started but not
  // yet ended.
  return {
    ...shown,
    module: { id: moduleId, title, code },
    host: host && card(host),
    started: Date.parse(event.startDate) <= now,
    ended: Date.parse(event.endDate) < now,
  };
}
