/*
 * Runs the reducer, effects and selectors of the feed against a fake server, and at the end the
 * pages that show them. Tests change `feed`, the server's list, between actions and then compare
 * the ids shown with those expected. As pages are cut from the list by position, each insertion,
 * deletion or pin shifts what the next page holds, and many of the cases are about not missing or
 * repeating a post because of that. The reader's own changes are dispatched as actions, while
 * those of others reach the client through the event bus, socket actions or a later answer.
 * Requests are held where the order of answers matters.
 */
import { TestBed } from '@angular/core/testing';
import { MessageDTO } from '@app/api/model/message-dto';
import { NewsDTO } from '@app/api/model/news-dto';
import { NewsWebclientDataDTO } from '@app/api/model/news-webclient-data-dto';
import { EventBusService } from '@app/core/events/event-bus.service';
import { TokenStore } from '@app/core/session/token-store';
import { AccountActions } from '@app/core/store';
import { nextTask } from '@app/core/util/next-task';
import { Actions, ofType, provideEffects } from '@ngrx/effects';
import { Action, Store, provideState } from '@ngrx/store';
import { FakeServer, HeldRequest } from '@testing/fake-server';
import { EmptyPage, setUpClient } from '@testing/client';
import { openPage } from '@testing/page';
import { EarlyFeed } from '../data/early-feed';
import { NO_FILTER, NewsFilter } from '../data/news-filter';
import { newsRoutes } from '../news.routes';
import { NewsActions, NewsEffects, newsfeedReducer, selectNewsState, selectNewsfeed } from './index';

/**
 * Both parts identify the account: a socket action with the same `userId` but another `companyId`
 * has to be ignored.
 */
const ME = { userId: 1, companyId: 'acme' };
/** The newer the higher its id is. */
const post = (messageId: number, fields: Partial<NewsDTO> = {}) =>
  ({
    messageId,
    timestamp: new Date(messageId * 60_000).toISOString(),
    likesCount: 0,
    target: { team: { teamId: 7 } },
    ...fields,
  }) as NewsDTO;
/** The posts of a page, the newest first. */
const posts = (newest: number, count = 20) =>
  Array.from({ length: count }, (_, place) => post(newest - place));

