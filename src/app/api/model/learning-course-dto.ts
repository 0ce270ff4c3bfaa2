/*
 * Describes a course with its creator and audience. LearningModuleDTO picks id, title and code
 * from it, so renaming one of those breaks that type.
 */
import { LearningTargetsDTO } from './learning-targets-dto';
import { MediaDTO } from './media-dto';
import { UserProfileDTO } from './user-profile-dto';

export interface LearningCourseDTO {
  id: number;
  title: string;
  provider?: string;
  description?: string;
  /** The id that managers see and search by. */
  code?: string;
  logo?: MediaDTO;
  targets?: LearningTargetsDTO;
  creationDate?: string;
  creator?: UserProfileDTO;
  modulesCount?: number;
}
