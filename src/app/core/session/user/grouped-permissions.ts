/**
 * The rights that administrators grant, as the server names them. What the signed-in user may do is
 * read from the permissions record of the sign-in, never from these.
 */
export type PermissionPredicate =
  | 'manage:enterprise'
  | 'manage:teams'
  | 'manage:users'
  | 'manage:permissions'
  | 'manage:reports'
  | 'manage:alerts'
  | 'manage:surveys'
  | 'manage:own_ravlex_surveys'
  | 'manage:news'
  | 'post:news_teams'
  | 'post:news'
  | 'create:streams'
  | 'manage:streams'
  | 'manage:stream_categories'
  | 'manage:apps'
  | 'manage:learning_events'
  | 'organize:learning_events';

interface PermissionTexts {
  title: string;
  description: string;
  /** The right stands for a choice between these; the first is the default. */
  options?: readonly { predicate: string; title: string }[];
}

/** In the order in which they are offered; the name of a group is also the key of its heading. */
export const groupedPermissions: readonly {
  group: string;
  predicates: readonly PermissionPredicate[];
}[] = [
  {
    group: 'management',
    predicates: ['manage:enterprise', 'manage:teams', 'manage:users', 'manage:permissions'],
  },
  {
    group: 'general',
    predicates: ['manage:reports', 'manage:alerts', 'manage:surveys', 'manage:own_ravlex_surveys'],
  },
  { group: 'news', predicates: ['manage:news', 'post:news_teams', 'post:news'] },
  { group: 'streams', predicates: ['create:streams', 'manage:streams', 'manage:stream_categories'] },
  { group: 'learn', predicates: ['manage:apps', 'manage:learning_events', 'organize:learning_events'] },
];

/** Translation keys; a description may name the company through `companyName`. */
export const permissionTranslations: Readonly<Record<PermissionPredicate, PermissionTexts>> = {
  'manage:enterprise': { title: 'enterprise', description: 'manage_enterprise_permission_explanation' },
  'manage:teams': { title: 'teams', description: 'manage_teams_permission_explanation' },
  'manage:users': { title: 'users', description: 'manage_users_permission_explanation' },
  'manage:permissions': {
    title: 'user_permissions',
    description: 'manage_permissions_permission_explanation',
  },
  'manage:reports': { title: 'Reports', description: 'manage_reports_permission_explanation' },
  'manage:alerts': { title: 'alerts', description: 'manage_alerts_permission_explanation' },
  'manage:surveys': { title: 'surveys', description: 'manage_surveys_permission_explanation' },
  'manage:own_ravlex_surveys': {
    title: 'ravlex_surveys',
    description: 'ravlex_surveys_permission_explanation',
    options: [
      { predicate: 'manage:own_ravlex_surveys', title: 'manage_own_survey' },
      { predicate: 'manage:ravlex_surveys', title: 'manage_surveys_of_any_user' },
    ],
  },
  'manage:news': { title: 'manage_all_news_posts', description: 'manage_news_permission_explanation' },
  'post:news_teams': {
    title: 'manage_own_news_posts_any_audiences',
    description: 'post_news_any_audience_permission_explanation',
  },
  'post:news': {
    title: 'manage_own_news_posts_own_teams',
    description: 'post_news_own_teams_permission_explanation',
  },
  'create:streams': { title: 'create_streams', description: 'create_streams_explanation' },
  'manage:streams': { title: 'manage_streams', description: 'manage_streams_explanation' },
  'manage:stream_categories': {
    title: 'manage_stream_categories',
    description: 'manage_stream_categories_explanation',
  },
  'manage:apps': { title: 'manage_contents', description: 'manage_quizzes_permission_explanation' },
  'manage:learning_events': { title: 'manage_all_events', description: 'manage_all_events_explanation' },
  'organize:learning_events': { title: 'manage_own_events', description: 'manage_own_events_explanation' },
};
