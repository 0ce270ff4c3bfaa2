/*
 * Builds the learning state of a company from its seeds. `Maker` turns each seed into a record:
 * names of people, teams and files become ids and media records, and ages in days become
 * timestamps. The records go into maps by id, and only then does `History` receive them, together
 * with what people have played. One `Maker` serves the whole build, because it holds the id
 * counter and the logos already made.
 */
import type { MediaDTO } from '../../../src/app/api/model/media-dto';
import { perCompany, stateOf, timeAgo, type Company } from '../../core/company';
import { HOUR } from '../../core/time';
import { seedFile } from '../../seed/files';
import { seedMedia, store } from '../media';
import { CONTENT_DEFAULTS, levelsFor } from './contents';
import { History } from './history';
import type { Audience, Content, Course, Learning, LearningEvent, Level, Module } from './model';
import { bergblick } from './seed/bergblick';
import { harbourpine } from './seed/harbourpine';
import type { ContentSeed, CourseSeed, EventSeed, ModuleSeed, SharedWith } from './seed/types';

/**
 * The keys are the names by which a company's seed is found.
 */
const learningSeeds = perCompany({ harbourpine, bergblick });

/** A company's learning, with the history of its people. */
export const learningOf = stateOf((company): Learning => {
  const { courses, modules, contents, events, played } = learningSeeds(company);
  const maker = new Maker(company);
  // Attempts and stamps start empty, as no seed describes them directly.
  const learning: Learning = {
    courses: new Map(courses.map(seed => [seed.id, maker.course(seed)])),
    modules: new Map(modules.map(seed => [seed.id, maker.module(seed)])),
    contents: new Map(contents.map(seed => [seed.appId, maker.content(seed)])),
    events: new Map(events.map(seed => [seed.id, maker.event(seed)])),
    attempts: new Map(),
    stamps: new Map(),
  };
  // Has to come last: what was played names its contents by id, so they must be in the map by now.
  new History(company, learning).write(played);
  return learning;
});

/**
 * `timeAgo` counts hours backwards, hence the minus: `dayIn(7)` is the date a week ahead. The
 * first ten characters of an ISO time are its date.
 */
const dayIn = (days: number) => timeAgo(-24 * days).slice(0, 10);

/** Turns seeds into records. */
class Maker {
  /** Below the ids that the company hands out later. */
  private lastId = 20_000;
  /**
   * By the picture's file name, so that records with the same picture share one stored logo.
   */
  private readonly logos = new Map<string, MediaDTO>();

  constructor(private readonly company: Company) {}

  course({ by, daysAgo, picture, to, ...course }: CourseSeed): Course {
    return { ...course, ...this.made(by, daysAgo, picture), audience: this.audience(to) };
  }

  /**
   * The seed's own status wins over 'ACTIVE' because it is spread later. Section ids derive from
   * the module's: 1301 gets 13011, 13012 and so on. An eleventh section would be 13021, the first
   * id of module 1302.
   */
  module({ by, daysAgo, picture, to, trainer, sections = [], ...module }: ModuleSeed): Module {
    return {
      status: 'ACTIVE',
      ...module,
      ...this.made(by, daysAgo, picture),
      contentIds: module.contentIds ?? [],
      trainerId: trainer ? this.company.personCalled(trainer).userId : undefined,
      audience: this.audience(to),
      sections: sections.map(({ title, days, contentIds }, index) => ({
        id: module.id * 10 + index + 1,
        title,
        contentIds,
        ...(days && { startDate: dayIn(days[0]), endDate: dayIn(days[1]) }),
      })),
    };
  }

