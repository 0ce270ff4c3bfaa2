/*
 * Drives the post editor through the router against a fake server, and checks the bodies it sends,
 * the messages it shows and the address it ends at. A test opens an address with `open`, acts on
 * the page through harnesses or plain DOM calls, then waits for a notice or a request. All of them
 * share `server`, which is made anew before each test. Handlers needed while an address opens must
 * be set before `open`; those set later stand for what changes on the server during editing.
 */
import { TestKey } from '@angular/cdk/testing';
import { TestBed } from '@angular/core/testing';
import { MatButtonHarness } from '@angular/material/button/testing';
import { MatMenuHarness } from '@angular/material/menu/testing';
import { MatSlideToggleHarness } from '@angular/material/slide-toggle/testing';
import { NewsDTO } from '@app/api/model/news-dto';
import { NewsMessageDTO } from '@app/api/model/news-message-dto';
import { EventBusService } from '@app/core/events/event-bus.service';
import { ChipsInputHarness } from '@app/shared/forms/chips-input/chips-input.harness';
import { FormSimpleInputHarness } from '@app/shared/forms/form-simple-input/form-simple-input.harness';
import { PlannedTimeHarness } from '@app/shared/pickers/planned-time/planned-time.harness';
import { FakeServer } from '@testing/fake-server';
import { EmptyPage } from '@testing/client';
import { mayReload, openPage } from '@testing/page';
import { newsRoutes } from '../news.routes';
import { NewsCreatePostComponent } from './news-create-post.component';

const POST = {
  messageId: 5,
  title: 'Rota',
  message: '<p>Soon</p>',
  tags: ['Shops'],
  icon: { mediaUUID: 'logo' },
  attachedMedia: [{ mediaUUID: 'a' }, { mediaUUID: 'b' }],
  target: { team: { teamId: 7, name: 'Roastery' } },
  user: { userId: 2, screenName: 'Bea' },
  timestamp: '2026-01-05T08:00:00',
  markAsReadEnabled: true,
  commentsDisabled: false,
} as NewsDTO;
/**
 * The same post, still waiting to go out. Its time lies so far ahead that it passes only where a
 * test sets the clock, and its 7 seconds show whether an untouched time comes back unrounded.
 */
const SCHEDULED = { ...POST, scheduleTimestamp: '2098-03-02T09:05:07.000Z' };

