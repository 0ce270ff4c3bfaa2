/*
 * Runs the feed, the page of a stream, the page of a post and the editor through their real routes
 * against a fake server. Answers can be replaced, failed or held back in the middle of a test,
 * which is how double clicks, late answers and changes by other people are played. Most
 * expectations read the page as a user would see it; some read the store or the requests that were
 * sent. The server is new for every test, so answers set in one don't reach the next.
 */
import { StreamPostDTO } from '@app/api/model/stream-post-dto';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { PlannedTimeHarness } from '@app/shared/pickers/planned-time/planned-time.harness';
import { EmptyPage } from '@testing/client';
import { fakeIntersectionObserver } from '@testing/fake-intersection-observer';
import { FakeServer } from '@testing/fake-server';
import { ViewHarness } from '@testing/harnesses';
import { PageSetUp, openPage } from '@testing/page';
import { stream, streamComment, streamPost } from '@testing/streams';
import { selectAllStreamPosts } from '../state';
import { streamsRoutes } from '../streams.routes';

const STREAM = '/streams/subscribed/category/parent/details/7';
const POST = `${STREAM}/posts/42`;
/**
 * The author in tests where the signed-in user has to own the post or comment.
 */
const ann = { userId: 1, screenName: 'Ann' } as StreamPostDTO['author'];
const TITLES = 'trelva-stream-post h2';
const COMMENTS = 'trelva-news-comment p.text';

let server: FakeServer;
/**
 * The page for unavailable things gets an empty component, as only its address matters here. The
 * set-up comes last, so a test can override what stands before it.
 */
const open = (address: string, setUp: PageSetUp = {}) =>
  openPage(address, {
    server,
    routes: [
      { path: 'streams', children: streamsRoutes },
      { path: 'error/unavailable', component: EmptyPage },
    ],
    ...setUp,
  });

/** What follows the first post once that is on the screen. */
const drawOthers = (page: Awaited<ReturnType<typeof open>>) => {
  // The list draws its other rows on a resize. Tests that need the second post call this first,
  // else they would find just one card.
  window.dispatchEvent(new Event('resize'));
  return page.settle();
};

// Stream 7 is followed and has post 42, there are no popular streams, and the feed has posts 1 and
// 2. Without the empty popular streams the feed would not ask for posts.
beforeEach(() => {
  server = new FakeServer()
    .on('GET /rest/streams/7', () => stream(7))
    .on('GET /rest/streams/7/posts?', () => [streamPost(42)])
    .on('/streams/subscribed?', () => ({ popularStreams: [] }))
    .on('/my-activity', () => [streamPost(1), streamPost(2)]);
});
// Puts back globals that a test has stubbed. The void keeps the hook from returning anything to
// the runner.
afterEach(() => void vi.unstubAllGlobals());

