/*
 * Reads single values and small groups of them out of the `currentEnterprise` feature state. Two
 * factories build most of the selectors: one hands a field on as it is stored, the other reduces
 * it to a strict boolean. Both start from the same feature selector, so every value here follows
 * from that one state object.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { CurrentEnterpriseState } from './current-enterprise.reducer';

export const selectCurrentEnterprise = createFeatureSelector<CurrentEnterpriseState>('currentEnterprise');

/**
 * The type parameter ties each result to its field, so the name is typed as a string while an
 * optional field keeps its undefined. A change elsewhere in the enterprise runs the projector
 * again but yields the same value.
 */
const selectField = <Field extends keyof CurrentEnterpriseState>(field: Field) =>
  createSelector(selectCurrentEnterprise, enterprise => enterprise[field]);

export const selectEnterpriseId = selectField('enterpriseId');
export const selectEnterpriseName = selectField('name');
export const selectEnterpriseLogo = selectField('logo');
export const selectEnterpriseBaseColour = selectField('baseColour');
export const selectFrontendUrl = selectField('frontendUrl');
export const selectTermsOfUse = selectField('termsOfUse');
export const selectTotalAttachmentsSizeLimit = selectField('totalCombinedAttachmentsSizeLimitBytes');
/**
 * Built on two field selectors, not on the whole state, so the pair keeps its identity until the
 * id or the logo changes.
 */
export const selectEnterpriseIdAndLogo = createSelector(
  selectEnterpriseId,
  selectEnterpriseLogo,
  (id, logo) => ({ id, logo }),
);
/**
 * Depends on the whole state, so the pair is a new object after each change to the enterprise;
 * compare the limits, not the object.
 */
export const selectUploadSizeLimits = createSelector(
  selectCurrentEnterprise,
  ({ maxFileUploadSizeBytes, maxImageUploadSizeBytes }) => ({
    maxFileUploadSizeBytes,
    maxImageUploadSizeBytes,
  }),
);

/**
 * A missing field counts as switched off: in the initial state { name: '' } each switch built here
 * reads false, not undefined.
 */
const selectSwitch = (field: keyof CurrentEnterpriseState) =>
  createSelector(selectCurrentEnterprise, enterprise => !!enterprise[field]);

export const selectIsChatEnabled = selectSwitch('chatEnabled');
export const selectIsStreamsEnabled = selectSwitch('streamsEnabled');
export const selectIsLearningEnabled = selectSwitch('learningEnabled');
export const selectIsLearnersTabEnabled = selectSwitch('learnerTabEnabled');
export const selectIsReviewsEnabled = selectSwitch('reviewsEnabled');
export const selectIsVoiceMessagingEnabled = selectSwitch('voiceMessaging');
export const selectIsVideoChatEnabled = selectSwitch('videoChatEnabled');
export const selectIsBigBlueButtonEnabled = selectSwitch('bigBlueButtonEnabled');
export const selectIsTaskbaseQuizzesEnabled = selectSwitch('taskbaseQuizzesEnabled');
export const selectIsXapiEnabled = selectSwitch('xapiEnabled');
export const selectIsOpenAiEnabled = selectSwitch('openAiEnabled');
export const selectIsRavlexEnabled = selectSwitch('ravlexEnabled');
export const selectIsAutomaticTranslationsEnabled = selectSwitch('automaticTranslationsEnabled');
export const selectIsAutomaticUserDeletionEnabled = selectSwitch('automaticUserDeletionEnabled');
export const selectIsExternalManagedUsersAndTeams = selectSwitch('externalManagedUsersAndTeams');
export const selectIsGuestUserEnabled = selectSwitch('guestUserEnabled');
export const selectIsGuestUserNewsInteractionAllowed = selectSwitch('allowGuestUserNewsInteraction');
export const selectIsNewsCommentingEnabledByDefault = selectSwitch('newsCommentingEnabledByDefault');
export const selectIsNewsReadConfirmationEnabledByDefault = selectSwitch(
  'newsReadConfirmationEnabledByDefault',
);
export const selectIsLearningTimeTrackerEnabled = selectSwitch('learningTimeTrackerEnabled');
export const selectIsRestrictedReporting = selectSwitch('restrictedReporting');
