import { EnterpriseDTO } from '@app/api/model/enterprise-dto';
import { TextKey } from '@app/core/language/text-key';

interface ReportEntry {
  label: TextKey;
  /** Below "/reports". */
  path: string;
  /** What the company must have switched on. */
  needs?: keyof EnterpriseDTO;
  /** It can't be narrowed to a team. */
  isCompanyWide?: boolean;
}

/** Seven of the older reports have no entry; they open by their address. */
const ENTRIES: ReportEntry[] = [
  { label: 'last_user_activity', path: 'recent-user-activity' },
  { label: 'engagement', path: 'engagement' },
  { label: 'news_popularity', path: 'news-popularity', isCompanyWide: true },
  { label: 'Quiz Activity', path: 'quiz-activity', needs: 'learningEnabled' },
  { label: 'video_ratings', path: 'ratings', needs: 'reviewsEnabled' },
  { label: 'video_review_counts', path: 'reviews', needs: 'reviewsEnabled' },
  { label: 'Word Cloud', path: 'wordcloud', needs: 'showWordCloud', isCompanyWide: true },
  {
    label: 'learning_time_tracker',
    path: 'learning-time-tracker',
    needs: 'learningTimeTrackerEnabled',
    isCompanyWide: true,
  },
  { label: 'streams', path: 'streams', needs: 'streamsEnabled', isCompanyWide: true },
  { label: 'learning_progress', path: 'learning-progress' },
  { label: 'content_performance', path: 'content-performance' },
];

export const reportEntries = (isOnlyTeamAdmin: boolean, enterprise: Partial<EnterpriseDTO>) =>
  ENTRIES.filter(
    ({ needs, isCompanyWide }) => (!needs || enterprise[needs]) && !(isCompanyWide && isOnlyTeamAdmin),
  );
