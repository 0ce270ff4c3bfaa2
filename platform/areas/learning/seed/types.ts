import type { ItemPublicDTO } from '../../../../src/app/api/model/item-public-dto';
import type { Content, Course, LearningEvent, Module, UnlockCondition } from '../model';

/** What a company teaches from the start. People, teams and files go by their names. */
export interface LearningSeed {
  courses: CourseSeed[];
  modules: ModuleSeed[];
  contents: ContentSeed[];
  events: EventSeed[];
  /** What those who can be signed in as have played; `skill` is the chance of a right answer. */
  played: { by: string; contentId: number; daysAgo: number; skill?: number; levels?: number }[];
}

interface Made {
  by: string;
  daysAgo: number;
  picture?: string;
}

/** Teams, the whole company, or nobody beyond the course's people. */
export type SharedWith = string[] | 'everybody' | undefined;

export interface CourseSeed extends Made, Pick<Course, 'id' | 'code' | 'title' | 'provider' | 'description'> {
  to?: SharedWith;
}

export interface ModuleSeed extends Made, Pick<Module, 'id' | 'code' | 'title' | 'description' | 'courseId'> {
  to?: SharedWith;
  trainer?: string;
  status?: Module['status'];
  /** `days` count from today. */
  sections?: { title: string; days?: [first: number, last: number]; contentIds: number[] }[];
  contentIds?: number[];
}

export interface ContentSeed
  extends Made, Partial<Omit<Content, 'levels' | 'scenario' | 'unlockCondition' | 'logo'>> {
  appId: number;
  title: string;
  description: string;
  minutes: number;
  /** By their titles. */
  levels?: Record<string, ItemSeed[]>;
  /** The first answer is the right one. */
  scenario?: { video: string; question: string; answers: string[] };
  unlockedBy?: Omit<UnlockCondition, 'id'>;
}

export interface ItemSeed extends Omit<
  ItemPublicDTO,
  'itemId' | 'gameId' | 'lotId' | 'sequence' | 'image' | 'explanationMedia' | 'attachment'
> {
  image?: string;
  explanationMedia?: string;
  attachment?: string;
}

export interface EventSeed extends Omit<
  LearningEvent,
  'startDate' | 'endDate' | 'audience' | 'hostId' | 'creatorId' | 'createdAt' | 'logo'
> {
  host: string;
  picture?: string;
  /** Days from today, the hour in UTC, and how long it takes. */
  when: [day: number, hour: number, hours: number];
  to?: string[];
}

/** A question of ten points and thirty seconds. A star marks the right options. */
export function ask(question: string, choices: string[], more: Partial<ItemSeed> = {}): ItemSeed {
  const corrects = choices.map(choice => choice.startsWith('*'));
  const caPoses = choices.map((_, index) => index).filter(index => corrects[index]);
  return {
    question,
    options: choices.map(choice => choice.replace(/^\*/, '')),
    ...(caPoses.length > 1
      ? { itemType: 'ITEM_4OPT_MC', caPoses, corrects }
      : { itemType: 'ITEM_4OPT', caPos: caPoses[0] }),
    duration: 30,
    points: 10,
    bonus: 0,
    ...more,
  };
}

/** A step that shows a file. */
export function show(title: string, attachment: string, details = ''): ItemSeed {
  return { itemType: 'ITEM_ATTACHMENT', title, attachment, details };
}
