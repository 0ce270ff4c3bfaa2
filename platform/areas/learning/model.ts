import type { AppPublicDTO } from '../../../src/app/api/model/app-public-dto';
import type { LearningModuleEventDetailsDTO } from '../../../src/app/api/model/learning-module-event-details-dto';
import type { ModuleStatus } from '../../../src/app/api/model/learning-module-dto';
import type { LotListPublicDTO } from '../../../src/app/api/model/lot-list-public-dto';
import type { MediaDTO } from '../../../src/app/api/model/media-dto';
import type { ResponseItem } from '../../../src/app/api/model/response-lot-list-dto';
import type { ScenarioBasedLearningContentDTO } from '../../../src/app/api/model/scenario-based-learning-content-dto';
import type { UnlockConditionType } from '../../../src/app/api/model/unlock-condition-dto';

/** All that a company teaches and all that its people have played. Progress is never kept, only worked out. */
export interface Learning {
  courses: Map<number, Course>;
  modules: Map<number, Module>;
  contents: Map<number, Content>;
  events: Map<number, LearningEvent>;
  /** By content, then by person; the oldest first. */
  attempts: Map<number, Map<number, Attempt[]>>;
  /** By person: the times, in milliseconds, at which a quarter of an hour of learning began. */
  stamps: Map<number, number[]>;
}

/** Whom something is shared with; a team brings the teams below it. With nothing set: nobody. */
export interface Audience {
  /** The whole company; for an event, all who have its module. */
  everybody: boolean;
  teamIds: number[];
  userIds: number[];
}

interface Authored {
  creatorId: number;
  createdAt: string;
}

export interface Course extends Authored {
  id: number;
  code?: string;
  title: string;
  provider?: string;
  description?: string;
  logo?: MediaDTO;
  /** Its modules reach these people too. */
  audience: Audience;
}

export interface Module extends Authored {
  id: number;
  code?: string;
  title: string;
  description?: string;
  logo?: MediaDTO;
  courseId?: number;
  trainerId?: number;
  status: ModuleStatus;
  audience: Audience;
  /** In their order. */
  sections: Section[];
  /** The contents of a module without sections, in their order. */
  contentIds: number[];
}

export interface Section {
  id: number;
  title: string;
  /** Both days or neither, as yyyy-MM-dd. */
  startDate?: string;
  endDate?: string;
  contentIds: number[];
}

/** It may stand in several modules; a person's progress in it is the same in all of them. */
export interface Content
  extends Omit<AppPublicDTO, 'lotListIds' | 'creatorId' | 'creatorScreenName' | 'creatorAvatar'>, Authored {
  /** When a scheduled content is published. */
  startTimestamp?: string;
  /** In their order. Only a native content has written ones: see `levelsFor`. */
  levels: Level[];
  scenario?: ScenarioBasedLearningContentDTO;
  unlockCondition?: UnlockCondition;
  /** The files of an uploaded HTML or xAPI package by their paths, and the one with which it starts. */
  files?: Map<string, Buffer>;
  entryPage?: string;
  /** From a narrator's voice to the name of its recording among the seed's files. */
  narration?: Record<string, string>;
}

/** `sequence` counts from 1 without gaps; that of an item only gives the order. */
export type Level = LotListPublicDTO;

export interface UnlockCondition {
  id: number;
  type: UnlockConditionType;
  /** The content to complete, to pass or to score in. */
  learningContentId: number;
  minPoints?: number;
}

export interface LearningEvent
  extends Omit<LearningModuleEventDetailsDTO, 'module' | 'host' | 'started' | 'ended' | 'targets'>, Authored {
  moduleId: number;
  hostId?: number;
  audience: Audience;
}

/** One person's way through one content, from its first level on. */
export interface Attempt {
  contentId: number;
  userId: number;
  moduleId?: number;
  startedAt: string;
  /** Set with the last level's answers. */
  finishedAt?: string;
  /** In the order of play. */
  levels: PlayedLevel[];
}

export interface PlayedLevel {
  /** Known to the client as `responseLotId`. */
  id: number;
  lotId: number;
  playedAt: string;
  opponentId?: number;
  /** One for each item, in the level's order, with the points that the server gave. */
  answers: ResponseItem[];
}
