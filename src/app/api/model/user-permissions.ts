/** What the signed-in user may do; a missing flag counts as false. */
export type UserPermissions = Partial<Record<UserPermission, boolean>>;

/**
 * Each name is a possible key of `UserPermissions`, where `Partial` lets it be absent. A name
 * added here becomes a legal key there, while a misspelt one in an object literal fails to
 * compile.
 */
export type UserPermission =
  | 'isAdmin'
  | 'allowedToManageEnterprise'
  | 'allowedToManageTeams'
  | 'allowedToManageUsers'
  | 'allowedToManagePermissions'
  | 'allowedToManageReports'
  | 'allowedToManageReportsTeams'
  | 'allowedToManageAlerts'
  | 'allowedToManageSurveys'
  | 'allowedToManageRavlexSurveys'
  | 'allowedToManageOwnRavlexSurveys'
  | 'allowedToManageNews'
  | 'allowedToPostNews'
  | 'allowedToPostNewsTeams'
  | 'allowedToCreateStreams'
  | 'allowedToManageStreams'
  | 'allowedToManageStreamCategories'
  | 'allowedToManageApps'
  | 'allowedToManageLearningEvents'
  | 'allowedToOrganizeLearningEvents';
