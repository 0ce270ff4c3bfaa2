/*
 * Pairs one user with the completed share of a course; the record doesn't name the course.
 */
import { UserProfileDTO } from './user-profile-dto';

export interface UserCourseProgressDTO {
  userProfile: UserProfileDTO;
  /** From 0 to 1. */
  completionRate: number;
}
