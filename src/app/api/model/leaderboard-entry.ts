import { MediaDTO } from './media-dto';

/** A user's or a team's place on the leaderboard. */
export interface LeaderboardEntry {
  rank: number;
  userId?: number;
  screenName?: string;
  teamName?: string;
  avatar?: MediaDTO;
  points: number;
  hasFinishedGame?: boolean;
}
