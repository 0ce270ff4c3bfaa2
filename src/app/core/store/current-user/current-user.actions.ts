/*
 * Events that change the stored record of the signed-in user. One replaces it whole, one merges an
 * edited profile into it, and the others carry just the new values of a setting or flag.
 */
import { createAction, props } from '@ngrx/store';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import type { CurrentUserState } from './current-user.reducer';

/**
 * Nothing of the old state survives this, so the payload has to bring `permissions`, `companyId`
 * and whatever else is still needed.
 */
export const setCurrentUserData = createAction(
  '[Authentication service] set current user data',
  props<{ userProfile: CurrentUserState }>(),
);
/**
 * May carry teams as the API delivers them; the reducer takes them out before merging.
 */
export const updateUserProfileDetails = createAction(
  '[Users Service] update user profile details',
  props<{ userProfile: UserProfileDTO }>(),
);
export const updateNewsfeedNotification = createAction(
  '[My profile] update newsfeed notification',
  props<{ newsFeedNotificationsMuted: boolean }>(),
);
export const updateEmailReminderNotification = createAction(
  '[My profile] update email reminder notification',
  props<{ emailReminders: boolean }>(),
);
export const updateStreamNotification = createAction(
  '[My profile] update stream notification',
  props<{ streamNotificationsMuted: boolean }>(),
);
export const changePreferredLanguage = createAction(
  '[My profile] change preferred language',
  props<{ lang: string }>(),
);
/**
 * The reducer writes all four fields together, so one that is undefined here clears its stored
 * value.
 */
export const updateOutOfOffice = createAction(
  '[My profile] update out of office',
  props<
    Pick<UserProfileDTO, 'outOfOfficeStart' | 'outOfOfficeEnd' | 'outOfOfficeMessage' | 'isOutOfOffice'>
  >(),
);
export const updateShowTermsOfUse = createAction(
  '[Terms of use] update show terms of use',
  props<{ showTermsOfUse: boolean }>(),
);
export const updateInitialPasswordFlag = createAction(
  '[Change initial password] update initial password flag',
  props<{ initialPassword: boolean }>(),
);
