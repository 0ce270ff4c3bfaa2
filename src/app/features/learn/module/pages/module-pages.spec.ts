/*
 * Drives a learner's module pages through the routes of the learn feature against a fake server,
 * and checks what can be observed: texts, buttons, the address and the requests made. A test sets
 * up the answers for module 5, opens one of its tabs, then presses buttons and changes answers in
 * between to play out a finished task, a failure or a lost reply. Texts are compared as
 * translation keys, such as play_game.
 */
import { FakeServer, Refusal } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { learnRoutes } from '../../learn.routes';

const MODULE = '/rest/learning/modules/5';
/**
 * A playable content that has not been started. A test names just the fields that differ, and they
 * win because they are spread last.
 */
const content = (appId: number, changes?: object) => ({
  ...{
    appId,
    title: `Content ${appId}`,
    contentType: 'TRELVA',
    playStatus: 'START',
    progress: 0,
    isPlayable: true,
  },
  ...changes,
});

/**
 * What a test leaves out describes an empty module at 0%: no sections, no contents, no points.
 * Further calls of on or fail on the result replace single answers.
 */
function serverWith({ module = {}, sections = [] as object[], contents = [] as object[], performance = {} }) {
  return new FakeServer()
    .on(MODULE, () => ({ id: 5, title: 'Espresso', progress: 0, ...module }))
    .on(`${MODULE}/sections`, () => sections)
    .on(`${MODULE}/performance`, () => performance)
    .on('/content?page=', () => contents)
    .on('/quiz_details', () => ({ playStatus: 'START' }));
}

/**
 * The routes hang under learn, as in the real addresses, so redirects and the loading of data take
 * part in the test. A user or an enterprise can be added through more.
 */
const open = (tab: string, server: FakeServer, more?: object) =>
  openPage(`/learn/modules/5${tab}`, { routes: [{ path: 'learn', children: learnRoutes }], server, ...more });