describe('the state of the feed', () => {
  let server: FakeServer;
  let store: Store;
  /** What the server has, the newest first. */
  let feed: NewsDTO[];

  const state = () => store.selectSignal(selectNewsState)();
  // Posts that others deleted still count here, as they keep their place in the feed and only get
  // a `deletedOn`.
  const shown = () =>
    store
      .selectSignal(selectNewsfeed)()
      .news.map(({ messageId }) => messageId);
  // Passes at once when nothing is loading, so it suits actions that set `isLoading` during the
  // dispatch. For the others, such as `returnToNewsfeed`, the tests wait for the outcome itself.
  const settled = () => vi.waitFor(() => expect(state().isLoading).toBe(false));
  const dispatch = async (action: Action) => {
    store.dispatch(action);
    await settled();
  };
  // Cuts from the list as it is at the time of the request. A URL without `page` gives
  // Number(null), which is 0 and so the first page. The base is only there because `URL` refuses a
  // relative address.
  const pageOf = (url: string) => {
    const page = Number(new URL(url, 'http://x').searchParams.get('page'));
    return feed.slice(page * 20, page * 20 + 20);
  };

  beforeEach(() => {
    // Two full pages and a last one of ten posts, with the ids 100 to 51.
    feed = posts(100, 50);
    // The first page of the unfiltered feed comes from `/list_web_client`, wrapped in an object
    // that can also carry alerts and surveys. Further pages and filtered ones come from
    // `/rest/news/list` as a bare array.
    server = new FakeServer()
      .on('/rest/news/list', ({ urlWithParams }) => pageOf(urlWithParams))
      .on('/list_web_client', ({ urlWithParams }) => ({ news: pageOf(urlWithParams) }));
    ({ store } = setUpClient({
      user: ME,
      enterprise: { enterpriseId: 11, newscomments: true },
      server,
      providers: [provideState('newsfeed', newsfeedReducer), provideEffects(NewsEffects)],
    }));
  });

  // Waits for each page before it asks for the next, so `load(2)` leaves the ids 100 to 61 on
  // display when nothing is pinned.
  const load = async (pages: number) => {
    await dispatch(NewsActions.loadNewsfeed());
    for (let page = 1; page < pages; page++) {
      await dispatch(NewsActions.nextNewsPage());
    }
  };

  // Takes the way of a deletion by somebody else, which marks the post. The action `newsDeleted`
  // stands for the reader's own and removes it.
  const tellOfDeletion = (messageId: number) => {
    const payload = { messageType: 'NEWS_DELETED', messageId, receivedForUser: ME } as MessageDTO;
    TestBed.inject(EventBusService).emit({ type: 'NEWS_DELETED', payload } as never);
  };

  it('shows each post once and misses none, whatever others post or delete meanwhile', async () => {
    const all = feed.map(({ messageId }) => messageId);
    await load(1);
    // Three posts on top push 83, 82 and 81 onto the second page, although they are shown already.
    // That page is 83 to 64, so only 17 of its 20 are new and 37 are shown in all.
    feed = [...posts(103, 3), ...feed];
    await dispatch(NewsActions.nextNewsPage());
    expect(shown()).toEqual(all.slice(0, 37));

    // One is deleted by the reader, others by somebody else.
    feed = feed.filter(({ messageId }) => ![100, 99, 98].includes(messageId));
    // With 100, 99 and 98 gone the server's list moves up again. Its third page would now start at
    // 60, so simply going on there would lose 63, 62 and 61.
    store.dispatch(NewsActions.newsDeleted({ messageId: 100 }));
    [99, 98].forEach(tellOfDeletion);
    while (state().hasMore) {
      await dispatch(NewsActions.nextNewsPage());
    }
    // Only the reader's own deletion leaves the list. 99 and 98 stay, and the three posts that
    // came in above are not shown.
    expect(shown()).toEqual(all.slice(1));
  });

  // The second and third case get no message about the deletion: a refresh has to find out from
  // the server's pages that a post is missing. In the third all posts are pinned, so pinned ones
  // go on beyond the first page.
  it.each<[string, (id: number) => void, boolean?]>([
    ['in front of the reader', tellOfDeletion],
    ['while the line was down', () => store.dispatch(NewsActions.refreshNews({}))],
    ['of many pinned ones then', () => store.dispatch(NewsActions.refreshNews({})), true],
  ])('misses no post after others have deleted some %s', async (_, tell, pinned = false) => {
    feed = posts(100, 70).map(one => ({ ...one, pinned }));
    const all = feed.map(({ messageId }) => messageId);
    await load(2);
    // In the middle, and the last one that is shown.
    for (const id of [95, 60, 90]) {
      feed = feed.filter(({ messageId }) => messageId !== id);
      tell(id);
      // The mark must be there before the next page is asked for, as the place to go on from
      // depends on how many posts are gone.
      await vi.waitFor(() => expect(state().news.entities[id]?.deletedOn).toBeDefined());
      await dispatch(NewsActions.nextNewsPage());
    }
    while (state().hasMore) {
      await dispatch(NewsActions.nextNewsPage());
    }
    expect(shown()).toEqual(all);
  });

  // The 25 pinned posts have lower ids than the others and reach five places into the second page,
  // so neither the id nor the page tells where they end. The later post 101 belongs at index 25,
  // right below them.
  it('shows more than a page of pinned posts above the others, also when it is returned to', async () => {
    feed = [...posts(25, 25).map(one => ({ ...one, pinned: true })), ...posts(100, 50)];
    await load(4);
    expect(shown()).toEqual(feed.map(({ messageId }) => messageId));
    feed = feed.toSpliced(25, 0, post(101));
    store.dispatch(NewsActions.returnToNewsfeed());
    await vi.waitFor(() => expect(shown()).toEqual(feed.map(({ messageId }) => messageId)));
  });

  it('shows new posts above the others when more than a page of them comes in while it is read', async () => {
    const pinned = post(10, { pinned: true });
    feed = [pinned, ...feed];
    await load(1);
    feed = [pinned, ...posts(200, 50), ...posts(100, 50)];
    while (state().hasMore) {
      await dispatch(NewsActions.nextNewsPage());
    }
    // The first page showed 10 and 100 to 82. By the time of the second, the 50 new posts fill the
    // places from 1 on, so it starts at 181. The posts 200 to 182 lie on the first page, which
    // isn't asked for again, and stay out.
    const expected = [pinned, ...posts(181, 31), ...posts(100, 50)];
    expect(shown()).toEqual(expected.map(({ messageId }) => messageId));
  });

  // The extra task lets the client take in the answer before time passes or an event is sent.
  const answer = (early: HeldRequest) => {
    early.answer({ news: feed.slice(0, 20) });
    return nextTask();
  };
  // Without fake timers this moves only the date, so `waitFor` and real timeouts go on working.
  const passTime = () => vi.setSystemTime(Date.now() + 10_000);
  const announce = () =>
    TestBed.inject(EventBusService).emit({ type: 'NEWS_ATTACHMENTS', payload: {} as never });

  // The number is how many requests for the first page were made once the feed has loaded: 1 if
  // the early answer was used, 2 if it had to be asked for again. Age counts from the answer, not
  // from the question, which is why ten seconds before it do no harm and ten seconds after it do.
  it.each<[string, string, (early: HeldRequest) => unknown, number]>([
    ['is shown', 'own', answer, 1],
    [
      'is shown however long it took',
      'own',
      early => {
        passTime();
        return answer(early);
      },
      1,
    ],
    ['is not shown to another account', 'another', answer, 2],
    ['is asked for again after a failure', 'own', early => early.fail(500), 2],
    ['is asked for again when it is old', 'own', early => answer(early).then(passTime), 2],
    ['is asked for again after a new post', 'own', early => answer(early).then(announce), 2],
  ])('an answer from before its reader was known %s', async (_, access_token, happen, requests) => {
    onTestFinished(() => void vi.useRealTimers());
    // Only the request made while the hold is in place waits for the test. After `heal`, later
    // ones are answered from `feed` as usual.
    const early = server.hold('/list_web_client');
    TestBed.inject(EarlyFeed).ask('http://acme.localhost', 'own');
    server.heal('/list_web_client');
    await happen(early[0]!);
    // The early request was made with the token `own`. Its answer may be used only if the session
    // turns out to have the same one.
    TestBed.inject(TokenStore).setTokens({ access_token, refresh_token: '' });
    await load(1);
    expect(shown()).toHaveLength(20);
    expect(server.asked('/list_web_client')).toHaveLength(requests);
    // An early answer serves one load at most: the second has to ask the server in each case.
    await load(1);
    expect(server.asked('/list_web_client')).toHaveLength(requests + 1);
  });

  it('knows from the length of a page whether there may be another', async () => {
    // A full page of 20 counts as a sign of more even when the list ends right there, because the
    // length is all the client can go by. The next page is then empty and settles it.
    for (const [count, hasMore] of [
      [0, false],
      [19, false],
      [20, true],
    ] as const) {
      feed = posts(50, count);
      await dispatch(NewsActions.loadNewsfeed());
      expect(state()).toMatchObject({ hasMore, page: 1 });
    }
  });

  it('asks for the same page again after a failure', async () => {
    await load(2);
    server.fail('/rest/news/list', 500);
    await dispatch(NewsActions.nextNewsPage());
    expect(state()).toMatchObject({ hasFailed: true, hasMore: true });
    server.heal('/rest/news/list');
    await dispatch(NewsActions.nextNewsPage());
    // One request failed and one succeeded. The failure must not move `page` on, or the ten posts
    // of the last page would be skipped.
    expect(server.asked('page=2')).toHaveLength(2);
    expect(shown()).toHaveLength(50);
    expect(state().hasFailed).toBe(false);
  });

  it('goes on below the earlier posts when a new first page fails, until one arrives', async () => {
    await load(1);
    server.fail('/list_web_client', 500);
    await dispatch(NewsActions.loadNewsfeed());
    // The earlier posts are still usable, so the failure only marks them as outdated. `hasFailed`
    // is for when there is nothing to show instead, as after a filter.
    expect(state()).toMatchObject({ isOutdated: true, hasFailed: false });
    await dispatch(NewsActions.nextNewsPage());
    expect(shown()).toHaveLength(40);
    expect(state().isOutdated).toBe(true);
    server.heal('/list_web_client');
    store.dispatch(NewsActions.returnToNewsfeed());
    // A further page doesn't clear the mark, only a first page that arrives does.
    await vi.waitFor(() => expect(state().isOutdated).toBe(false));
  });

  it('doesn’t show the posts of a filter as the feed when that fails', async () => {
    store.dispatch(NewsActions.updateNewsfeedWithFilter({ isFilterEnabled: true }));
    await dispatch(NewsActions.loadNewsfeedWithFilter({ newsFilterData: { ...NO_FILTER, tag: 'Tea' } }));
    server.fail('/list_web_client', 500);
    await dispatch(NewsActions.loadNewsfeed());
    expect(shown()).toEqual([]);
    expect(state()).toMatchObject({ isOutdated: false, hasFailed: true });
  });

  it.each<[Partial<NewsFilter>, string]>([
    [{}, 'tag=&followingStatus=OFF'],
    [
      { target: 'TEAMS', teams: [{ teamId: 4 }, { teamId: 5 }] as NewsFilter['teams'] },
      'teamIds=4&teamIds=5&tag=&followingStatus=OFF',
    ],
    [{ target: 'ENTERPRISE', tag: 'R&D' }, 'tag=R%26D&enterpriseId=11&followingStatus=OFF'],
    [
      { attachmentTypes: ['PDF'], author: { userId: 9 } as never, following: 'FOLLOWING_ONLY' },
      'attachmentTypes=PDF&tag=&authorId=9&followingStatus=FOLLOWING_ONLY',
    ],
  ])('asks for what the filter %j lets through', async (filter, query) => {
    store.dispatch(NewsActions.updateNewsfeedWithFilter({ isFilterEnabled: true }));
    await dispatch(NewsActions.loadNewsfeedWithFilter({ newsFilterData: { ...NO_FILTER, ...filter } }));
    // The pattern runs from the question mark to the end, so an additional parameter or another
    // order fails too. A filtered feed starts at page 0 of this list and not at
    // `/list_web_client`.
    expect(server.asked('/rest/news/list?')).toEqual([
      expect.stringMatching(new RegExp(`\\?${query.replace(/[?+]/g, '\\$&')}&page=0&pageSize=20$`)),
    ]);
  });

  it('drops the answer for a filter that has changed', async () => {
    let answerFirst: (news: NewsDTO[]) => void = () => undefined;
    server.on('tag=slow', () => new Promise(resolve => (answerFirst = resolve)));
    server.on('tag=quick', () => [post(2)]);
    for (const tag of ['slow', 'quick']) {
      store.dispatch(NewsActions.updateNewsfeedWithFilter({ isFilterEnabled: true }));
      store.dispatch(NewsActions.loadNewsfeedWithFilter({ newsFilterData: { ...NO_FILTER, tag } }));
      // The request must be out before the filter changes. Otherwise the slow one might never be
      // sent, and there would be no late answer to drop.
      await vi.waitFor(() => expect(server.asked(`tag=${tag}`)).toHaveLength(1));
    }
    answerFirst([post(1)]);
    await settled();
    expect(shown()).toEqual([2]);
  });

  it('joins a feed that is still there with what is new, or starts over when too much is', async () => {
    await load(2);
    feed = [post(101), ...feed.filter(({ messageId }) => messageId !== 95)];
    store.dispatch(NewsActions.returnToNewsfeed());
    await vi.waitFor(() => expect(shown()[0]).toBe(101));
    // The 40 loaded posts gain 101 and lose 95, which is taken out on a return, unlike a deletion
    // noticed while the feed is being read.
    expect(shown()).toEqual([101, 100, 99, 98, 97, 96, ...posts(94, 34).map(({ messageId }) => messageId)]);

    feed = [...posts(400, 200), ...feed];
    store.dispatch(NewsActions.returnToNewsfeed());
    await vi.waitFor(() => expect(shown()[0]).toBe(400));
    // The 200 new posts fill ten pages, more than a return fetches to find the old ones. The feed
    // then starts over with the eight pages it got, 8 * 20 = 160 posts from 400 down to 241, and
    // goes on from page 8.
    expect(shown()).toEqual(posts(400, 160).map(({ messageId }) => messageId));
    expect(state()).toMatchObject({ page: 8, hasMore: true });
  });

  it('drops a further page that comes after what is new', async () => {
    await load(2);
    feed = [post(101), ...feed];
    // Holds the further page while the return gets its first page from the other address, so the
    // two finish in the wrong order.
    const late = server.hold('/rest/news/list?');
    store.dispatch(NewsActions.returnToNewsfeed());
    store.dispatch(NewsActions.nextNewsPage());
    await vi.waitFor(() => expect(shown()[0]).toBe(101));
    late[0]!.answer(posts(60, 10));
    // 40 posts and the new one. Had the late page been added, its ten posts would make 51 and
    // `page` would be 3.
    expect(shown()).toHaveLength(41);
    expect(state()).toMatchObject({ page: 2, isLoading: false });
  });

  it.each([
    ['a page of new posts stands below the pinned one', () => posts(200, 30)],
    ['others deleted posts while the line was down', () => []],
  ])('shows all in their order when it is returned to after %s', async (_, news) => {
    const pinned = post(10, { pinned: true });
    feed = [pinned, ...feed];
    await load(2);
    feed = [pinned, ...news(), ...posts(97, 47)];
    store.dispatch(NewsActions.returnToNewsfeed());
    // The pinned post is first before and after, so only the second place shows that the return is
    // done.
    await vi.waitFor(() => expect(shown()[1]).toBe(feed[1]?.messageId));
    // The reader may have been at the last of them.
    expect(shown()).toContain(62);
    while (state().hasMore) {
      await dispatch(NewsActions.nextNewsPage());
    }
    expect(shown()).toEqual(feed.map(({ messageId }) => messageId));
  });

  // In each case post 200 is new, but the first page doesn't line up with the one shown: only the
  // pinned post is known, the former first one has moved, or one is missing. None of this may hide
  // the new post or be taken for one.
  it.each<[string, () => void]>([
    ['below the pinned one all is new', () => (feed = [feed[0]!, ...posts(200, 30)])],
    [
      'a post was unpinned',
      () => {
        store.dispatch(NewsActions.updateNewsPinStatus({ messageId: 10, pinned: false }));
        feed = [post(200), ...feed.slice(1)];
      },
    ],
    [
      'a post was deleted',
      () => {
        store.dispatch(NewsActions.newsDeleted({ messageId: 100 }));
        feed = [feed[0]!, post(200), ...feed.slice(2)];
      },
    ],
  ])('tells of new posts after a break when %s', async (_, happen) => {
    feed = [post(10, { pinned: true }), ...feed];
    await load(1);
    const found = vi.fn();
    TestBed.inject(Actions).pipe(ofType(NewsActions.newPostsFound)).subscribe(found);
    happen();
    store.dispatch(NewsActions.refreshNews({}));
    await vi.waitFor(() => expect(found).toHaveBeenCalledOnce());
  });

  it.each([
    ['pinned', (pin: () => void) => pin()],
    ['unpinned', (_: () => void, unpin: () => void) => unpin()],
  ])('shows all posts after one was %s', async (_, change) => {
    // The ids of all 50 posts from high to low, which the sorted list at the end must match: a
    // post that moves may be neither lost nor shown twice.
    const all = feed.map(({ messageId }) => messageId);
    const pinned = post(65, { pinned: true });
    const pin = () => (feed = [pinned, ...posts(100, 50).filter(({ messageId }) => messageId !== 65)]);
    const unpin = () => (feed = posts(100, 50));
    // `change` runs its first argument in one case and its second in the other. Swapped here, they
    // set up the opposite state, so that the call after loading makes the change the case is named
    // for.
    change(unpin, pin);
    await load(2);
    change(pin, unpin);
    store.dispatch(NewsActions.updateNewsPinStatus({ messageId: 65, pinned: feed[0] === pinned }));
    store.dispatch(NewsActions.returnToNewsfeed());
    await vi.waitFor(() => expect(shown()).toEqual(feed.map(({ messageId }) => messageId)));
    expect(shown().toSorted((a, b) => b - a)).toEqual(all);
  });

  it('misses no post below when one is unpinned while it is shown', async () => {
    feed = [post(10, { pinned: true }), ...posts(100, 50)];
    await load(1);
    // Unpinned, 10 drops to the end and the others move up by one. The second page would start at
    // 80, though 81 was never shown. When 10 comes again on the last page, it must not be
    // repeated.
    feed = [...posts(100, 50), post(10)];
    store.dispatch(NewsActions.updateNewsPinStatus({ messageId: 10, pinned: false }));
    while (state().hasMore) {
      await dispatch(NewsActions.nextNewsPage());
    }
    expect(shown()).toEqual([10, ...posts(100, 50).map(({ messageId }) => messageId)]);
  });

  it('catches up on likes and confirmations after a break, and only tells of new posts', async () => {
    await load(2);
    const found = vi.fn();
    TestBed.inject(Actions).pipe(ofType(NewsActions.newPostsFound)).subscribe(found);
    const refresh = async (likesCount: number) => {
      feed = feed.map(({ messageId }) => post(messageId, { likesCount, markedAsRead: true, title: 'New' }));
      store.dispatch(NewsActions.refreshNews({}));
      // Post 62 lies on the second page, so this waits until the refresh has gone through all that
      // is loaded and not only the first page.
      await vi.waitFor(() => expect(state().news.entities[62]?.likesCount).toBe(likesCount));
    };
    await refresh(3);
    expect(state().news.entities[100]).toMatchObject({ likesCount: 3, markedAsRead: true });
    // A refresh takes over counts and the reader's confirmation but leaves the text as it was.
    expect(state().news.entities[100]?.title).not.toBe('New');
    expect(found).not.toHaveBeenCalled();

    feed = [post(101), ...feed];
    await refresh(4);
    expect(found).toHaveBeenCalledOnce();
    // The new post is only announced. It isn't put into the list while the feed is being read.
    expect(shown()).toEqual(posts(100, 40).map(({ messageId }) => messageId));

    server.on('/messages/100/details', () => post(100, { likesCount: 5 }));
    // With an id, only that post is fetched, from its own details.
    store.dispatch(NewsActions.refreshNews({ messageId: 100 }));
    await vi.waitFor(() => expect(state().news.entities[100]?.likesCount).toBe(5));
  });

  it('catches up on all pages when the reader was elsewhere during the break', async () => {
    await load(2);
    // No `refreshNews` follows the break here, so the return itself has to catch up. It can't stop
    // at the first known post, as nothing is new and the likes on the second page have changed
    // too.
    store.dispatch(AccountActions.setUserSocketOffline(ME));
    store.dispatch(AccountActions.setUserSocketOnline(ME));
    feed = feed.map(({ messageId }) => post(messageId, { likesCount: 3 }));
    store.dispatch(NewsActions.returnToNewsfeed());
    await vi.waitFor(() => expect(state().news.entities[62]?.likesCount).toBe(3));
  });

  it('knows the one post that is pinned for the whole company', async () => {
    const enterprise = { enterpriseId: 11, name: 'Acme' };
    // Only 2 meets both conditions: 3 is pinned but for a team, and 1 is for the company but not
    // pinned.
    feed = [
      post(3, { pinned: true }),
      post(2, { pinned: true, target: { enterprise } }),
      post(1, { target: { enterprise } }),
    ];
    await load(1);
    expect(state().pinnedEnterpriseNewsId).toBe(2);
    store.dispatch(NewsActions.newsDeleted({ messageId: 2 }));
    expect(state().pinnedEnterpriseNewsId).toBeUndefined();
  });

  it('follows the socket of the current account only', async () => {
    await load(1);
    const likes = { messageId: 100, likesCount: 5, userLikeTimestamp: new Date() };
    store.dispatch(NewsActions.wsLikeOrUnlikeNews({ ...likes, ...ME, companyId: 'other' }));
    expect(state().news.entities[100]?.likesCount).toBe(0);
    store.dispatch(NewsActions.wsLikeOrUnlikeNews({ ...likes, ...ME }));
    expect(state().news.entities[100]?.likesCount).toBe(5);

    const read = { ...ME, messageId: 100, readCount: 2, unreadCount: 3 };
    // Somebody else's reading changes the counts alone. `markedAsRead` is about the reader, so it
    // needs their own id as the sender.
    store.dispatch(NewsActions.wsReadNews({ ...read, senderId: 9 }));
    expect(state().news.entities[100]).toMatchObject({ readCount: 2, unreadCount: 3 });
    expect(state().news.entities[100]?.markedAsRead).toBeFalsy();
    store.dispatch(NewsActions.wsReadNews({ ...read, senderId: ME.userId }));
    expect(state().news.entities[100]?.markedAsRead).toBe(true);
  });

  it('shows the alerts also when a filter was chosen before the first page arrived', async () => {
    let answerFirst: (answer: unknown) => void = () => undefined;
    server.on('/list_web_client', () => new Promise(resolve => (answerFirst = resolve)));
    store.dispatch(NewsActions.loadNewsfeed());
    await vi.waitFor(() => expect(server.asked('/list_web_client')).toHaveLength(1));
    feed = [post(7)];
    store.dispatch(NewsActions.updateNewsfeedWithFilter({ isFilterEnabled: true }));
    await dispatch(NewsActions.loadNewsfeedWithFilter({ newsFilterData: { ...NO_FILTER, tag: 'Tea' } }));
    // The late answer is used in part: its alerts don't depend on the filter and are kept, while
    // its 20 posts and what they say about `hasMore` are dropped.
    answerFirst({ news: posts(100), emergencyAlerts: [{ id: 1 }] });
    await vi.waitFor(() => expect(state().emergencyAlerts.ids).toEqual([1]));
    expect(shown()).toEqual([7]);
    expect(state()).toMatchObject({ isFilterEnabled: true, hasMore: false });
  });

  it('takes alerts and surveys from the first page only', async () => {
    const first: Partial<NewsWebclientDataDTO> = {
      news: posts(100),
      pendingSurveys: [{ id: 1 }] as never,
      scheduledNewsCount: 2,
    };
    server.on('/list_web_client', () => first);
    await load(2);
    // The second page is a bare array without these fields, and it must not reset them. A field
    // missing from the first page, like the alerts here, gives an empty list.
    expect(store.selectSignal(selectNewsfeed)()).toMatchObject({
      pendingSurveys: [{ id: 1 }],
      emergencyAlerts: [],
      scheduledNewsCount: 2,
    });
  });
});