describe('the feed of the streams', () => {
  // Following a proposed stream must not swap the list for posts under the user's hands, so this
  // first follows one of two and then presses the tab.
  it('proposes popular streams in place of posts, and following one changes only its card until the tab is pressed again', async () => {
    server
      .on('/streams/subscribed?', () => ({
        popularStreams: [7, 8].map(id => stream(id, { subscribed: false })),
      }))
      .on('POST /rest/streams/7/subscribe', () => stream(7));
    const page = await open('/streams');
    await page.press('subscribe');
    // Stream 7 now offers to be left, and stream 8 is as it was.
    expect(page.texts('.buttons button')).toEqual(['unsubscribe', 'subscribe']);
    expect(page.button('view_stream')?.getAttribute('href')).toBe('/streams/activity/details/7');
    // No posts were asked for, although one stream is followed by now.
    expect([page.address(), server.asked('/my-activity')]).toEqual(['/streams/activity', []]);

    // From here the server has nothing to propose, which the page learns when the tab is pressed
    // again.
    server.on('/streams/subscribed?', () => ({ popularStreams: [] }));
    await page.press('activity');
    await drawOthers(page);
    expect(page.texts(TITLES)).toEqual(['Post 1', 'Post 2']);
  });

  // Row actions run under a key. These cases show that the key holds the id: a key shared by all
  // likes or all follows would hold the second request back.
  it.each([
    { what: 'two posts are liked', popularStreams: [], buttons: 'button[aria-pressed]', sent: 'POST /like' },
    {
      what: 'two streams are followed',
      popularStreams: [7, 8].map(id => stream(id, { subscribed: false })),
      buttons: '.buttons button',
      sent: 'POST /subscribe',
    },
  ])('waits for no other answer when $what', async ({ popularStreams, buttons, sent }) => {
    server.on('/streams/subscribed?', () => ({ popularStreams }));
    // Held answers stay open, so a second request that waited for the first would not show up.
    const answers = server.hold(sent);
    const page = await open('/streams');
    await drawOthers(page);
    // Clicks both buttons in one go, without letting the page settle in between.
    page.host.querySelectorAll<HTMLElement>(buttons).forEach(button => button.click());
    expect(answers).toHaveLength(2);
  });

  // Same text, different posts: what guards against sending a comment twice has to tell the posts
  // apart.
  it('sends the same comment under two posts at once', async () => {
    const answers = server.hold('POST /comments');
    const page = await open('/streams');
    await drawOthers(page);
    // Each card gets a harness of its own, so that the buttons and the field are looked up within
    // that post.
    for (const card of page.host.querySelectorAll<HTMLElement>('trelva-stream-post')) {
      const post = new ViewHarness(card);
      await post.press('Comment');
      await post.type('comment_placeholder', 'Thanks');
      await post.press('news_post_bt');
    }
    expect(answers).toHaveLength(2);
  });

  // The feed needs two requests in a row, first the popular streams and then the posts. Either may
  // fail, and one press on the same button has to lead to the posts.
  it.each(['/streams/subscribed?', '/my-activity'])('can be tried again after %s failed', async address => {
    server.fail(address);
    const page = await open('/streams');
    expect(page.text()).toContain('loading_failed');
    server.heal(address);
    await page.press('try_again');
    await drawOthers(page);
    expect(page.texts(TITLES)).toEqual(['Post 1', 'Post 2']);
  });

  // Both pages show their posts out of the same store. A page of the feed that arrives after the
  // change of address would otherwise land in the stream's list.
  it('keeps a late page out of the stream that is opened next', async () => {
    const late = server.hold('/my-activity');
    const page = await open('/streams');
    await page.goTo(STREAM);
    // Post 1 belongs to the feed that was left, so post 42 has to remain alone.
    late[0]!.answer([streamPost(1)]);
    await page.settle();
    expect(page.texts(TITLES)).toEqual(['Post 42']);
  });

  // Deleting a post shifts those behind it forward by one, while the list goes on counting pages
  // of 20.
  it('misses no post after a deletion has moved the pages, and tells of a deletion that fails', async () => {
    // The end of the list counts as out of view until the test scrolls to it, so the second page
    // isn't loaded too early.
    const observer = fakeIntersectionObserver({ isInView: false });
    // Of 25 posts the first page holds 1 to 20. Once post 1 is deleted, the server's second page
    // starts at post 22, as post 21 has moved up to the first. Asking for the second page alone
    // would lose it.
    let posts = Array.from({ length: 25 }, (_, index) => streamPost(index + 1, { author: ann }));
    server
      .on('/my-activity', ({ urlWithParams }) =>
        posts.slice(20 * Number(/page=(\d)/.exec(urlWithParams)![1])).slice(0, 20),
      )
      .on('DELETE /rest/streams/7/posts/1', () => (posts = posts.slice(1)))
      .fail('DELETE /posts/1');
    const page = await open('/streams');
    const deleteFirst = async () => {
      await page.press('more_actions');
      await page.press('delete');
      await (await page.dialog()).press('delete');
    };
    await deleteFirst();
    await page.expectNotice('server_error');
    // The deletion failed, so the post has to be on the page still.
    expect(page.text(TITLES)).toBe('Post 1');

    // The same deletion now reaches the handler, which takes the post out of the server's list.
    server.heal('DELETE /posts/1');
    await deleteFirst();
    await vi.waitFor(() => expect(page.text(TITLES)).toBe('Post 2'));
    observer.scrollIntoView();
    // Reads the store and not the page, since a windowed list needn't draw all 24 remaining posts.
    const held = page.store.selectSignal(selectAllStreamPosts);
    await vi.waitFor(() => expect(held().map(({ id }) => id)).toEqual(posts.map(({ id }) => id)));
  });

  it('shows new posts above the others when more than a page of them comes in while it is read', async () => {
    const observer = fakeIntersectionObserver({ isInView: false });
    // Counts down from the newest id and dates each post by its id in minutes, so a higher id is
    // always the later post.
    const posts = (newest: number, count: number) =>
      Array.from({ length: count }, (_, place) => newest - place).map(id =>
        streamPost(id, { timestamp: new Date(id * 60_000).toISOString() }),
      );
    // Posts 100 to 71, of which the first page brings 100 to 81.
    let feed = posts(100, 30);
    server.on('/my-activity', ({ urlWithParams }) =>
      feed.slice(20 * Number(/page=(\d)/.exec(urlWithParams)![1])).slice(0, 20),
    );
    const page = await open('/streams');
    // Puts 200 to 176 before them, which moves everything held by 25 places, more than one page.
    feed = [...posts(200, 25), ...feed];
    observer.scrollIntoView();
    const held = page.store.selectSignal(selectAllStreamPosts);
    // The second page now brings 180 to 176 and 100 to 86, the third 85 to 71. The five new ones
    // have to stand above the old, and the posts held already must not appear twice. Posts 200 to
    // 181 were on the first page and are not loaded by scrolling.
    await vi.waitFor(() => expect(held()).toEqual([...posts(180, 5), ...posts(100, 30)]));
  });

  // The feed offers a button to find streams along with its text; the page of a single stream has
  // the text alone.
  it.each([
    ['/streams', 'empty_stream_activity discover_now'],
    [STREAM, 'empty_stream_post'],
  ])('says at %s that there are no posts', async (address, text) => {
    server.on('/my-activity', () => []).on('/7/posts?', () => []);
    const page = await open(address);
    expect(page.texts('trelva-empty-view :is(p, button)').join(' ')).toBe(text);
  });
});

