import { TeamProfileDTO } from './team-profile-dto';
import { UserProfileDTO } from './user-profile-dto';

/** Who gets a course or a module. */
export interface LearningTargetsDTO {
  sharedWithEnterprise: boolean;
  teams: TeamTarget[];
  users: UserTarget[];
}

/** `canEdit` is false for a team that comes with the course. */
export interface TeamTarget {
  team: TeamProfileDTO;
  canEdit: boolean;
}

export interface UserTarget {
  user: UserProfileDTO;
  canEdit: boolean;
}