describe('the page of a post', () => {
  // The guard of `/slow` waits for `arrival`, which lets a test keep a navigation under way and
  // then let it through or stop it.
  const open = (server: FakeServer, arrival?: Promise<boolean>) =>
    openPage('/home/5', {
      server,
      routes: [
        { path: 'home', children: newsRoutes },
        { path: 'messages', component: EmptyPage },
        { path: 'slow', canActivate: [() => arrival], component: EmptyPage },
      ],
    });

  it.each(['5', 'nonsense'])('gives way when post "%s" is gone', async id => {
    // The server still answers with the post. Its `deletedOn` alone makes it count as gone.
    const server = new FakeServer().on('/5/details', () => post(5, { deletedOn: '2026-01-05T08:00:00' }));
    const { router } = await open(server);
    await router.navigateByUrl(`/home/${id}`);
    await vi.waitFor(() => expect(router.url).toBe('/error/unavailable'));
  });

  it('brings earlier comments at each press, although others comment before and after they are opened', async () => {
    let newest = 7;
    const comment = (messageId: number) => ({
      messageId,
      parentId: 5,
      message: `Text ${messageId}`,
      timestamp: new Date(messageId * 60_000).toISOString(),
      user: { userId: 2, screenName: 'Bea' },
      likesCount: 0,
    });
    // The count is 3 at the first request for the details and 7 at the next, as if four comments
    // came in between.
    const counts = [3, 7];
    const server = new FakeServer()
      .on('/5/details', () =>
        post(5, { commentsCount: counts.shift(), user: { userId: 2 } as never, attachedMedia: [] }),
      )
      .on('/5/comments', ({ urlWithParams }) => {
        // Pages count back from the newest comment, so new ones shift them: page 1 holds 2 and 1
        // while the newest is 7, but 7 to 3 once it is 12.
        const latest = newest - 5 * Number(/page=(\d+)/.exec(urlWithParams)?.[1]);
        return [0, 1, 2, 3, 4]
          .map(place => latest - place)
          .filter(id => id > 0)
          .map(comment);
      });
    const page = await open(server);
    await vi.waitFor(() => expect(page.texts('.previous .details')).toEqual(['5/7']));
    newest = 12;
    // After the shift, page 1 brings nothing that isn't shown. One press therefore has to go on to
    // page 2 for the comments 2 and 1, and the newer ones, 8 to 12, must not slip in.
    await page.press('load_previous');
    const expected = [1, 2, 3, 4, 5, 6, 7].map(id => `Text ${id}`);
    expect(page.texts('trelva-news-comment p.text')).toEqual(expected);
  });

  it.each([
    ['stays away from whoever has left', '/messages', true, '/messages'],
    ['stays away from whoever is on the way to another', '/slow', true, '/slow'],
    ['gives way when that way leads nowhere', '/slow', false, '/error/unavailable'],
  ])('%s before the post fails to load', async (_, target, isOpen, expected) => {
    const server = new FakeServer();
    const details = server.hold('/5/details');
    let arrive: (isOpen: boolean) => void = () => undefined;
    const { router, settle } = await open(server, new Promise(resolve => (arrive = resolve)));
    await vi.waitFor(() => expect(details).toHaveLength(1));
    const way = router.navigateByUrl(target);
    // The way to `/slow` can't be awaited yet, as its guard is only released further down and the
    // test would hang.
    if (target !== '/slow') {
      await way;
    }
    details[0]!.fail();
    // Gives the failure time to be handled while the navigation is still open. Only then does the
    // guard decide: if it refuses, the reader is still at the post and has to be led away.
    await nextTask();
    arrive(isOpen);
    await way;
    await settle();
    await vi.waitFor(() => expect(router.url).toBe(expected));
  });
});

