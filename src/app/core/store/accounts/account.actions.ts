/*
 * Declares the actions for accounts that connect or leave, for their sockets and unread markers,
 * and for push messages and sign-out. The accounts reducer uses the ids in the payload to find the
 * account to change, while effects open sockets, register the device and sign out. The action
 * creators hold no logic themselves.
 */
import { createAction, props } from '@ngrx/store';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';

/** Names one signed-in account, current or in the background. */
export interface AccountIds {
  userId: number;
  companyId: string;
}

export interface ConnectAccount {
  account: { username: string; companyId: string; token: string; ecdhSharedSecret: string };
  user: UserProfileDTO;
  /**
   * Without a name the reducer stores an empty text; a missing logo stays undefined.
   */
  enterpriseName?: string;
  enterpriseLogoUrl?: string;
}

export const connectCurrentAccountSuccess = createAction(
  '[Authentication service] connect to current account success',
  props<ConnectAccount>(),
);
/**
 * The endpoint is for the effect that opens the socket; the reducer doesn't store it.
 */
export const connectBackgroundAccountSuccess = createAction(
  '[Accounts Effects] connect to background account success',
  props<ConnectAccount & { endpoint: string }>(),
);
/**
 * An id may be missing: the key then contains "undefined", as in "acme-undefined", and removes no
 * account stored with a real id.
 */
export const removeAccount = createAction(
  '[Authentication service] remove logged out account',
  props<Partial<AccountIds>>(),
);

export const setUserSocketOnline = createAction('[Websocket] ws connection online', props<AccountIds>());
export const setUserSocketOffline = createAction('[Websocket] ws connection offline', props<AccountIds>());

/**
 * Unread and read actions come in pairs that set and clear one marker of the named account, which
 * need not be the current one.
 */
export const wsUnreadNews = createAction('[Websocket] Unread news', props<AccountIds>());
export const wsNewsRead = createAction('[Websocket] News read', props<AccountIds>());
export const wsUnreadChat = createAction('[Websocket] Unread chat', props<AccountIds>());
export const wsChatRead = createAction('[Websocket] Chat read', props<AccountIds>());
export const wsUnreadLearningContent = createAction(
  '[Websocket] Unread learning content',
  props<AccountIds>(),
);
export const wsLearningContentRead = createAction('[Websocket] Learning content read', props<AccountIds>());
export const wsUnreadLearnersTab = createAction('[Websocket] Unread learners tab', props<AccountIds>());
export const wsLearnersTabRead = createAction('[Websocket] Learners tab read', props<AccountIds>());
export const wsUnreadCoachingContent = createAction(
  '[Websocket] Unread coaching content ',
  props<AccountIds>(),
);
export const wsCoachingContentRead = createAction('[Websocket] Coaching content read', props<AccountIds>());
export const wsUnreadStreamPost = createAction('[Websocket] Unread stream post ', props<AccountIds>());
export const wsStreamPostRead = createAction('[Websocket] Stream post read', props<AccountIds>());

export const unsubscribePushNotification = createAction(
  '[Authentication service] unsubscribe push notification',
);
/**
 * Ends in logout, which the effect dispatches once the attempt to unregister the device is over,
 * even if that failed.
 */
export const unsubscribePNAndLogout = createAction(
  '[Authentication service] unsubscribe push notification and logout',
);
/**
 * Carries no ids: the effect reads them from the current user in the store, who must therefore
 * still be there.
 */
export const logout = createAction('[Authentication service] log out');