  /**
   * The order of the spreads matters: general defaults first, then the seed's own fields, so that
   * a seed with status 'DRAFT' isn't reset to 'PLAY'.
   */
  content({ by, daysAgo, picture, minutes, levels, scenario, unlockedBy, ...own }: ContentSeed): Content {
    const content: Content = {
      ...CONTENT_DEFAULTS,
      contentType: 'TRELVA',
      status: 'PLAY',
      playAgainstOpponent: false,
      ...own,
      ...this.made(by, daysAgo, picture),
      durationInSeconds: minutes * 60,
      unlockCondition: unlockedBy && { id: this.newId(), ...unlockedBy },
      scenario: scenario && this.scenario(scenario),
      levels: [],
    };
    // Filled in afterwards, since `levelsFor` needs the finished content when a seed brings no
    // levels of its own.
    content.levels = levels ? this.levels(own.appId, levels) : levelsFor(content, this.newId);
    return content;
  }

  event({ host, picture, when: [day, hour, hours], to, ...event }: EventSeed): LearningEvent {
    // A date without a time parses as midnight UTC, and the offset may pass 24: a start at 22 for
    // 4 hours ends at 02:00 the next day.
    const at = (offset: number) => new Date(Date.parse(dayIn(day)) + offset * HOUR).toISOString();
    // Created 20 days before it takes place, but at least a day ago: day 5 gives 15 days ago, day
    // 30 gives 1, and a past day −3 gives 23.
    const made = this.made(host, Math.max(20 - day, 1), picture);
    return {
      ...event,
      ...made,
      hostId: made.creatorId,
      startDate: at(hour),
      endDate: at(hour + hours),
      audience: this.audience(to ?? 'everybody'),
    };
  }

  private levels(gameId: number, levels: NonNullable<ContentSeed['levels']>): Level[] {
    return Object.entries(levels).map(([title, items], place) => {
      const lotId = this.newId();
      // All items of a level share its `lotId`, and sequences count from 1. File names are taken
      // out of the spread, because the record holds media in their place.
      const itemList = items.map(({ image, explanationMedia, attachment, ...item }, index) => ({
        ...item,
        ...{ itemId: this.newId(), gameId, lotId, sequence: index + 1 },
        image: this.file(image),
        explanationMedia: this.file(explanationMedia),
        attachment: this.file(attachment),
      }));
      return { lotId, gameId, title, sequence: place + 1, itemList };
    });
  }

  private scenario({ video: name, question, answers }: NonNullable<ContentSeed['scenario']>) {
    const video = seedMedia(this.company, name);
    return {
      introductionVideo: video,
      question,
      answers: answers.map((answer, index) => ({ answer, isCorrect: index === 0, video })),
    };
  }

  private made(by: string, daysAgo: number, picture?: string) {
    const creatorId = this.company.personCalled(by).userId;
    return { creatorId, createdAt: timeAgo(24 * daysAgo), logo: picture ? this.logo(picture) : undefined };
  }

  /** The square middle of a photo, as an administrator would have cut it. */
  private logo(picture: string): MediaDTO {
    let logo = this.logos.get(picture);
    if (!logo) {
      // The photo is embedded as data, since an SVG shown as an image can't load other files.
      // `slice` fills the square and cuts off what sticks out. The smaller preview is used where
      // there is one, which keeps the logo light.
      const { file, preview = file } = seedFile(picture);
      const svg =
        '<svg xmlns="http://www.w3.org/2000/svg" width="360" height="360" viewBox="0 0 1 1">' +
        '<image width="1" height="1" preserveAspectRatio="xMidYMid slice" ' +
        `href="data:${preview.mime};base64,${preview.data.toString('base64')}"/></svg>`;
      logo = store(this.company, { name: 'logo.svg', mime: 'image/svg+xml', data: Buffer.from(svg) });
      this.logos.set(picture, logo);
    }
    return logo;
  }

  /**
   * Without a value nobody is named: not everybody, and no teams.
   */
  private audience(to: SharedWith): Audience {
    const teamIds = Array.isArray(to) ? to.map(name => this.company.teamCalled(name).teamId) : [];
    return { everybody: to === 'everybody', teamIds, userIds: [] };
  }

  private file(name?: string) {
    return name ? seedMedia(this.company, name) : undefined;
  }

  /**
   * An arrow function, so that it keeps its `this` when handed to `levelsFor` on its own.
   */
  private readonly newId = () => ++this.lastId;
}
