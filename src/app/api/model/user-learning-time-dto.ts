/*
 * Pairs one user's display data with a total of learning time in minutes.
 */
import { MediaDTO } from './media-dto';

export interface UserLearningTimeDTO {
  screenName: string;
  firstName?: string;
  lastName?: string;
  email?: string;
  avatar?: MediaDTO;
  totalMinutes: number;
}
