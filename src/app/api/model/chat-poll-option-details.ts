/*
 * Pairs one poll option's vote figures with its voters, each with a timestamp.
 */
import { MediaDTO } from './media-dto';

export interface ChatPollOptionDetails {
  pollOption: { title: string; count: number; totalCount: number; percentage: number };
  voters: { user: { screenName: string; avatar?: MediaDTO }; timestamp: string }[];
}