describe('the page of a stream', () => {
  // The address is the same before and after following, so nothing but the changed stream can
  // cause the posts to load again.
  it('lets somebody write and react once they follow, also when its address stays the same', async () => {
    // Posts carry their own copy of the stream. This one says that it isn't followed, in step with
    // the answer for the stream itself.
    const strange = { id: 7, title: 'Stream 7', subscribed: false };
    server
      .on('GET /rest/streams/7', () => stream(7, { subscribed: false }))
      .on('/7/posts?', () => [streamPost(42, { stream: strange, author: ann, likesCount: 2 })])
      .on('POST /7/subscribe', () => stream(7));
    const page = await open(STREAM);
    // Gives four truths in a fixed order: writing a post, liking, opening the likers, and the menu
    // of the post.
    const offered = () =>
      [/create_a_post/, 'Like', 'likes_count', 'more_actions'].map(name => !!page.button(name));
    expect(offered()).toEqual([false, false, false, false]);
    // The number of likes is still shown to somebody who doesn't follow, but as text and not as a
    // button.
    expect(page.text('.counts')).toBe('likes_count');

    // The new answer has posts whose stream is followed. The buttons can appear only if the posts
    // are loaded anew after following.
    server.on('/7/posts?', () => [streamPost(42, { author: ann, likesCount: 2 })]);
    await page.press('subscribe');
    await vi.waitFor(() => expect(offered()).toEqual([true, true, true, true]));
  });

  it('asks before it is left, and then shows the streams that are still followed', async () => {
    server
      .on('POST /7/unsubscribe', () => stream(7, { subscribed: false }))
      .on('/categories/-1/streams', () => []);
    const page = await open(STREAM);
    await page.press('unsubscribe');
    const question = await page.dialog();
    // Nothing may be sent while the question is open.
    expect(server.asked('/unsubscribe')).toEqual([]);
    await question.press('unsubscribe');
    // The id -1 stands for all streams, here among the followed ones. That list is answered as
    // empty, which doesn't lead any further.
    await vi.waitFor(() => expect(page.address()).toBe('/streams/subscribed/category/parent/-1'));
  });

  // The good answer is set first and then overruled by the failure, so that healing brings it
  // back.
  it('leads a phone to the scheduled posts, which say so when they fail to load', async () => {
    server
      .on('GET /rest/streams/7', () => stream(7, { scheduledStreamPosts: 1 }))
      .on('/7/posts?', () => [])
      .on('/posts/scheduled?sortField=TIME&order=ASC', () => [
        streamPost(5, { scheduleTime: '2098-03-02T09:05:00Z' }),
      ])
      .fail('/posts/scheduled');
    const page = await open(STREAM, { isLarge: false });
    await page.press('number_of_posts');
    await vi.waitFor(() => expect(page.text()).toContain('loading_failed'));
    // A table without rows would pass the failure off as having no scheduled posts.
    expect(page.host.querySelector('table')).toBeNull();
    server.heal('/posts/scheduled');
    await page.press('try_again');
    expect((await page.table()).row('Post 5').button('edit')?.getAttribute('href')).toBe(
      '/streams/7/posts/5/edit',
    );
  });
});

