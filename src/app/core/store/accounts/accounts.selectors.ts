/*
 * Reads the connected accounts from the store and derives what is unread and whose socket is
 * closed. The current account is found by the ids of the current user, and every other account
 * counts as background. Missing accounts yield undefined or false flags, so callers need no check
 * while a sign-in is still under way.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import { selectIsLearnersTabEnabled } from '../current-enterprise/current-enterprise.selectors';
import { selectCurrentUserIds } from '../current-user/current-user.selectors';
import { AccountsState, ConnectedAccount, accountEntityId } from './accounts.reducer';

/**
 * The name must match the key under which the accounts reducer is registered.
 */
const selectAccountsState = createFeatureSelector<AccountsState>('accounts');

/**
 * Each call creates a selector with a memory of its own, so keep the result instead of calling
 * this anew for every read.
 */
export const selectAccountByUser = (userId: number | undefined, companyId: string | undefined) =>
  createSelector(
    selectAccountsState,
    ({ accounts }) => accounts.entities[accountEntityId({ userId, companyId })],
  );

export const selectCurrentAccount = createSelector(
  selectAccountsState,
  selectCurrentUserIds,
  ({ accounts }, ids) => accounts.entities[accountEntityId(ids)],
);

/**
 * Returns a new object each time; used in a selector, it runs again only when the account object
 * has changed.
 */
const unreadFlags = (account: ConnectedAccount | undefined) => ({
  hasNewsUnread: !!account?.hasNewsUnread,
  hasChatsUnread: !!account?.hasChatsUnread,
  hasLearningContentUnread: !!account?.hasLearningContentUnread,
  hasCoachingContentUnread: !!account?.hasCoachingContentUnread,
  hasStreamPostUnread: !!account?.hasStreamPostUnread,
  hasLearnersTabUnread: !!account?.hasLearnersTabUnread,
});

export const selectCurrentAccountUnreadFlags = createSelector(selectCurrentAccount, unreadFlags);
export const selectCurrentAccountHasChatsUnread = createSelector(
  selectCurrentAccount,
  account => !!account?.hasChatsUnread,
);
export const selectIsCurrentAccountSocketOnline = createSelector(
  selectCurrentAccount,
  account => !!account?.isSocketOnline,
);
/**
 * Only one of the two learning markers counts: with the learners tab enabled, unread learning
 * content alone gives false.
 */
export const selectHasCurrentAccountUnread = createSelector(
  selectCurrentAccountUnreadFlags,
  selectIsLearnersTabEnabled,
  (unread, isLearnersTabEnabled) =>
    unread.hasNewsUnread ||
    unread.hasChatsUnread ||
    unread.hasCoachingContentUnread ||
    unread.hasStreamPostUnread ||
    (isLearnersTabEnabled ? unread.hasLearnersTabUnread : unread.hasLearningContentUnread),
);

/** The current account and those in the background whose servers have answered. */
export const selectConnectedAccounts = createSelector(selectAccountsState, ({ accounts }) =>
  accounts.ids.flatMap(id => accounts.entities[id] ?? []),
);

/**
 * Includes accounts whose socket has not opened yet, not just those that lost it.
 */
export const selectAccountsWithoutSocket = createSelector(selectConnectedAccounts, accounts =>
  accounts.filter(account => !account.isSocketOnline),
);

/**
 * Compares keys, not objects, because the current user's ids come from another part of the store.
 */
export const selectBackgroundAccounts = createSelector(
  selectConnectedAccounts,
  selectCurrentUserIds,
  (accounts, current) => accounts.filter(account => accountEntityId(account) !== accountEntityId(current)),
);
/**
 * Counts both learning markers, as the learners tab setting used above is that of the current
 * enterprise.
 */
export const selectHasBackgroundAccountUnread = createSelector(selectBackgroundAccounts, accounts =>
  accounts.some(account => Object.values(unreadFlags(account)).includes(true)),
);
