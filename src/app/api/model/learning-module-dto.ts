import { EnumValue, enumOf } from './enum-of';
import { LearningCourseDTO } from './learning-course-dto';
import { LearningTargetsDTO } from './learning-targets-dto';
import { MediaDTO } from './media-dto';
import { UserProfileDTO } from './user-profile-dto';

export interface LearningModuleDTO {
  id: number;
  title: string;
  description?: string;
  logo?: MediaDTO;
  courseDTO?: Pick<LearningCourseDTO, 'id' | 'title' | 'code'>;
  trainer?: UserProfileDTO;

  /** The id that managers see and search by. */
  code?: string;
  status?: ModuleStatus;
  targets?: LearningTargetsDTO;
  creationDate?: string;
  creator?: UserProfileDTO;

  /** How far the learner is, from 0 to 1. */
  progress?: number;
  behindSchedule?: boolean;
  currentSection?: { title: string };
  /** The content to play next. */
  unplayedQuizId?: number;
  startDate?: string;
  endDate?: string;
  timeline?: ModuleTimelineEntry[];
}

/** A section or an event of the module's run; the last one stands for its end. */
export interface ModuleTimelineEntry {
  title: string;
  startDate?: string;
  endDate?: string;
  eventId?: number;
  sectionId?: number;
  completed: boolean;
  active: boolean;
}

export type ModuleStatus = EnumValue<typeof LearningModuleDTO.ModuleStatusEnum>;

export const LearningModuleDTO = {
  ModuleStatusEnum: enumOf('ACTIVE', 'INACTIVE'),
};