describe('the post editor', () => {
  let server: FakeServer;

  // Starts at "/elsewhere", so a navigation that is refused leaves the router there. The router
  // takes the first route that matches: "/home" and "/home/5" show an empty page, other addresses
  // below "/home" reach `newsRoutes`. `state` becomes the history state from which the editor
  // reads its prefill.
  async function open(address: string, { permissions = {}, state = {} } = {}) {
    const {
      host: page,
      router,
      loader,
      settle,
    } = await openPage('/elsewhere', {
      server,
      user: { avatar: { mediaUUID: 'ann' }, permissions: { allowedToManageNews: true, ...permissions } },
      enterprise: {
        enterpriseId: 11,
        logo: { mediaUUID: 'logo' },
        newscomments: true,
        newsReadConfirmationEnabledByDefault: true,
      },
      routes: [
        { path: 'home', pathMatch: 'full', component: EmptyPage },
        { path: 'home/5', component: EmptyPage },
        { path: 'home', children: newsRoutes },
        {
          path: 'archive',
          data: { news: POST, readOnly: true },
          component: NewsCreatePostComponent,
        },
      ],
    });
    await router.navigateByUrl(address, { state });
    await settle();
    return {
      page,
      router,
      loader,
      title: await loader.getHarnessOrNull(FormSimpleInputHarness),
      // The anchors demand the whole text, so 'save' doesn't match a longer label that contains
      // it.
      click: async (text: string) =>
        (await loader.getHarness(MatButtonHarness.with({ text: new RegExp(`^${text}$`) }))).click(),
      toggle: (label: string) => loader.getHarness(MatSlideToggleHarness.with({ label })),
    };
  }

  // An input's `files` takes no plain array, so the property is defined on the element itself and
  // the event is sent by hand. It can't be defined a second time with other files: attach once per
  // input element.
  const attach = (page: HTMLElement, ...names: string[]) => {
    const input = page.querySelector<HTMLInputElement>('trelva-upload-attachment input')!;
    Object.defineProperty(input, 'files', { value: names.map(name => new File(['x'], name)) });
    input.dispatchEvent(new Event('change'));
  };
  const notice = () => document.querySelector('trelva-snack-bar-notification .message')?.textContent;
  // Takes every request so far whose address ends this way, in order and including those that the
  // server failed, so the length tells how often the editor tried.
  const bodies = (address: string) =>
    server.requests.filter(({ url }) => url.endsWith(address)).map(({ body }) => body as NewsMessageDTO);

  beforeEach(() => {
    server = new FakeServer()
      .on('/messages/5/details', () => SCHEDULED)
      .on('/messages/5/edit', () => SCHEDULED)
      .on('/messages/create', () => POST);
  });
  // A test that sets the clock would otherwise leave its date to the next one.
  afterEach(() => {
    vi.useRealTimers();
  });

  it('sends a changed post whole, its files in their order, after an upload that failed', async () => {
    const { page, router, title, click } = await open('/home/edit/5');
    await title!.setValue('New rota');
    // The text outlives a reload, new files don't.
    expect(mayReload()).toBe(true);
    attach(page, 'slow.pdf', 'quick.pdf');
    expect(mayReload()).toBe(false);

    // The failed upload must stop the save before the post itself is sent, and leave the text for
    // a second try.
    server.fail('/media/upload', 503);
    await click('save');
    await vi.waitFor(() => expect(notice()).toBe('server_error'));
    expect(await title!.getValue()).toBe('New rota');
    expect(bodies('/edit')).toEqual([]);

    // The first file answers after 50 ms and the second after 0, so 'quick.pdf' is done first. The
    // body must still list 'slow.pdf' before it, as they were chosen.
    server.on('/media/upload', async ({ body }) => {
      const { name } = (body as FormData).get('file') as File;
      await new Promise(resolve => setTimeout(resolve, name === 'slow.pdf' ? 50 : 0));
      return { mediaUUID: name };
    });
    await click('save');
    await vi.waitFor(() => expect(notice()).toBe('scheduled_post_updated_successfully'));
    // One request with the whole post, not the changed title alone. The old media 'a' and 'b' stay
    // ahead of the new ones, team 7 becomes `teamIds: [7]`, and the time keeps its seconds.
    expect(bodies('/edit')).toEqual([
      {
        messageType: 'NEWS_ATTACHMENTS',
        iconDTO: { mediaUUID: 'logo' },
        title: 'New rota',
        message: '<p>Soon</p>',
        tags: ['Shops'],
        attachedMediaDTO: ['a', 'b', 'slow.pdf', 'quick.pdf'].map(mediaUUID => ({ mediaUUID })),
        commentsDisabled: false,
        markAsReadEnabled: true,
        teamIds: [7],
        scheduleTimestamp: '2098-03-02T09:05:07.000Z',
      },
    ]);
    await vi.waitFor(() => expect(router.url).toBe('/home'));
  });

  it("begins a new post with the author's picture and the company's settings", async () => {
    const { loader, title, click, toggle } = await open('/home/create');
    expect(await (await toggle('request_read_confirmation')).isChecked()).toBe(true);
    expect(await (await toggle('disable_news_comments')).isChecked()).toBe(true);
    const image = await loader.getHarness(MatMenuHarness.with({ triggerText: 'change_image' }));
    await image.open();
    expect(await Promise.all((await image.getItems()).map(item => item.getText()))).toEqual([
      'use_company_logo',
      'select_a_photo',
      'disable_image',
    ]);
    await image.clickItem({ text: 'disable_image' });

    await title!.setValue('x'.repeat(91));
    expect(await title!.getErrors()).toContain('text_limit_error');
    for (const missing of ['', '  ']) {
      await title!.setValue(missing);
      expect(await title!.getErrors()).toContain('news_title_required');
    }
    await title!.setValue('Hello');
    document.querySelector<HTMLElement>('[role=combobox][aria-haspopup=dialog]')!.click();
    // The choice appears in a dialog outside the page. Until the radio button exists the callback
    // throws on null, and `waitFor` tries again.
    await vi.waitFor(() => document.querySelector<HTMLElement>('[type=radio][value=ENTERPRISE]')!.click());
    await click('news_post_bt');
    await vi.waitFor(() => expect(notice()).toBe('post_created_successfully'));
    const [body] = bodies('/create');
    expect(body).toMatchObject({ enterpriseIds: [11], markAsReadEnabled: true, commentsDisabled: true });
    // Looks at the keys because a disabled image must leave `iconDTO` out altogether; a key that
    // holds undefined would still be listed.
    expect(Object.keys(body!)).not.toEqual(expect.arrayContaining(['iconDTO']));
  });

  it('publishes a post once whose answer was lost, although the server has switched its comments off', async () => {
    const { title, click, toggle } = await open('/home/create');
    await title!.setValue('Hello');
    await (await toggle('disable_news_comments')).uncheck();
    document.querySelector<HTMLElement>('[role=combobox][aria-haspopup=dialog]')!.click();
    await vi.waitFor(() => document.querySelector<HTMLElement>('[type=radio][value=ENTERPRISE]')!.click());
    // The post as the server kept it from the first try: the typed title, the author's picture
    // 'ann' and company 11, but with comments off, while the editor sent them on. The second click
    // must recognize it in spite of that difference.
    const stored = {
      ...{ ...POST, title: 'Hello', message: '', tags: [], attachedMedia: [], icon: { mediaUUID: 'ann' } },
      ...{ target: { enterprise: { enterpriseId: 11 } }, user: { userId: 1 }, commentsDisabled: true },
      timestamp: new Date(Date.now() + 60_000).toISOString(),
    };
    server
      .fail('/messages/create', 0)
      .on('/managed/list', () => [stored])
      .on('/messages/5/details', () => stored);
    await click('news_post_bt');
    await vi.waitFor(() => expect(notice()).toBe('server_error'));
    await click('news_post_bt');
    await vi.waitFor(() => expect(notice()).toBe('post_created_successfully'));
    // An array in `toMatchObject` must agree in length too, so this also shows that the second
    // click created nothing.
    expect(bodies('/create')).toMatchObject([{ commentsDisabled: false }]);
  });

  it('refuses a time that has passed since it was chosen', async () => {
    const { loader, click } = await open('/home/edit/5');
    // Fakes `Date` alone, so timers still run and `waitFor` can go on waiting. The clock stands at
    // 09:06:00, 53 seconds after the post's 09:05:07.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2098-03-02T09:06:00Z') });
    await click('save');
    expect(await (await loader.getHarness(PlannedTimeHarness)).getError()).toBe(
      'date_must_not_be_in_the_past',
    );
    expect(bodies('/edit')).toEqual([]);
  });

  it('takes changes to a post that went out while it was edited', async () => {
    const { title, click } = await open('/home/edit/5');
    await title!.setValue('New rota');
    // The clock will be past the planned time as in the test before, yet here the server says that
    // the post is out, so the old time mustn't hold up the change.
    server.on('/messages/5/details', () => POST);
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2098-03-02T09:06:00Z') });
    await click('save');
    await vi.waitFor(() => expect(bodies('/edit')).toEqual([expect.objectContaining({ title: 'New rota' })]));
    expect(bodies('/edit')[0]).not.toHaveProperty('scheduleTimestamp');
  });

  it('undoes nothing that happens to the post while a file uploads, and attaches that once', async () => {
    const { page, click } = await open('/home/edit/5');
    attach(page, 'mine.pdf');
    const uploads = server.hold('/media/upload');
    await click('save');
    const files = (...ids: string[]) => ids.map(mediaUUID => ({ mediaUUID }));
    // Someone else has renamed the post, removed 'a' and added 'theirs'. The save must keep all
    // that and add just its own file: 'a', 'b', 'mine' here and 'b', 'theirs' on the server become
    // 'b', 'mine', 'theirs'.
    const changed = { ...POST, title: 'Renamed', attachedMedia: files('b', 'theirs') };
    server.on('/messages/5/details', () => changed).fail('/messages/5/edit', 0);
    uploads[0]!.answer({ mediaUUID: 'mine' });
    await vi.waitFor(() => expect(notice()).toBe('server_error'));

    // Only the answer was lost.
    server.on('/messages/5/details', () => ({ ...changed, attachedMedia: files('b', 'mine', 'theirs') }));
    // The server has 'mine' by now, so the same list must go out again, without a second 'mine'.
    await click('save');
    page.querySelector<HTMLElement>('[aria-label="delete mine.pdf"]')!.click();
    await click('save');
    const sent = { title: 'Renamed', attachedMediaDTO: files('b', 'mine', 'theirs') };
    expect(bodies('/edit')).toMatchObject([sent, sent, { attachedMediaDTO: files('b', 'theirs') }]);
    expect(bodies('/edit')[0]).not.toHaveProperty('scheduleTimestamp');
  });

  it('gives no new time to a post that went out while it was edited', async () => {
    const { loader, click, toggle } = await open('/home/edit/5');
    // An untouched time is dropped once the post is out, but a new hour is a change that can't be
    // carried out. The editor must say so and send nothing until scheduling is switched off.
    await (await loader.getHarness(PlannedTimeHarness)).enter({ hours: '11' });
    server.on('/messages/5/details', () => POST);
    await click('save');
    await vi.waitFor(() => expect(notice()).toBe('cant_edit_after_post_published'));
    expect(bodies('/edit')).toEqual([]);
    await (await toggle('schedule_date_and_time')).uncheck();
    await click('save');
    await vi.waitFor(() => expect(bodies('/edit')).toHaveLength(1));
  });

  it('asks whom a post is for whose only team was deleted', async () => {
    const { page, title, click } = await open('/home/edit/5');
    await title!.setValue('New rota');
    // The team was there when the editor opened and is gone when it saves, so it takes the fresh
    // details to notice.
    server.on('/messages/5/details', () => ({ ...SCHEDULED, target: {} }));
    await click('save');
    expect(page.querySelector('trelva-share-target .mat-form-field-invalid')).not.toBeNull();
    expect(bodies('/edit')).toEqual([]);
  });

  it('proposes the time that the post had, and sends none when it goes out at once', async () => {
    const { loader, click, toggle } = await open('/home/edit/5');
    const schedule = await toggle('schedule_date_and_time');
    await schedule.uncheck();
    await schedule.check();
    expect(await (await loader.getHarness(PlannedTimeHarness)).getText()).toContain('2098');
    await schedule.uncheck();
    await click('save');
    // With scheduling off the post goes out with this save, so the notice speaks of a created post
    // although the request goes to '/edit'.
    await vi.waitFor(() => expect(notice()).toBe('post_created_successfully'));
    expect(bodies('/edit')[0]).not.toHaveProperty('scheduleTimestamp');
  });

  it('leaves alone what is settled once a post is out', async () => {
    server.on('/messages/5/details', () => POST);
    const { toggle, click } = await open('/home/edit/5');
    for (const label of ['request_read_confirmation', 'disable_news_comments', 'schedule_date_and_time']) {
      expect(await (await toggle(label)).isDisabled(), label).toBe(true);
    }
    await click('save');
    await vi.waitFor(() => expect(notice()).toBe('post_updated_successfully'));
    // The `value` of an Angular form group leaves out disabled controls, so this makes sure that
    // the locked settings are sent all the same.
    expect(bodies('/edit')[0]).toMatchObject({ markAsReadEnabled: true, commentsDisabled: false });
  });

  it('asks before changes are lost, but not about a post that is gone', async () => {
    const { page, router, loader, title, click } = await open('/home/edit/5');
    await (await loader.getHarness(ChipsInputHarness)).remove('Shops');
    // Not awaited: the navigation stays pending until the dialog is answered.
    void router.navigateByUrl('/elsewhere');
    // A page that waits for an answer is never at rest, so no harness.
    await vi.waitFor(() =>
      document.querySelector<HTMLElement>('trelva-unsaved-changes-dialog [matButton=filled]')!.click(),
    );
    expect(await title!.getValue()).toBe('Rota');

    // As after a first try whose answer was lost.
    server.fail('/messages/5/delete', 404);
    // The event alone deletes nothing yet: a button 'delete' has to be pressed, and `waitFor`
    // retries until it is there. Status 404 counts as success, since the post is gone either way.
    TestBed.inject(EventBusService).emit({ type: 'delete' });
    await vi.waitFor(() => click('delete'));
    await vi.waitFor(() => expect(notice()).toBe('scheduled_post_deleted_successfully'));
    await vi.waitFor(() => expect(router.url).toBe('/home'));
    expect(page.querySelector('trelva-news-create-post')).toBeNull();
  });

  it('opens with what another area wants to share', async () => {
    const data = {
      media: { mediaUUID: 'clip', name: 'clip.mp4' },
      title: 'My pour',
      description: 'a < b\nc',
    };
    const { page, title, router } = await open('/home/create', { state: { data } });
    expect(await title!.getValue()).toBe('My pour');
    expect(page.querySelector('trelva-upload-attachment')?.textContent).toContain('clip.mp4');
    // The description is plain text: its '<' must show as a sign and not start a tag, and its line
    // break begins a second paragraph.
    await vi.waitFor(() =>
      expect([...page.querySelectorAll('.tiptap p')].map(line => line.textContent)).toEqual(['a < b', 'c']),
    );
    // True without a dialog, so content that was handed over doesn't count as an unsaved change.
    expect(await router.navigateByUrl('/elsewhere')).toBe(true);
  });

  it('goes on proposing tags after a look-up that failed', async () => {
    const { loader } = await open('/home/create');
    const tags = await loader.getHarness(ChipsInputHarness);
    await tags.type('Tra');
    // No handler answers this address yet, so the first look-up fails. That must not end the
    // stream of proposals, or typing 'Trai' would ask nothing.
    await vi.waitFor(() => expect(server.asked('/news/tags')).toHaveLength(1), 2000);
    server.on('/news/tags', () => ['Training']);
    await tags.type('Trai');
    await vi.waitFor(() => expect(server.asked('/news/tags')).toHaveLength(2), 2000);
    await tags.choose('Training');
    expect(await tags.getChips()).toEqual(['Training']);
    await tags.type('No', TestKey.ENTER);
    expect(await tags.getChips()).toEqual(['Training']);
  });

  it('only shows a post from the archive', async () => {
    const { page, loader } = await open('/archive');
    const buttons = await loader.getAllHarnesses(
      MatButtonHarness.with({ disabled: false, ancestor: 'main, form' }),
    );
    expect(await Promise.all(buttons.map(button => button.getText()))).toEqual(['close']);
    expect(page.querySelector('h1')?.textContent).toBe('archived_news');
    expect(page.textContent).toContain('published_on: Jan 5, 2026');
  });

  // Without the permission, or for a post with `deletedOn`, the router ends at the error page.
  // Post 6 has no handler, so its load fails and the navigation is dropped, which leaves the
  // router where `open` started.
  it.each([
    ['who may not post', '/home/create', { allowedToManageNews: false }, '/error/unavailable'],
    ['whom the server refuses the post', '/home/edit/6', {}, '/elsewhere'],
    ['who want to change a deleted post', '/home/edit/8', {}, '/error/unavailable'],
  ])('keeps those out %s', async (_, address, permissions, expected) => {
    server.on('/messages/8/details', () => ({ ...POST, deletedOn: '2026-01-06T08:00:00' }));
    expect((await open(address, { permissions })).router.url).toBe(expected);
  });
});
