/*
 * Holds the list of management pages with the conditions for each, and filters it for one user and
 * one company. An entry is offered when at least one of its rights is granted and its switches are
 * all on. The result feeds the side menu and also decides which page the bare management address
 * leads to.
 */
import { EnterpriseDTO } from '@app/api/model/enterprise-dto';
import { UserPermission, UserPermissions } from '@app/api/model/user-permissions';
import { SideMenuEntry } from '@app/shared/layout/side-menu.component';

/**
 * Rights left empty would hide an entry from everybody, since some() is false for an empty list.
 * Switches left out ask for nothing, since every() is true for one.
 */
export interface ManagementEntry extends SideMenuEntry {
  /** The user needs one of these … */
  rights: UserPermission[];
  /** … and the company all of these. */
  switches?: (keyof EnterpriseDTO)[];
}

type Condition = Pick<ManagementEntry, 'rights' | 'switches'>;

/**
 * Both are needed: a company with learningEnabled alone gets none of the learning entries, because
 * a missing switch counts as off.
 */
const LEARNING: Condition['switches'] = ['learnerTabEnabled', 'learningEnabled'];
/**
 * Spread into the entries that share both conditions. The events entry asks for other rights and
 * so takes only LEARNING.
 */
const CONTENTS: Condition = { rights: ['allowedToManageApps', 'isAdmin'], switches: LEARNING };

/**
 * The order counts: filter() keeps it, so the first entry left over is the page that opens by
 * default. The right isAdmin opens only entries that name it; an admin without further rights
 * isn't offered surveys, streams or audit_logs.
 */
const ENTRIES: ManagementEntry[] = [
  { label: 'user_management', path: 'users', rights: ['allowedToManageUsers', 'isAdmin'] },
  { label: 'teams', path: 'teams', rights: ['allowedToManageTeams', 'isAdmin'] },
  { label: 'courses', path: 'learners/courses', ...CONTENTS },
  { label: 'modules', path: 'learners/modules', ...CONTENTS },
  { label: 'content_library', path: 'learners/content-library', ...CONTENTS },
  {
    label: 'events',
    path: 'learners/events',
    rights: ['allowedToManageLearningEvents', 'allowedToOrganizeLearningEvents', 'isAdmin'],
    switches: LEARNING,
  },
  { label: 'enterprise', path: 'enterprise', rights: ['allowedToManageEnterprise', 'isAdmin'] },
  {
    label: 'scheduled_news',
    path: 'scheduled-news',
    rights: ['allowedToPostNews', 'allowedToPostNewsTeams', 'allowedToManageNews', 'isAdmin'],
  },
  { label: 'news_post_archive', path: 'news-post-archive', rights: ['allowedToManageEnterprise'] },
  { label: 'welcome_message', path: 'welcome-message', rights: ['allowedToManageUsers', 'isAdmin'] },
  {
    label: 'alerts',
    path: 'alerts',
    rights: ['allowedToManageAlerts', 'isAdmin'],
    switches: ['emergencyAlertsEnabled'],
  },
  {
    label: 'ranking_criteria',
    path: 'rating-criteria',
    rights: ['allowedToManageEnterprise', 'isAdmin'],
    switches: ['reviewsEnabled'],
  },
  { label: 'surveys', path: 'surveys', rights: ['allowedToManageSurveys'], switches: ['surveysEnabled'] },
  {
    label: 'video_conferencing',
    path: 'video-conferencing',
    rights: ['allowedToManageEnterprise', 'isAdmin'],
    switches: ['videoChatLicenseManagementEnabled'],
  },
  { label: 'streams', path: 'streams', rights: ['allowedToManageStreams'], switches: ['streamsEnabled'] },
  {
    label: 'stream_categories',
    path: 'streams-categories',
    otherPath: 'stream-categories',
    rights: ['allowedToManageStreamCategories'],
    switches: ['streamsEnabled'],
  },
  { label: 'audit_logs', path: 'audit-logs', rights: ['allowedToManageEnterprise'] },
];

/** What this user of this company is offered. No address is guarded: it is the server that refuses. */
export const managementEntries = (permissions: UserPermissions, enterprise: Partial<EnterpriseDTO>) =>
  ENTRIES.filter(
    ({ rights, switches = [] }) =>
      rights.some(right => permissions[right]) && switches.every(name => enterprise[name]),
  );
