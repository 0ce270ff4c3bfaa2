import { MediaDTO } from './media-dto';
import { UserSummaryDTO } from './user-summary-dto';

/** A team with its members, as its administrators read and save it. */
export interface TeamDetailedProfileDTO {
  /** Absent in a team that is being created. */
  teamId?: number;
  name: string;
  description?: string;
  logo?: MediaDTO;
  parentTeam?: { teamId: number; name: string };
  teamAdmin?: UserSummaryDTO;
  teamAdminReportAccess?: boolean;
  members?: UserSummaryDTO[];
  removedMemberIds?: number[];
  addedMemberIds?: number[];
  /** When the team is deleted automatically. */
  expiryDate?: string;
}
