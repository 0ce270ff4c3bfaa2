import { NewsFilterDTO } from '@app/api/model/news-filter-dto';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';

/** What the reader wants to see of the feed. */
export interface NewsFilter {
  tag: string;
  target: '' | 'ENTERPRISE' | 'TEAMS';
  /** Only with the target "TEAMS". */
  teams: Pick<TeamProfileDTO, 'teamId' | 'name'>[];
  following: NonNullable<NewsFilterDTO['followingStatus']>;
  attachmentTypes: NonNullable<NewsFilterDTO['attachmentTypes']>;
  author: Pick<UserProfileDTO, 'userId' | 'screenName'> | null;
}

/** What the filter panel tells its page. */
export interface NewsFilterData {
  newsFilterData: NewsFilter;
  mainFormHasValue: boolean;
}

export const NO_FILTER: Readonly<NewsFilter> = {
  tag: '',
  target: '',
  teams: [],
  following: 'OFF',
  attachmentTypes: [],
  author: null,
};

/** An empty tag and following "OFF" don't narrow anything. */
export function hasFilter({ tag, target, author, following, attachmentTypes }: NewsFilter): boolean {
  return !!(tag || target || author || following !== 'OFF' || attachmentTypes.length);
}
