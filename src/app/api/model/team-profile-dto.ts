import { MediaDTO } from './media-dto';

/** A team as lists, pickers and profiles show it. */
export interface TeamProfileDTO {
  teamId: number;
  name: string;
  description?: string;
  logo?: MediaDTO;
  parentTeamId?: number;
  parentTeamName?: string;
  parentTeamLogo?: MediaDTO;
  /** Managed by an external directory. */
  external?: boolean;
  expiresSoon?: boolean;
  /** When the team is deleted automatically. */
  expiryDate?: string;
}