describe('a post of a stream', () => {
  // Gives the post two comments, which the server sends with the newest first while the page shows
  // the oldest first. Fields given by a test replace those of the post.
  const openPost = (fields: Partial<StreamPostDTO> = {}, setUp?: PageSetUp) => {
    server
      .on('GET /7/posts/42', () => streamPost(42, { commentsCount: 2, ...fields }))
      .on('GET /42/comments?', () => [streamComment(2, 'Second'), streamComment(1, 'First')]);
    return open(POST, setUp);
  };

  it('is unavailable when it can’t be read', async () => {
    server.fail('/posts/42', 404);
    expect((await open(POST)).address()).toBe('/error/unavailable');
  });

  // Saving a comment also asks for the post again to get its count. Here those requests are held
  // or fail, and the comments must show regardless.
  it('shows every saved comment at once, although the post can’t be counted anew', async () => {
    const page = await openPost();
    let id = 2;
    // Ids go on from the two that exist: Third becomes 3 and Fourth 4.
    server.on('POST /42/comments', ({ body }) => streamComment(++id, (body as { message: string }).message));
    // Held back after the page has opened, so the first loading of the post isn't caught.
    const recounts = server.hold('GET /7/posts/42');
    // The text in the middle is blank. Had it been sent, the server would have answered it with a
    // comment, and the list would have five entries in place of four.
    for (const text of [' Third ', '  ', 'Fourth']) {
      await page.type('comment_placeholder', text);
      await page.press('news_post_bt');
    }
    recounts[0]!.fail();
    await page.settle();
    expect(page.texts(COMMENTS)).toEqual(['First', 'Second', 'Third', 'Fourth']);
  });

  // The count of the post can't tell when the last comment is reached, as it may include deleted
  // ones. Here it says 8, but there are 7.
  it('loads earlier comments until all are there, although others have deleted some that the post still counts', async () => {
    // Comments 7 to 3 come with page 0, and 2 and 1 with any later page. The post says 3 until
    // comments have been asked for, and 8 from then on, so the 5/8 below also proves that the
    // count was fetched anew.
    const comments = [7, 6, 5, 4, 3, 2, 1].map(id => streamComment(id, `Text ${id}`));
    // Most of them were written after the post was loaded.
    server
      .on('GET /7/posts/42', () =>
        streamPost(42, { commentsCount: server.asked('GET /42/comments?').length ? 8 : 3 }),
      )
      .on('GET /42/comments?', ({ urlWithParams }) =>
        urlWithParams.includes('page=0') ? comments.slice(0, 5) : comments.slice(5, 10),
      );
    const page = await open(POST);
    await vi.waitFor(() => expect(page.texts('.previous .details')).toEqual(['5/8']));
    await page.press('load_previous');
    expect([page.texts(COMMENTS).length, page.texts('.previous .details')]).toEqual([7, ['7/8']]);
    // This press brings 2 and 1 once more. They must not be added again, and as nothing new has
    // come the button has to go, with the count still at 8.
    await page.press('load_previous');
    expect([page.texts(COMMENTS).length, page.button('load_previous')]).toEqual([7, undefined]);
  });

  // The comments stay folded until their count is pressed, and no field for writing appears with
  // them.
  it('shows earlier comments without an editor when comments are switched off', async () => {
    const page = await openPost({ commentsDisabled: true });
    expect([page.texts(COMMENTS), page.button('Comment')]).toEqual([[], undefined]);
    await page.press('comments_count');
    expect([page.texts(COMMENTS), page.field('comment_placeholder')]).toEqual([
      ['First', 'Second'],
      undefined,
    ]);
  });

  // The post is by somebody else, so the manager gets no menu for it. The first button to delete
  // belongs to First, the oldest comment, which leaves Second.
  it('lets a manager delete the comments of others, but not change their post', async () => {
    const page = await openPost({}, { user: { permissions: { allowedToManageStreams: true } } });
    server.on('DELETE /42/comments/1', () => null);
    await page.press('delete');
    expect([page.texts(COMMENTS), page.button('more_actions')]).toEqual([['Second'], undefined]);
  });

  // A 404 means that the comment is gone already, which is what the user wanted, so it disappears
  // without a notice.
  it('takes away a comment that somebody else has deleted', async () => {
    const page = await openPost({}, { user: { permissions: { allowedToManageStreams: true } } });
    server.fail('DELETE /42/comments/1', 404);
    await page.press('delete');
    expect([page.texts(COMMENTS), page.notice()]).toEqual([['Second'], undefined]);
  });

  // A 404 while changing is different from one while deleting: the author's text is lost, so a
  // notice has to tell them.
  it('says so when a comment was deleted while its author was changing it', async () => {
    server
      .on('GET /7/posts/42', () => streamPost(42, { commentsCount: 2 }))
      .on('GET /42/comments?', () => [
        streamComment(2, 'Second'),
        { ...streamComment(1, 'First'), author: ann },
      ])
      .fail('/42/comments/1', 404);
    const page = await open(POST);
    await page.press('edit');
    await page.press('update');
    await page.expectNotice('comment_gone');
    expect(page.texts(COMMENTS)).toEqual(['Second']);
  });

  // After a lost answer nobody knows whether the comment was stored. If the user edits the text
  // that is still in the field, the stored comment is changed; if they empty the field first, the
  // next text becomes a comment of its own.
  it.each([
    [
      'changes a comment whose answer was lost when its text was changed since',
      ['Tea and milk'],
      '/42/comments/9',
    ],
    ['leaves it alone once its text was given up', ['', 'Milk'], '/42/comments'],
  ])('%s', async (_, texts, address) => {
    // Angular reports a request without any answer as status 0.
    server.on('GET /7/posts/42', () => streamPost(42)).fail('POST /42/comments', 0);
    const page = await open(POST);
    await page.type('comment_placeholder', 'Tea');
    await page.press('news_post_bt');
    await page.expectNotice('server_error');

    // The server did store the comment: same text, same author and a time of just now. It turns up
    // when the comments are read again.
    const stored = { ...streamComment(9, 'Tea'), author: ann, createdOn: new Date().toISOString() };
    server.on('GET /42/comments?', () => [stored]).on('POST /42/comments', () => stored);
    for (const text of texts) {
      await page.type('comment_placeholder', text);
    }
    await page.press('news_post_bt');
    // The last request counts, as the lost one is in the list too. The end of the pattern keeps an
    // address with /9 from passing for the plain one.
    expect(server.asked('POST /42/comments').at(-1)).toMatch(new RegExp(`${address}$`));
    expect(page.field('comment_placeholder')?.value).toBe('');
  });

  // The second click comes while the first like is held, and has to be dropped and not sent as
  // another like or taken for an unlike.
  it('sends one like for two clicks, takes it back, and shows who likes it', async () => {
    const page = await openPost({ commentsDisabled: true });
    const likes = server.hold('POST /42/like');
    await page.press('Like');
    await page.press('Like');
    expect(likes).toHaveLength(1);
    // The time in the answer is what marks the post as liked. The answer to the unlike further
    // down has none, and the button goes back.
    likes[0]!.answer({ likesCount: 2, userLikeTimestamp: '2026-01-06T08:00:00' });
    await page.settle();
    expect(page.button('Like')?.getAttribute('aria-pressed')).toBe('true');

    server
      .on('POST /42/unlike', () => ({ likesCount: 1 }))
      .on('GET /42/likes?page=0', () => [{ user: { userId: 3, screenName: 'Cy' } }]);
    await page.press('Like');
    expect(page.button('Like')?.getAttribute('aria-pressed')).toBe('false');
    await page.press('likes_count');
    expect((await page.dialog()).text()).toContain('Cy');
  });

  it('gives its author a link to copy', async () => {
    const page = await openPost({ author: ann }, { enterprise: { frontendUrl: 'https://acme.example' } });
    const write = vi.fn(() => Promise.resolve());
    // Put in place after the page has opened and before the link is copied, so the text goes to
    // the spy and not to a real clipboard.
    vi.spyOn(TestBed.inject(ShellPluginsService), 'getClipboard').mockReturnValue({ write } as never);
    await page.press('more_actions');
    await page.press('copy_link');
    await page.expectNotice('copy_link_success');
    // The link is made of the address in the company's settings and the path of the post.
    expect(write).toHaveBeenCalledWith({ string: `https://acme.example${POST}` });
  });
});

