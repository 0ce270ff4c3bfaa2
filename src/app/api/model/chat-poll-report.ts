/*
 * Sums up a poll: who asked what and when, and how each option did.
 */
import { MediaDTO } from './media-dto';

export interface ChatPollReport {
  creator: { screenName: string; avatar?: MediaDTO };
  timestamp: string;
  question: string;
  /**
   * Options that tie for the most votes are all leading, so several can be marked.
   */
  optionSummary: {
    id: number;
    title: string;
    count: number;
    percentage: number;
    /** No other option has more votes. */
    leading: boolean;
  }[];
  answeredCount: number;
  totalCount: number;
}
