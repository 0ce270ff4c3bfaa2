/*
 * Derives what the app asks about the signed-in user from the `currentUser` feature state. Plain
 * fields come through one factory and single permissions through another, which turns a missing
 * flag into false. The remaining selectors combine several fields into one object or several flags
 * into one decision. The permission selectors depend on `permissions` alone, so a change to the
 * profile does not recompute them.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import { UserPermissions } from '@app/api/model/user-permissions';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import type { CurrentUserState } from './current-user.reducer';

export const selectCurrentUser = createFeatureSelector<CurrentUserState>('currentUser');

/**
 * Hands the field on unchanged, so an optional one is undefined as long as it has not been set.
 */
const selectField = <Field extends keyof CurrentUserState>(field: Field) =>
  createSelector(selectCurrentUser, user => user[field]);

export const selectCurrentUserId = selectField('userId');
export const selectCurrentUserCompanyId = selectField('companyId');
export const selectCurrentUserPermissions = selectField('permissions');
export const selectAllChannelsMuted = selectField('allChannelsMuted');
export const selectIsOutOfOffice = selectField('isOutOfOffice');
export const selectInitialPassword = selectField('initialPassword');
export const selectShowTermsOfUse = selectField('showTermsOfUse');
export const selectSessionType = selectField('sessionType');
export const selectMostUsedTags = selectField('mostUsedTags');
/**
 * `properties` may be missing, in which case the language is undefined and the caller has to
 * choose a default.
 */
export const selectPreferredLanguage = createSelector(
  selectCurrentUser,
  user => user.properties?.preferredLanguage,
);
export const selectIsGuestUser = createSelector(
  selectCurrentUser,
  user => user.role === UserProfileDTO.RoleEnum.GUEST_USER,
);

/**
 * Combines two field selectors so that the object is rebuilt only when one of the ids changes, not
 * on each edit of the profile.
 */
export const selectCurrentUserIds = createSelector(
  selectCurrentUserId,
  selectCurrentUserCompanyId,
  (userId, companyId) => ({ userId, companyId }),
);
/**
 * Picks from the whole user, so any change to the user state gives a new object, even when these
 * six values are the same.
 */
export const selectCurrentUserInfo = createSelector(
  selectCurrentUser,
  ({ userId, companyId, screenName, avatar, username, email }) => ({
    userId,
    companyId,
    screenName,
    avatar,
    username,
    email,
  }),
);
export const selectCurrentUserScreenNameAndAvatar = createSelector(
  selectCurrentUser,
  ({ screenName, avatar }) => ({ screenName, avatar }),
);
/**
 * Flattens the settings into one level: the email reminders come from `properties`, the others
 * from the user itself.
 */
export const selectNotificationSettings = createSelector(selectCurrentUser, user => ({
  userId: user.userId,
  newsFeedNotificationsMuted: user.newsFeedNotificationsMuted,
  emailReminders: user.properties?.emailReminders,
  allChannelsMuted: user.allChannelsMuted,
  streamNotificationsMuted: user.streamNotificationsMuted,
}));
export const selectOutOfOffice = createSelector(
  selectCurrentUser,
  ({ outOfOfficeStart, outOfOfficeEnd, outOfOfficeMessage }) => ({
    outOfOfficeStart,
    outOfOfficeEnd,
    outOfOfficeMessage,
  }),
);

/**
 * With the initial `permissions: {}` each selector built here gives false, so nothing is allowed
 * before the user data has arrived.
 */
const selectPermission = (flag: keyof UserPermissions) =>
  createSelector(selectCurrentUserPermissions, permissions => !!permissions[flag]);

export const selectIsAdmin = selectPermission('isAdmin');
export const selectCanManageEnterprise = selectPermission('allowedToManageEnterprise');
export const selectCanManageTeams = selectPermission('allowedToManageTeams');
export const selectCanManageUsers = selectPermission('allowedToManageUsers');
export const selectCanManagePermissions = selectPermission('allowedToManagePermissions');
export const selectCanManageStreams = selectPermission('allowedToManageStreams');
export const selectCanCreateStreams = selectPermission('allowedToCreateStreams');
export const selectCanManageApps = selectPermission('allowedToManageApps');

/**
 * Any one of the three rights is enough, whether for the enterprise, for teams or for managing
 * news.
 */
export const selectCanPostNews = createSelector(
  selectCurrentUserPermissions,
  ({ allowedToPostNews, allowedToPostNewsTeams, allowedToManageNews }) =>
    !!(allowedToPostNews || allowedToPostNewsTeams || allowedToManageNews),
);
export const selectCanManageNewsOrPostTeamNews = createSelector(
  selectCurrentUserPermissions,
  ({ allowedToManageNews, allowedToPostNewsTeams }) => !!(allowedToManageNews || allowedToPostNewsTeams),
);
/**
 * True for { allowedToPostNews: true } alone. With `allowedToPostNewsTeams` or
 * `allowedToManageNews` added, `canPostMore` is true and the result turns false, since the user
 * can then choose other audiences.
 */
export const selectCanOnlyPostEnterpriseNews = createSelector(
  selectCurrentUserPermissions,
  selectCanManageNewsOrPostTeamNews,
  ({ allowedToPostNews }, canPostMore) => !!allowedToPostNews && !canPostMore,
);
/**
 * Missing flags are filled in as false, so the object has the same six boolean keys for every
 * user.
 */
export const selectNewsPermissions = createSelector(selectCurrentUserPermissions, permissions => ({
  allowedToManageEnterprise: !!permissions.allowedToManageEnterprise,
  allowedToManageAlerts: !!permissions.allowedToManageAlerts,
  allowedToManageNews: !!permissions.allowedToManageNews,
  allowedToPostNews: !!permissions.allowedToPostNews,
  allowedToPostNewsTeams: !!permissions.allowedToPostNewsTeams,
  isAdmin: !!permissions.isAdmin,
}));
/**
 * Both flags are strict booleans, which lets the selector below combine them without converting
 * its result.
 */
export const selectReportPermissions = createSelector(selectCurrentUserPermissions, permissions => ({
  allowedToManageReports: !!permissions.allowedToManageReports,
  allowedToManageReportsTeams: !!permissions.allowedToManageReportsTeams,
}));
/** The user reads reports about the teams assigned to them, and about nobody else. */
export const selectIsOnlyTeamAdmin = createSelector(
  selectReportPermissions,
  rights => rights.allowedToManageReportsTeams && !rights.allowedToManageReports,
);