it('the feed keeps what is read in its place when many come above it and a post near it is gone', async () => {
  const card = ({ messageId }: NewsDTO) =>
    post(messageId, { title: `${messageId}`, user: { userId: 2 } as never, attachedMedia: [], tags: [] });
  const answer = (news: NewsDTO[]) => ({ news: news.map(card) });
  const page = await openPage('/home', {
    routes: [{ path: 'home', children: newsRoutes }],
    server: new FakeServer().on('/list_web_client', () => answer(posts(100, 40))),
  });
  await vi.waitFor(() => expect(page.texts('h2')).toContain('100'));
  // Each post counts 400 pixels until it is measured: the reader has come to the one with the id 80.
  vi.spyOn(page.host.querySelector('trelva-windowed-list')!, 'getBoundingClientRect').mockReturnValue(
    new DOMRect(0, -8000),
  );
  // 8000 pixels above the top are 20 posts of 400 each, and 100 - 20 = 80. The scroll event makes
  // the list measure again.
  window.dispatchEvent(new Event('scroll'));
  await vi.waitFor(() => expect(page.texts('h2').map(Number)).toContain(77));
  // The topmost post in the page is left out of the next list, so the place can't be held by that
  // one alone.
  const first = Number(page.texts('h2')[0]);
  const left = posts(130, 70).filter(({ messageId }) => messageId !== first);
  // The new list runs from 130 to 61, with 30 posts above the old top. Without a correction, the
  // same 8000 pixels would now lead to about 110, and 80 would be out of the window.
  TestBed.inject(Store).dispatch(NewsActions.loadNewsfeedSuccess({ ...answer(left), isReturn: false }));
  await page.settle();
  expect(page.texts('h2')).toContain('80');
});
