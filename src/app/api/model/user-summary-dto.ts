import { MediaDTO } from './media-dto';
import { Role } from './user-profile-dto';

/** A user as member lists, readers and audiences name them. */
export interface UserSummaryDTO {
  id: number;
  name: string;
  avatar?: MediaDTO;
  /** The job title. */
  title?: string;
  isOutOfOffice?: boolean;
  role?: Role;
}
