/*
 * Defines what a seeded news post holds and joins the seeds of two companies into one `perCompany`
 * lookup.
 */
import { perCompany } from '../../../core/company';
import { bergblick } from './bergblick';
import { harbourpine } from './harbourpine';

export interface NewsSeed {
  by: string;
  /** Teams; none: the whole company. */
  to?: string[];
  /** Below 0: still to be published. */
  hoursAgo: number;
  title: string;
  message: string;
  tags: string[];
  files?: string[];
  /**
   * The order counts: first who deleted the post, then how many hours ago.
   */
  deleted?: [by: string, hoursAgo: number];
  pinned?: boolean;
  markAsReadEnabled?: boolean;
  commentsDisabled?: boolean;
  likes?: number;
  readers?: number;
  comments?: [by: string, message: string, hoursAgo: number][];
  translations?: Record<string, [title: string, message: string]>;
}

export const newsSeeds = perCompany({ harbourpine, bergblick });
