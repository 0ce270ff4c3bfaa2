import { EnumValue, enumOf } from './enum-of';
import { TeamSummaryDTO } from './team-summary-dto';
import { UserProfileDTO } from './user-profile-dto';

export interface EmergencyAlertDTO {
  id: number;
  message: string;
  author: UserProfileDTO;
  sentTime: string;
  /** Set when the alert goes to the whole company. */
  enterprise?: { id: number; name: string };
  teams: TeamSummaryDTO[];
  readCount: number;
  recipientCount: number;
  /** The signed-in user may still confirm it. */
  canMarkAsRead: boolean;
  markedAsRead: boolean;
  status: EnumValue<typeof EmergencyAlertDTO.StatusEnum>;
}

export const EmergencyAlertDTO = {
  StatusEnum: enumOf('SENDING', 'SENT', 'RESOLVED', 'DELETED'),
};