describe('the editor of a stream’s post', () => {
  const EDITOR = '/streams/7/posts/42/edit';
  const TIME = '2098-03-02T09:05:00.000Z';
  // What the editor doesn't show as changed has to survive saving: the picture, the attachment and
  // the setting for comments.
  const stored = {
    logo: { mediaUUID: 'icon' },
    mediaAttachments: [{ mediaUUID: 'a', name: 'a.pdf' }],
    commentsDisabled: true,
  };

  // A planned post keeps its time and is reported as such. With the toggle switched off it is sent
  // without a time, and the message is that of a new post. A post that was out already is merely
  // updated.
  it.each([
    { was: TIME, switches: false, sends: TIME, notice: 'scheduled_post_updated_successfully' },
    { was: TIME, switches: true, sends: undefined, notice: 'post_created_successfully' },
    { was: undefined, switches: false, sends: undefined, notice: 'post_updated_successfully' },
  ])('saves the whole post and says $notice', async ({ was, switches, sends, notice }) => {
    server.on('/7/posts/42', () => streamPost(42, { ...stored, scheduleTime: was }));
    const page = await open(EDITOR);
    // The setting for comments is locked in all three cases, the toggle for a planned time only
    // where the post had none.
    expect(
      [page.button('disable_news_comments'), page.button('schedule_date_and_time')].map(one =>
        one?.matches(':disabled'),
      ),
    ).toEqual([true, !was]);
    if (switches) {
      await page.press('schedule_date_and_time');
    }
    await page.type('write_your_title_here', 'Changed');
    await page.press('update');
    await page.expectNotice(notice);
    // One request with every field, also those nobody touched. Attachments are sent by their id
    // alone, without the name.
    expect(server.sent('POST /7/posts/42')).toEqual([
      {
        ...stored,
        mediaAttachments: [{ mediaUUID: 'a' }],
        title: 'Changed',
        message: '<p>Text</p>',
        scheduleTime: sends,
      },
    ]);
  });

  // The editor opens with a planned time, but by the time of saving the server says that the post
  // has none any more.
  it('gives no new time to a post that went out while it was edited', async () => {
    server.on('/7/posts/42', () => streamPost(42, { ...stored, scheduleTime: TIME }));
    const page = await open(EDITOR);
    await (await page.loader.getHarness(PlannedTimeHarness)).enter({ hours: '11' });
    // Only a fresh look at the post before saving can reveal this, as the page still holds the old
    // answer.
    server.on('/7/posts/42', () => streamPost(42, stored));
    await page.press('update');
    await page.expectNotice('cant_edit_after_post_published');
    // The notice alone wouldn't do: no change may have been sent.
    expect(server.sent('POST /7/posts/42')).toEqual([]);
  });

  // The pages behind the editor differ in the two cases, and going back by one step would end at
  // the deleted post or at the sign-in page.
  it.each([
    ['opened from its page', [POST]],
    // A reload leads over the sign-in page, whose place the editor takes.
    ['loaded anew', [POST, '/login']],
  ])('%s, leaves a deleted post for its stream, and doesn’t ask about the changes', async (_, way) => {
    server.on('/7/posts/42', () => streamPost(42, { commentsDisabled: true }));
    const page = await open('/streams', { isLarge: true });
    for (const address of way) {
      await page.goTo(address);
    }
    // Replaces the entry of the sign-in page in the history in the second case, and adds one of
    // its own in the first.
    await TestBed.inject(Router).navigateByUrl(EDITOR, { replaceUrl: way.length > 1 });
    await page.settle();
    // Makes the form dirty, so that leaving it would bring up a question if the deletion hadn't
    // cleared that mark.
    await page.type('write_your_title_here', 'Changed');
    await page.press('delete_post');
    await (await page.dialog()).press('delete');
    await page.expectNotice('post_deleted_successfully');
    await vi.waitFor(() => expect(page.address()).toBe(STREAM));
  });
});
