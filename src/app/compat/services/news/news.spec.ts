/*
 * Runs the older layer's news feed and its tag filter against a fake server. Each test registers
 * or holds answers first, then calls the feed and reads what it shows from feed.news. Feed and
 * tags come from the same injector, so a tag chosen on one changes the address that the other asks
 * for. The order of calls matters in most tests, since an answer has to be registered before the
 * request that needs it.
 */
import { TestBed } from '@angular/core/testing';
import { EventBusService } from '@app/core/events/event-bus.service';
import { setUpClient } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { ChosenTarget, NewsService } from './news.service';
import { TagsService } from './tags.service';

const ACME = { enterprise: { enterpriseId: 5, name: 'Acme' } };
const BAKERY = { teamId: 2, name: 'Bakery' };
/**
 * The extra fields are spread last, so a test can replace the company target with one of its own.
 */
const post = (messageId: number, more: object = {}) => ({ messageId, target: ACME, ...more });

describe('The news of the older layer', () => {
  let server: FakeServer;
  let feed: NewsService;
  let tags: TagsService;

  // A function and not a value, so that each expectation reads the list as it stands at that
  // moment.
  const ids = () => feed.news.map(({ messageId }) => messageId);
  // Registers the posts as the server's answer and only then refills the feed. The promise has to
  // be awaited before the list is read.
  const load = (...posts: object[]) => {
    server.on('/news/list?', () => posts);
    return feed.refillNews();
  };

  beforeEach(() => {
    // The limit of two pinned posts set here is what the pinning test counts against, and
    // enterprise 5 is the fallback address for a post without a target.
    ({ server } = setUpClient({ enterprise: { enterpriseId: 5, maxPinnedNews: 2 } }));
    feed = TestBed.inject(NewsService);
    tags = TestBed.inject(TagsService);
  });

  it('begin with the pinned posts of the chosen tag, and load one first page at a time', async () => {
    // Holding the answer keeps the first load pending, which is the only state in which the second
    // initNews can be refused.
    const held = server.hold('/news/list_web_client?tag=bread');
    tags.setFilterTag('bread');
    const loading = feed.initNews();
    await expect(feed.initNews()).rejects.toThrow('loading already in progress');
    held[0]!.answer({
      news: [post(1), post(2, { pinnedStatus: 'PINNED' }), post(3), post(1)],
      privateProfile: { mostUsedTags: ['bread'] },
      scheduledNewsCount: 4,
    });
    await loading;
    // The pinned post 2 moves to the front and the second copy of post 1 is dropped, so 1, 2, 3, 1
    // becomes 2, 1, 3.
    expect([ids(), feed.popularTags, feed.scheduledNewsCount]).toEqual([[2, 1, 3], ['bread'], 4]);
  });

  it('can be loaded again after a failure', async () => {
    // No answer is registered yet, so the fake server replies with 404. The load that follows
    // shows that a failure doesn't leave the feed marked as loading.
    await expect(feed.refillNews()).rejects.toMatchObject({ status: 404 });
    await load(post(1));
    expect(ids()).toEqual([1]);
  });

  it('go on until a page is not full, and again after a new beginning', async () => {
    // Page 0 is full with the ids 0 to 19. Page 1 has two posts, of which 19 is already there, so
    // 21 remain.
    server
      .on('page=0', () => Array.from({ length: 20 }, (_, id) => post(id)))
      .on('page=1', () => [post(19), post(20)]);
    await feed.getNextNews();
    await feed.getNextNews();
    // The third call sends nothing, because a page of 2 posts out of 20 was the last one. Hence
    // only two requests are counted.
    await feed.getNextNews();
    expect([ids().length, server.requests.length, feed.hasMoreNews()]).toEqual([21, 2, false]);

    // Asking for page 0 replaces the 21 posts and makes more pages possible again. With the target
    // TEAMS only the team ids are sent, and the enterpriseId is left out.
    await feed.getFilteredNews({ target: 'TEAMS', teamIds: [2], enterpriseId: 5 }, 0);
    expect(server.requests.at(-1)?.url).toBe('/rest/news/list?teamIds=2&page=0&pageSize=20');
    expect([ids().length, feed.hasMoreNews()]).toEqual([20, true]);
  });

  it.each([
    [ACME, { description: 'Acme', icon: 'assets/images/ic-globe.svg' }],
    [{ team: BAKERY }, { description: 'Bakery', icon: 'assets/images/ic-user.svg', teams: [BAKERY] }],
    [{ teams: [BAKERY] }, { description: 'multiple_teams' }],
    [{ user: { screenName: 'Ben' } }, { description: 'Ben' }],
  ])('describe the target %j', async (target, shown) => {
    await load(post(1, { target }));
    expect(feed.news[0]?.target).toMatchObject(shown);
  });

  it('change the record that a view holds', async () => {
    await load(post(1, { title: 'Old', userLikeTimestamp: 'then' }));
    // Keeps the reference to the record itself. The later expectations hold only if the feed
    // changes this object in place instead of putting a new one in the list.
    const [shown] = feed.news;
    server
      .on('/1/comments/create', () => ({ messageId: 8 }))
      .on('/1/details', () => post(1, { title: 'New', commentsCount: 1 }))
      .on('/1/markasread', () => '');
    await feed.addNewsComment(1, { message: 'Fine' });
    await feed.markAsRead(1);
    expect(shown).toMatchObject({ title: 'New', commentsCount: 1, markedAsRead: true });
    // The fresh details carry no like, so the old field has to be removed. Merging the new fields
    // over the old ones would leave it behind.
    expect(shown).not.toHaveProperty('userLikeTimestamp');

    TestBed.inject(EventBusService).emit({ type: 'news-deleted', payload: 1 });
    expect(ids()).toEqual([]);
  });

  it('hold only the company’s pinned posts against its limit', async () => {
    const pinned = (id: number, timestamp: string, target: object = ACME) =>
      post(id, { pinned: true, timestamp, target });
    // Posts 1 and 2 are both pinned, but 2 is aimed at a team, so one of two places is taken.
    await load(pinned(1, '2024-03-02'), pinned(2, '2024-01-01', { team: BAKERY }), post(3));
    expect(feed.pinnedNewsLimitReached()).toBe(false);

    server.on('/3/pin', () => pinned(3, '2024-03-01'));
    await feed.pinNews(3, '2030-01-01');
    expect(server.sent('/pin')).toEqual([{ pinningEnd: '2030-01-01' }]);
    // Pinning post 3 makes two. It is the oldest with 2024-03-01 against 2024-03-02; the team's
    // post from January is older but doesn't count.
    expect([feed.pinnedNewsLimitReached(), feed.getOldestPinnedNews()?.messageId]).toEqual([true, 3]);
  });

  it.each<[ChosenTarget, object]>([
    [{ type: 'team', teams: [BAKERY] }, { teamIds: [2] }],
    [{ type: 'enterprise', enterprises: [{ enterpriseId: 9 }] }, { enterpriseIds: [9] }],
    [{}, { enterpriseIds: [5] }],
  ])('address a post to %j', (target, addressed) => {
    const written = {};
    feed.setPostNewsTarget(target, written);
    expect(written).toEqual(addressed);
  });

  it('drop the filter when its tag is chosen again', () => {
    const choose = (tag: string) => {
      tags.setFilterTag(tag);
      return tags.filterTag;
    };
    // The calls share one filter and run in order: the second 'b' equals the current tag and so
    // empties it.
    expect(['a', 'b', 'b'].map(choose)).toEqual(['a', 'b', '']);
  });

  it('propose tags as harmless HTML', async () => {
    server.on('/news/tags?prefix=b', () => ['<b>']);
    expect(await tags.getNgTags('b')).toEqual([{ text: '&lt;b&gt;' }]);
  });

  it('find the tags below the first line', () => {
    const list = document.createElement('ul');
    list.innerHTML = '<li>a</li><li>b</li><li> c </li>';
    // The list is never laid out, so the positions are defined by hand. The first line is at 4,
    // and only the item at 30 lies below it; its text comes back trimmed.
    [4, 4, 30].forEach((value, place) => Object.defineProperty(list.children[place], 'offsetTop', { value }));
    expect([tags.findHiddenTags(list), tags.findHiddenTags()]).toEqual([['c'], []]);
  });
});
