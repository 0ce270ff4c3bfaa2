/*
 * Tests the reducers, selectors and router state together through a real store: actions go in, and
 * selectors read the outcome. Each test starts with the same user signed in; the tests of accounts
 * also connect a second one with the same user id in another company. The order of the dispatched
 * actions matters in most cases, as it is what the expectations are about.
 */
import { TestBed } from '@angular/core/testing';
import { RouterTestingHarness } from '@angular/router/testing';
import { Component, Signal } from '@angular/core';
import { Action, Selector, Store } from '@ngrx/store';
import { setUpClient } from '@testing/client';
import {
  AccountActions,
  CurrentEnterpriseActions,
  CurrentUserActions,
  EmergencyAlertActions,
  GlobalSearchActions,
  selectBackgroundAccounts,
  selectCanOnlyPostEnterpriseNews,
  selectCurrentAccount,
  selectCurrentUser,
  selectFirstPendingAlert,
  selectGlobalSearchMessages,
  selectGlobalSearchState,
  selectHasBackgroundAccountUnread,
  selectHasCurrentAccountUnread,
  selectMobileHeaderData,
  selectRouteParams,
  selectRouterUrl,
} from '.';

/**
 * An empty page is enough, since the tests look at the router state and not at what is rendered.
 */
@Component({ template: '' })
class PageComponent {}

