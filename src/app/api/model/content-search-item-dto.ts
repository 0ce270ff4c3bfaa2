/*
 * Describes a content as one search hit, with its status and points.
 */
import { ContentStatus } from './app-public-dto';

export interface ContentSearchItemDTO {
  appId: number;
  title: string;
  externalId?: string;
  isBonusContent: boolean;
  status: ContentStatus;
  availableTotalPoints?: number;
}