describe('a module’s page', () => {
  it('is unavailable without its module', async () => {
    const page = await open('/about', new FakeServer());
    expect(page.address()).toBe('/error/unavailable');
  });

  // The address without a tab leads to content. The data for overview is loaded before the switch,
  // so its failure leaves both the address and the selected tab as they were.
  it('stays on its tab when the next one cannot be loaded', async () => {
    const page = await open('', serverWith({}).fail('/performance'));
    await page.press('overview');
    await page.expectNotice('server_error');
    expect([page.address(), page.text('[aria-selected=true]')]).toEqual([
      '/learn/modules/5/content',
      'content',
    ]);
  });

  it.each([
    [{ progress: 0, unplayedQuizId: 9 }, '0% current_status not_started play_game'],
    [{ progress: 0.5, unplayedQuizId: 9 }, '50% current_status in_progress continue'],
    [{ progress: 1 }, '100% end_of_module completed'],
    [
      { progress: 0.2, currentSection: { title: 'Milk' }, behindSchedule: true },
      '20% you_are_now_in Milk behind_schedule',
    ],
  ])('tells where the learner stands: %j', async (module, status) => {
    const page = await open('/overview', serverWith({ module }));
    expect(page.texts('.status :is([role], p, h2, .tag, a)').join(' ')).toBe(status);
    expect(page.text('.value')).toBe('not_started_yet');
  });

  // Section One is completed with 3 of 10 points, so its tick cannot come from the points. Two has
  // no progress, which reads 0%, and a total of 0, which reads unscored.
  it('ticks off only completed sections, and leads from their points to their contents', async () => {
    const learningContents = [{ id: 9, title: 'Milk', earnedPoints: 3, totalPoints: 10 }];
    const sections = [
      {
        id: 1,
        title: 'One',
        completed: true,
        progress: 1,
        earnedPoints: 3,
        totalPoints: 10,
        learningContents,
      },
      { id: 2, title: 'Two', completed: false, totalPoints: 0 },
    ];
    const page = await open('/overview', serverWith({ performance: { sections } }));
    const headers = [...page.host.querySelectorAll('trelva-expansion-panel-header')];
    expect(headers.map(header => header.querySelector('[role]')?.ariaLabel)).toEqual(['completed', '0%']);
    expect(page.texts('trelva-expansion-panel-header')).toEqual(['One3/10', 'Twounscored']);

    (headers[0] as HTMLElement).click();
    await page.press('view_all_contents');
    expect(page.address()).toBe('/learn/modules/5/content?sectionId=1');
  });

  // The performance has contents but no sections, so one section stands for the whole module and
  // takes over its progress: 0.3 shows as 30%, and it would take 1 to count as completed.
  it('without sections gets no tick before it is completed', async () => {
    const performance = { learningContents: [{ id: 9, title: 'Milk' }] };
    const page = await open('/overview', serverWith({ module: { progress: 0.3 }, performance }));
    expect(page.host.querySelector('trelva-expansion-panel-header [role]')?.ariaLabel).toBe('30%');
  });

  it('loads only the open section, and a failed page again instead of the next', async () => {
    const sections = [1, 2].map(id => ({ id, title: `Section ${id}`, completed: id === 1 }));
    const contents = Array.from({ length: 20 }, (_, index) => content(index + 1));
    const server = serverWith({ sections, contents }).fail('content?page=1');
    const page = await open('/content', server);
    await page.press('load_more');
    server.on('content?page=1', () => [content(21)]);
    await page.press('try_again');

    const asked = server.asked('/content?').map(url => url.split('/sections/')[1]);
    // Section 1 is completed, so section 2 is the one that opens. Its page 0 is asked for once and
    // page 1 twice, because the first attempt failed.
    expect(asked).toEqual([0, 1, 1].map(number => `2/content?page=${number}&pageSize=20`));
    // Cards are drawn five per frame, so the 21st appears a little later. The second page brings 1
    // content where 20 would fit, which ends the list.
    await vi.waitFor(() => expect(page.texts('h3')).toHaveLength(21), { timeout: 5000 });
    expect(page.button('load_more')).toBeUndefined();
  });

  it.each([
    [{}, ['details', 'play_game']],
    [{ isLocked: true }, ['details']],
    [{ bonusContentExpired: true }, ['details']],
    [{ isPlayable: false, playStatus: 'DONE' }, ['details']],
    [{ contentType: 'MANUAL_TASK' }, ['details', 'complete']],
    [{ contentType: 'MANUAL_TASK', isLocked: true }, ['details']],
    [{ contentType: 'MANUAL_TASK', playStatus: 'REPEAT' }, ['details', 'reset_progress']],
    [{ contentType: 'ROLEPLAY_CHATBOT', playStatus: 'REPEAT' }, ['reset_progress', 'repeat']],
  ])('offers for the content %j: %j', async (changes, buttons) => {
    const page = await open('/content', serverWith({ contents: [content(9, changes)] }));
    expect(page.texts('[card-buttons] :is(a, button)')).toEqual(buttons);
  });

  it('opens what a task unlocks although its answer was lost, and locks it when that is reset', async () => {
    let isDone = false;
    const task = () => ({ progress: Number(isDone), playStatus: isDone ? 'REPEAT' : 'START' });
    const others = Array.from({ length: 20 }, (_, index) => content(index + 2));
    const server = serverWith({ contents: others })
      .on('/content?page=1', () => [
        content(1, { contentType: 'MANUAL_TASK', ...task() }),
        content(30, { isLocked: !isDone }),
      ])
      .on('/quiz_details', () => ({ quizId: 1, ...task() }))
      .on('/progress/complete', () => {
        // The change is stored before the reply is lost. This handler refuses at the second press,
        // too, so the 100% expected then has to come from /quiz_details, which answers according
        // to isDone.
        isDone = true;
        throw new Refusal(0);
      })
      .on('/progress/reset', () => {
        isDone = false;
        return { quizId: 1, ...task() };
      });
    const page = await open('/content', server);
    await page.press('load_more');
    await vi.waitFor(() => expect(page.texts('h3')).toHaveLength(22), { timeout: 5000 });
    // Page 0 brings 20 cards; the task and the content it unlocks follow on page 1.
    const states = () => page.texts('.side').slice(20);
    await page.press('complete');
    await page.expectNotice('server_error');
    expect(states()).toEqual(['0%', 'locked']);
    await page.press('complete');
    expect([...states(), page.notice()]).toEqual(['100%', '0%', undefined]);
    await page.press('reset_progress');
    expect(states()).toEqual(['0%', 'locked']);
  });

  it('shows the contents of the next module on the same tab', async () => {
    const server = serverWith({ sections: [{ id: 1, title: 'One' }], contents: [content(9)] })
      .on('/rest/learning/modules/6', () => ({ id: 6, title: 'Milk', progress: 0 }))
      .on('/modules/6/sections', () => [{ id: 2, title: 'Two' }])
      .on('/modules/6/sections/2/content?page=', () => [content(10)]);
    const page = await open('/content', server);
    await page.goTo('/learn/modules/6/content');
    await vi.waitFor(() => expect(page.texts('h3')).toEqual(['Content 10']));
  });

  it('marks a section anew when a task in it is done, and leaves it open', async () => {
    const task = content(1, { contentType: 'MANUAL_TASK' });
    const sections = (isDone: boolean) => () => [
      { id: 1, title: 'One', completed: isDone, behindSchedule: !isDone },
    ];
    const server = serverWith({})
      .on(`${MODULE}/sections`, sections(false))
      .on('/sections/1/content', () => [task])
      .on('/progress/complete', () => ({ quizId: 1, progress: 1, playStatus: 'REPEAT' }));
    const page = await open('/content', server);
    const marks = () =>
      [...page.host.querySelectorAll('trelva-status-icon [role]')].map(mark => mark.ariaLabel);
    expect(marks()).toEqual(['you_are_behind_schedule']);
    // The reloaded list still reports the task as START. The button to reset it appears
    // nevertheless, since the list takes just the locks from a reload and the progress from the
    // reply to complete.
    server.on(`${MODULE}/sections`, sections(true)).on('/sections/1/content', () => [task]);
    await page.press('complete');
    expect(marks()).toEqual(['completed']);
    expect(page.button('reset_progress')).toBeDefined();
  });

  it('resets a roleplay only after a question', async () => {
    const roleplay = content(1, { contentType: 'ROLEPLAY_CHATBOT', playStatus: 'REPEAT' });
    const page = await open('/content', serverWith({ contents: [roleplay] }));
    await page.press('reset_progress');
    await (await page.dialog()).press('not_now');
    expect(page.server.asked('/progress/reset')).toEqual([]);
  });

  it('opens what a task unlocks in another section, too', async () => {
    const server = serverWith({ sections: [1, 2].map(id => ({ id, title: `Section ${id}` })) })
      .on('/sections/1/content', () => [content(1, { contentType: 'MANUAL_TASK' })])
      .on('/sections/2/content', () => [content(2, { isLocked: true })])
      .on('/progress/complete', () => ({ quizId: 1, progress: 1, playStatus: 'REPEAT' }));
    const page = await open('/content', server);
    // Section 1 opens by itself, as the first that is not completed. The click opens section 2
    // beside it, so that two lists hear of the same task.
    page.host.querySelectorAll<HTMLElement>('trelva-expansion-panel-header')[1]!.click();
    await page.settle();
    // From here on the server reports content 2 as unlocked. The page learns of it through the
    // reload that completing content 1 sets off.
    server.on('/sections/2/content', () => [content(2, { isLocked: false })]);
    await page.press('complete');
    expect(page.texts('.side')).toEqual(['100%', '0%']);
  });

  // The trainer's name shows in all three cases; the button needs both chat in the enterprise and
  // a user who is no guest.
  it.each([
    [true, 'ROLE_USER', true],
    [false, 'ROLE_USER', false],
    [true, 'ROLE_GUEST_USER', false],
  ])('with chat %s offers a %s to write to the trainer: %s', async (chatEnabled, role, isOffered) => {
    const server = serverWith({ module: { trainer: { userId: 7, screenName: 'Hannah' } } });
    const page = await open('/about', server, { enterprise: { chatEnabled }, user: { role } });
    expect(page.text('trelva-learning-contact')).toContain('Hannah');
    expect(!!page.button('start_a_conversation')).toBe(isOffered);
  });
});
