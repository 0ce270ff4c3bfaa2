/*
 * Pairs a user's profile with that user's progress in a learning module.
 */
import { UserProfileDTO } from './user-profile-dto';

export interface UserModuleProgressDTO {
  userProfile: UserProfileDTO;
  /** From 0 to 1. */
  learningModuleProgress: number;
}
