import { TeamSummaryDTO } from './team-summary-dto';

/** An alert as its author sends it. */
export interface EmergencyAlertManagementDTO {
  message: string;
  /** Empty when the alert goes to the whole company. */
  teams: TeamSummaryDTO[];
}
