import { selectIsChatEnabled, selectIsGuestUser } from '@app/core/store';
import { createSelector } from '@ngrx/store';

/** Guests start no chats from profiles. */
export const selectCanStartChats = createSelector(
  selectIsChatEnabled,
  selectIsGuestUser,
  (isChatEnabled, isGuest) => isChatEnabled && !isGuest,
);
