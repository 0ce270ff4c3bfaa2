/*
 * Keeps the user's profile together with permissions and session flags. Setting the user data
 * swaps the entire state, whereas the other handlers copy it and overwrite a few keys. The
 * language and the email reminders lie one level deeper in `properties`, which is copied as well
 * so that changing one keeps the other.
 */
import { createReducer, on } from '@ngrx/store';
import { UserPermissions } from '@app/api/model/user-permissions';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { muteChannels } from '../mute-channels/mute-channels.actions';
import * as CurrentUserActions from './current-user.actions';

/** The signed-in user of this tab; without a `userId` nobody is signed in. */
export interface CurrentUserState extends Partial<Omit<UserProfileDTO, 'teams' | 'teamIds'>> {
  /**
   * Required even while nobody is signed in, because the permission selectors read flags from it
   * without checking that it exists.
   */
  permissions: UserPermissions;
  companyId?: string;
  initialPassword?: boolean;
  showTermsOfUse?: boolean;
  /** "LTI" after a launch from a learning platform. */
  sessionType?: string;
}

export const initialState: CurrentUserState = { permissions: {} };

export const currentUserReducer = createReducer(
  initialState,
  on(CurrentUserActions.setCurrentUserData, (_, { userProfile }) => userProfile),
  on(CurrentUserActions.updateUserProfileDetails, (state, { userProfile }): CurrentUserState => {
    // Spreading the payload as it is would bring in the team fields, which the state type leaves
    // out.
    const { teams: _teams, teamIds: _teamIds, ...profile } = userProfile;
    // The old state comes first so that `permissions` and `companyId`, which are not part of the
    // edit, survive. Date of birth and gender are then set explicitly: '' or null becomes
    // undefined, and a profile without them clears them too.
    return {
      ...state,
      ...profile,
      dateOfBirth: profile.dateOfBirth || undefined,
      gender: profile.gender ?? undefined,
    };
  }),
  on(
    CurrentUserActions.updateNewsfeedNotification,
    (state, { newsFeedNotificationsMuted }): CurrentUserState => ({ ...state, newsFeedNotificationsMuted }),
  ),
  on(CurrentUserActions.updateEmailReminderNotification, (state, { emailReminders }): CurrentUserState => ({
    ...state,
    properties: { ...state.properties, emailReminders },
  })),
  on(
    CurrentUserActions.updateStreamNotification,
    (state, { streamNotificationsMuted }): CurrentUserState => ({ ...state, streamNotificationsMuted }),
  ),
  on(CurrentUserActions.changePreferredLanguage, (state, { lang }): CurrentUserState => ({
    ...state,
    properties: { ...state.properties, preferredLanguage: lang },
  })),
  on(
    CurrentUserActions.updateOutOfOffice,
    (state, { outOfOfficeStart, outOfOfficeEnd, outOfOfficeMessage, isOutOfOffice }): CurrentUserState => ({
      ...state,
      outOfOfficeStart,
      outOfOfficeEnd,
      outOfOfficeMessage,
      isOutOfOffice,
    }),
  ),
  on(CurrentUserActions.updateShowTermsOfUse, (state, { showTermsOfUse }): CurrentUserState => ({
    ...state,
    showTermsOfUse,
  })),
  on(CurrentUserActions.updateInitialPasswordFlag, (state, { initialPassword }): CurrentUserState => ({
    ...state,
    initialPassword,
  })),
  on(muteChannels, (state, { isMuted }): CurrentUserState => ({ ...state, allChannelsMuted: isMuted })),
);