describe('the root store', () => {
  // Dispatches in the order given, so a whole course of events fits into one call.
  const dispatch = (...actions: Action[]) =>
    actions.forEach(action => TestBed.inject(Store).dispatch(action));
  // Reads the current value synchronously; call it again after a dispatch, as the result does not
  // update itself.
  const select = <Value>(selector: Selector<object, Value>): Value => {
    const value: Signal<Value> = TestBed.inject(Store).selectSignal(selector);
    return value();
  };

  const ann = { userId: 7, companyId: 'acme' };
  /** The same user id in another company. */
  const twin = { userId: 7, companyId: 'birch' };
  // The company decides the role: 'acme' connects as the current account, any other as a
  // background account.
  const connect = ({ userId, companyId }: typeof ann) => {
    const details = {
      account: { username: 'ann', companyId, token: '', ecdhSharedSecret: '' },
      user: { userId, screenName: 'Ann' },
    };
    return companyId === 'acme'
      ? AccountActions.connectCurrentAccountSuccess(details)
      : AccountActions.connectBackgroundAccountSuccess({ ...details, endpoint: 'https://birch.example' });
  };

  beforeEach(() => {
    setUpClient({
      routes: [
        {
          path: 'teams/:id',
          data: { mobileHeader: { title: 'teams' } },
          children: [
            { path: '', component: PageComponent },
            { path: 'members/:id', component: PageComponent, data: { mobileHeader: undefined } },
          ],
        },
      ],
      user: null,
    });
    // Replaces the user state as a whole, so each test begins as this user and without any
    // permission.
    dispatch(CurrentUserActions.setCurrentUserData({ userProfile: { ...ann, permissions: {} } }));
  });

  describe('accounts', () => {
    beforeEach(() => dispatch(connect(ann), connect(twin)));

    // The first opening is no reconnect; closing and opening once more makes it one.
    it('knows an opened socket as a reconnect once it has been closed', () => {
      const isReconnect = () => select(selectCurrentAccount)?.isSocketReconnect;
      dispatch(AccountActions.setUserSocketOnline(ann));
      expect(isReconnect()).toBe(false);
      dispatch(AccountActions.setUserSocketOffline(ann), AccountActions.setUserSocketOnline(ann));
      expect(isReconnect()).toBe(true);
    });

    it('keeps the markers of an account that connects again', () => {
      // The second connect must update the existing account instead of starting it afresh, or the
      // unread marker would be lost.
      dispatch(AccountActions.wsUnreadNews(ann), connect(ann));
      expect(select(selectCurrentAccount)?.hasNewsUnread).toBe(true);
    });

    // Both accounts have user id 7, so matching by the user id alone would mark the wrong one as
    // well.
    it('marks the account named, not its twin in another company', () => {
      dispatch(AccountActions.wsUnreadChat(twin));
      expect(select(selectHasCurrentAccountUnread)).toBe(false);
      expect(select(selectHasBackgroundAccountUnread)).toBe(true);
      expect(select(selectBackgroundAccounts).map(({ companyId }) => companyId)).toEqual(['birch']);
    });

    it('counts unread learning by the tab that the company uses', () => {
      dispatch(AccountActions.wsUnreadLearningContent(ann), AccountActions.wsUnreadLearningContent(twin));
      expect(select(selectHasCurrentAccountUnread)).toBe(true);
      // The learning content marker counts until the company switches to the learner tab. The
      // enterprise state describes the current company alone, so the background account keeps
      // counting its marker.
      dispatch(
        CurrentEnterpriseActions.setCurrentEnterpriseData({ enterprise: { learnerTabEnabled: true } }),
      );
      expect(select(selectHasCurrentAccountUnread)).toBe(false);
      expect(select(selectHasBackgroundAccountUnread)).toBe(true);
    });

    it('draws nothing anew for a marker that says nothing new', () => {
      dispatch(AccountActions.wsUnreadNews(ann));
      const before = select(selectCurrentAccount);
      // Neither a marker already set nor one for the unknown user 99 may change the account.
      dispatch(
        AccountActions.wsUnreadNews(ann),
        AccountActions.wsUnreadNews({ userId: 99, companyId: 'acme' }),
      );
      // `toBe` compares identity: an equal copy would fail here, because it would make everything
      // that depends on the account update.
      expect(select(selectCurrentAccount)).toBe(before);
    });
  });

  it('takes over an edited profile without its teams, and what was emptied in it', () => {
    // Language and reminder are set before the edit to show two things: each keeps the other in
    // `properties`, and the profile, which lacks `properties`, leaves both in place.
    dispatch(
      CurrentUserActions.changePreferredLanguage({ lang: 'fr' }),
      CurrentUserActions.updateEmailReminderNotification({ emailReminders: true }),
      CurrentUserActions.updateUserProfileDetails({
        userProfile: {
          userId: 7,
          screenName: 'Ann',
          dateOfBirth: '01-02-1990',
          gender: 'FEMALE',
          teamIds: [1],
        },
      }),
    );
    // The `teamIds: [1]` of the payload must not show up, whereas `companyId` and `permissions`
    // must still be there.
    expect(select(selectCurrentUser)).toEqual({
      ...ann,
      permissions: {},
      screenName: 'Ann',
      dateOfBirth: '01-02-1990',
      gender: 'FEMALE',
      properties: { preferredLanguage: 'fr', emailReminders: true },
    });

    // An emptied date arrives as '' and an emptied gender as null; both have to end as undefined
    // instead of leaving the earlier values.
    dispatch(
      CurrentUserActions.updateUserProfileDetails({
        userProfile: { userId: 7, screenName: 'Ann', dateOfBirth: '', gender: null },
      }),
    );
    expect(select(selectCurrentUser)).toMatchObject({ dateOfBirth: undefined, gender: undefined });
  });

  // Posting news limits the audience only when it is the sole right: a right for teams or for
  // managing news lifts the limit, and without any right there is nothing to limit.
  it.each([
    [{ allowedToPostNews: true }, true],
    [{ allowedToPostNews: true, allowedToPostNewsTeams: true }, false],
    [{ allowedToPostNews: true, allowedToManageNews: true }, false],
    [{}, false],
  ])('limits the audience of news with %o: %s', (permissions, isLimited) => {
    dispatch(CurrentUserActions.setCurrentUserData({ userProfile: { ...ann, permissions } }));
    expect(select(selectCanOnlyPostEnterpriseNews)).toBe(isLimited);
  });

  it('shows the alert that came first, also when it comes again', () => {
    const add = (id: number, message: string) =>
      EmergencyAlertActions.addPendingAlert({ alert: { id, message } });
    // The ids end up as 5, 2: the repeated 5 takes over the new text but not a new place. Once 5
    // is read, 2 is first.
    dispatch(add(5, 'Fire'), add(2, 'Flood'), add(5, 'Fire in hall 2'));
    expect(select(selectFirstPendingAlert)).toEqual({ id: 5, message: 'Fire in hall 2' });
    dispatch(EmergencyAlertActions.markPendingAlertAsRead({ id: 5 }));
    expect(select(selectFirstPendingAlert)?.id).toBe(2);
  });

  // The message is used twice, as a hit of the global search and as a chat result, so the reset
  // can be seen to clear one and spare the other.
  it('keeps the hits while the chat drops its part of a search', () => {
    const message = {
      messageType: 'CHAT' as const,
      messageId: 1,
      channelId: 3,
      message: 'Soup today?',
      timestamp: '2024-03-01T10:20:30Z',
      user: { userId: 8, screenName: 'Ben' },
    };
    dispatch(
      GlobalSearchActions.performGlobalSearchSuccess({
        searchResult: {
          allHighlightedTerms: [],
          channels: [{ channelId: 3, channelName: 'Lunch' }],
          items: [{ kind: 'MESSAGE', message }],
        },
      }),
      GlobalSearchActions.setChatResults({ messages: [message], chatActiveMessageId: 1, chatQuery: 'soup' }),
      GlobalSearchActions.resetFromChat(),
    );
    // The hit is still there and finds its channel through `channelId` 3.
    expect(select(selectGlobalSearchMessages)[0]?.channel?.channelName).toBe('Lunch');
    expect(select(selectGlobalSearchState)).toMatchObject({
      messages: [],
      chatQuery: '',
      chatActiveMessageId: undefined,
    });
    // Cancelling goes further than the chat's reset and empties the hits too.
    dispatch(GlobalSearchActions.cancelGlobalSearch());
    expect(select(selectGlobalSearchMessages)).toEqual([]);
  });

  it('knows the address, its parameters and the header of the innermost page', async () => {
    // Before the first navigation the parameters are an empty object, not undefined.
    expect(select(selectRouteParams)).toEqual({});
    const harness = await RouterTestingHarness.create('/teams/1');
    // The empty child route has no header of its own, so the title set on its parent applies.
    expect(select(selectMobileHeaderData)).toEqual({ title: 'teams' });
    await harness.navigateByUrl('/teams/1/members/2?sort=name');
    expect(select(selectRouterUrl)).toBe('/teams/1/members/2?sort=name');
    // Both route levels name their parameter `id`; the inner 2 wins over the outer 1.
    expect(select(selectRouteParams)).toEqual({ id: '2' });
    // The members route sets its header to undefined explicitly, which must hide the parent's
    // title rather than fall back to it.
    expect(select(selectMobileHeaderData)).toBeUndefined();
  });
});
