/*
 * Keeps the connected accounts as entities under a key made of company and user. Connecting adds
 * an account with its socket offline and all markers cleared; later actions find it by the same
 * key and change single fields. These changes go through one function that returns the old state
 * object when nothing differs, so selectors built on it need not compute again.
 */
import { EntityState, createEntityAdapter } from '@ngrx/entity';
import { createReducer, on } from '@ngrx/store';
import * as AccountActions from './account.actions';

/** One signed-in account with the state of its socket and the unread markers of its areas. */
export interface ConnectedAccount {
  userId: number;
  companyId: string;
  /**
   * Taken from the user's profile, or from the sign-in data where the profile has none.
   */
  username: string;
  screenName: string;
  enterpriseName: string;
  enterpriseLogoUrl?: string;
  /** Empty for the current account. */
  token: string;
  ecdhSharedSecret: string;
  /**
   * False from the moment of connecting until the socket reports that it is open.
   */
  isSocketOnline: boolean;
  /**
   * Set when the socket goes offline and not cleared when it returns, so that the next online
   * action can tell a reconnect from a first connection.
   */
  hasGoneOffline: boolean;
  /** The socket is open again after it had been closed. */
  isSocketReconnect: boolean;
  hasNewsUnread: boolean;
  hasChatsUnread: boolean;
  hasLearningContentUnread: boolean;
  hasCoachingContentUnread: boolean;
  hasStreamPostUnread: boolean;
  hasLearnersTabUnread: boolean;
}

export interface AccountsState {
  accounts: EntityState<ConnectedAccount>;
}

/**
 * Company "acme" and user 7 give "acme-7". The company is part of the key because the same user
 * number may occur in two companies. The selectors build their keys with this function too, so a
 * change of format must stay in this one place.
 */
export const accountEntityId = ({ userId, companyId }: Partial<AccountActions.AccountIds>) =>
  `${companyId}-${userId}`;

const adapter = createEntityAdapter<ConnectedAccount>({ selectId: accountEntityId });

export const initialState: AccountsState = { accounts: adapter.getInitialState() };

/** Leaves the state as it is when nothing changes, so that a burst of markers draws nothing anew. */
function change(
  state: AccountsState,
  ids: AccountActions.AccountIds,
  changesOf: (account: ConnectedAccount) => Partial<ConnectedAccount>,
): AccountsState {
  // An unknown account yields no changes and so the old state: a late socket message can't bring
  // back an account that was removed.
  const id = accountEntityId(ids);
  const account = state.accounts.entities[id];
  const changes = account && changesOf(account);
  // Values are compared with !==, which suits flags and texts; an object built anew would always
  // count as a change. For an account with hasNewsUnread true, another { hasNewsUnread: true }
  // returns the same state.
  const isChanged =
    changes &&
    (Object.keys(changes) as (keyof ConnectedAccount)[]).some(key => account[key] !== changes[key]);
  return isChanged ? { accounts: adapter.updateOne({ id, changes }, state.accounts) } : state;
}

/**
 * For changes that don't depend on the account's present values; going online does depend on them
 * and calls change directly.
 */
const marks =
  (changes: Partial<ConnectedAccount>) =>
  (state: AccountsState, ids: AccountActions.AccountIds): AccountsState =>
    change(state, ids, () => changes);

/**
 * addOne ignores a key that already exists, so connecting an account twice keeps the first entry
 * with its token and markers. The socket flags build on each other: the first online action sets
 * isSocketReconnect to false, going offline sets hasGoneOffline, and the next online action then
 * sets isSocketReconnect to true.
 */
export const accountsReducer = createReducer(
  initialState,
  on(
    AccountActions.connectCurrentAccountSuccess,
    AccountActions.connectBackgroundAccountSuccess,
    (state, { account, user, enterpriseName, enterpriseLogoUrl }): AccountsState => ({
      accounts: adapter.addOne(
        {
          userId: user.userId ?? 0,
          companyId: account.companyId,
          username: user.username ?? account.username,
          screenName: user.screenName ?? '',
          enterpriseName: enterpriseName ?? '',
          enterpriseLogoUrl,
          token: account.token,
          ecdhSharedSecret: account.ecdhSharedSecret,
          isSocketOnline: false,
          hasGoneOffline: false,
          isSocketReconnect: false,
          hasNewsUnread: false,
          hasChatsUnread: false,
          hasLearningContentUnread: false,
          hasCoachingContentUnread: false,
          hasStreamPostUnread: false,
          hasLearnersTabUnread: false,
        },
        state.accounts,
      ),
    }),
  ),
  on(AccountActions.removeAccount, (state, ids): AccountsState => ({
    accounts: adapter.removeOne(accountEntityId(ids), state.accounts),
  })),
  on(AccountActions.setUserSocketOnline, (state, ids) =>
    change(state, ids, ({ hasGoneOffline }) => ({ isSocketOnline: true, isSocketReconnect: hasGoneOffline })),
  ),
  on(AccountActions.setUserSocketOffline, marks({ isSocketOnline: false, hasGoneOffline: true })),
  on(AccountActions.wsUnreadNews, marks({ hasNewsUnread: true })),
  on(AccountActions.wsNewsRead, marks({ hasNewsUnread: false })),
  on(AccountActions.wsUnreadChat, marks({ hasChatsUnread: true })),
  on(AccountActions.wsChatRead, marks({ hasChatsUnread: false })),
  on(AccountActions.wsUnreadLearningContent, marks({ hasLearningContentUnread: true })),
  on(AccountActions.wsLearningContentRead, marks({ hasLearningContentUnread: false })),
  on(AccountActions.wsUnreadLearnersTab, marks({ hasLearnersTabUnread: true })),
  on(AccountActions.wsLearnersTabRead, marks({ hasLearnersTabUnread: false })),
  on(AccountActions.wsUnreadCoachingContent, marks({ hasCoachingContentUnread: true })),
  on(AccountActions.wsCoachingContentRead, marks({ hasCoachingContentUnread: false })),
  on(AccountActions.wsUnreadStreamPost, marks({ hasStreamPostUnread: true })),
  on(AccountActions.wsStreamPostRead, marks({ hasStreamPostUnread: false })),
);
