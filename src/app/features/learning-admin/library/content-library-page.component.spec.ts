/*
 * Drives the content library page through its table, menus and dialogs against a fake server, and
 * checks both what is shown and what is sent. `open` builds the page anew for each test from the
 * same six rows; a test then presses entries by text key and compares the requests the server has
 * recorded. Loads of the list are counted to tell whether an action led to a reload. The groups
 * cover the list with its filters, the menu of one row and the changes to several rows.
 */
import { MatSelectHarness } from '@angular/material/select/testing';
import { LearningContentListItem } from '@app/api/model/learning-content-list-item';
import { FakeServer, Refusal } from '@testing/fake-server';
import { ViewHarness } from '@testing/harnesses';
import { PageSetUp, openPage } from '@testing/page';
import { CONTENT_LIBRARY } from './content-link';
import { ContentLibraryPageComponent } from './content-library-page.component';

type Listed = LearningContentListItem['learningContent'];

/**
 * The defaults describe a draft quiz in no module. `special` is spread last, so a row states only
 * where it differs.
 */
const row = (
  appId: number,
  title: string,
  special: Partial<Listed> = {},
  modules: LearningContentListItem['modules'] = [],
) => ({
  learningContent: {
    appId,
    title,
    contentType: 'TRELVA',
    status: 'DRAFT',
    isTest: false,
    timestamp: '2031-05-04T12:00:00',
    creatorScreenName: 'Ann',
    ...special,
  },
  modules,
});
/**
 * Each row stands for a case: 7 has one module with a code and one without, 8 is a published test,
 * 9 is scheduled and belongs to the step editor, 10 depends on the Taskbase switch, 11 on the LTI
 * switch, and 12 has a status without a label. Tests refer to these ids and titles, so a change
 * here reaches many of them.
 */
const ROWS = [
  row(7, 'Knife care', { externalId: 'K-1' }, [{ code: 'KIT', title: 'Kitchen' }, { title: 'Safety' }]),
  row(8, 'Final test', { status: 'PLAY', isTest: true }),
  row(9, 'Wipe the bar', {
    contentType: 'MANUAL_TASK',
    status: 'SCHEDULED',
    startTimestamp: '2099-05-04T12:30:00',
  }),
  row(10, 'Change', { contentType: 'TASKBASE', status: 'CANCELLED' }),
  row(11, 'Angry guest', { contentType: 'ROLEPLAY_CHATBOT', status: 'PLAY' }),
  row(12, 'Outside', { contentType: 'XAPI', status: 'ARCHIVED' }),
];
const LIST = 'GET /rest/learning/management/content';
const BATCH = 'POST /rest/apps/game/status/batch/status';

/**
 * `setUp` is spread last and may replace any default, even the server. The "**" route accepts the
 * editors' addresses, so a test can follow a link without loading an editor. The general answer to
 * "POST /rest/apps/" lets an action succeed unless a test says otherwise.
 */
async function open(setUp: PageSetUp = {}) {
  const page = await openPage(CONTENT_LIBRARY, {
    routes: [
      { path: CONTENT_LIBRARY.slice(1), component: ContentLibraryPageComponent },
      { path: '**', children: [] },
    ],
    server: new FakeServer().on(LIST, () => ROWS).on('POST /rest/apps/', () => ({})),
    ...setUp,
  });
  const table = await page.table();
  const choose = async (title: string, entry: string) => {
    await table.row(title).press('actions_for');
    await page.press(entry);
  };
  // A row's checkbox carries the content's title as its name, so pressing the title ticks it.
  // Without titles the menu is opened with nothing ticked.
  const batch = async (entry: string, ...titles: string[]) => {
    for (const title of titles) {
      await table.row(title).press(title);
    }
    await page.press('batch_edit');
    await page.press(entry);
  };
  // The count includes the first load on opening: 2 means that the list was loaded again once.
  const expectLoads = (count: number) =>
    vi.waitFor(() => expect(page.server.asked(LIST)).toHaveLength(count));
  return { ...page, table, choose, batch, expectLoads };
}

/**
 * Searches the whole body, since a Material overlay is attached outside the page's own element.
 * Joining the texts into one string checks their order and that no further entry is there.
 */
const expectMenu = (entries: string) =>
  vi.waitFor(() => expect(new ViewHarness(document.body).texts('[role=menuitem]').join(' ')).toBe(entries));

describe('the content library', () => {
  // "KIT, Safety" shows the code going before the title, and the title standing in where a code is
  // missing. The last status is empty because ARCHIVED has no label.
  it('shows where each content stands, and leads to the editor of its type', async () => {
    const { table } = await open();
    expect(table.column('modules').slice(0, 2)).toEqual(['KIT, Safety', 'not_linked']);
    expect(table.column('status')).toEqual([
      'draft',
      'published',
      'scheduled',
      'unpublished',
      'published',
      '',
    ]);
    expect(
      ['Wipe the bar', 'Outside'].map(title =>
        table.row(title).host.querySelector('a')?.getAttribute('href'),
      ),
    ).toEqual([
      `${CONTENT_LIBRARY}/edit-new/9?type=MANUAL_TASK`,
      `${CONTENT_LIBRARY}/edit?mode=edit&type=XAPI&appId=12`,
    ]);
  });

  // The day is typed month first, so 5/4/2020 is sent as 2020-05-04.
  it('begins with the newest, and asks anew for its filters and its order', async () => {
    const { server, loader, type, table } = await open();
    await (await loader.getHarness(MatSelectHarness)).clickOptions({ text: 'scheduled' });
    await type('title', 'bar');
    await type('filter_date', '5/4/2020');
    await table.press('title');
    const queries = () => server.asked(LIST).map(address => address.split('?')[1]);
    // Changes to the filters may each cause a request, so only the latest has to hold them all.
    // The limit of 3000 ms is longer than the default of `vi.waitFor`.
    await vi.waitFor(
      () =>
        expect(queries().at(-1)).toBe(
          'externalId=&title=bar&module=&creationDate=2020-05-04&status=SCHEDULED&creator=&sortField=TITLE&order=ASC&page=0&pageSize=20',
        ),
      3000,
    );
    // The first query has no `status` at all: the filter's value ALL is sent as undefined, while
    // empty texts stay in the address.
    expect(queries()[0]).toBe(
      'externalId=&title=&module=&creationDate=&creator=&sortField=CREATION_DATE&order=DESC&page=0&pageSize=20',
    );
  });

  // Both switches are turned together: Taskbase content and chatbot content appear only when they
  // are on, the other four entries in both cases.
  it.each([
    [false, 'quizzes scenario_based_learning_content manual_task lti_learning_content'],
    [
      true,
      'quizzes taskbase_learning_content scenario_based_learning_content manual_task lti_learning_content roleplay_chatbot_content',
    ],
  ])('offers to create what the company has switched on: %s', async (isOn, entries) => {
    await (await open({ enterprise: { taskbaseQuizzesEnabled: isOn, openAiEnabled: isOn } })).press('create');
    await expectMenu(entries);
  });
});

describe('the menu of a content', () => {
  // "Change" appears twice to show that the Taskbase switch alone adds duplicate and export, and
  // "Angry guest" twice for the LTI entry. A published content has no delete entry.
  it.each<[string, PageSetUp, string]>([
    ['Knife care', {}, 'publish change_to_scheduled duplicate export delete'],
    ['Final test', {}, 'unpublish duplicate download_test_results export'],
    ['Wipe the bar', {}, 'publish reschedule remove_schedule duplicate export delete'],
    ['Change', { enterprise: { taskbaseQuizzesEnabled: false } }, 'publish delete'],
    ['Change', { enterprise: { taskbaseQuizzesEnabled: true } }, 'publish duplicate export delete'],
    ['Angry guest', {}, 'unpublish'],
    ['Angry guest', { config: { enableRoleplayChatbotLTI: true } }, 'unpublish lti_configuration'],
  ])('offers for "%s" with %j what may be done', async (title, setUp, entries) => {
    await (await open(setUp)).table.row(title).press('actions_for');
    await expectMenu(entries);
  });

  // An undefined `button` marks an action that asks no question. Publishing, unpublishing and
  // rescheduling need a press in the dialog first.
  it.each([
    ['Knife care', 'publish', 'publish', '/7/game/status?status=PLAY'],
    ['Final test', 'unpublish', 'unpublish', '/8/game/status?status=CANCELLED'],
    ['Wipe the bar', 'remove_schedule', undefined, '/9/game/status?status=DRAFT'],
    // The stored time has no zone: sent back unchanged, it is still the same moment.
    ['Wipe the bar', 'reschedule', 'schedule', '/9/game/schedule?startTimestamp=2099-05-04T12:30:00.000Z'],
  ])('changes "%s" by %s and loads the page again', async (title, entry, button, address) => {
    const { server, choose, dialog, expectLoads } = await open();
    await choose(title, entry);
    if (button) {
      await (await dialog()).press(button);
    }
    await expectLoads(2);
    // Decoding the address makes the colons of the time readable for the comparison. Comparing the
    // whole list also shows that exactly one change was sent.
    expect(
      server.asked('POST /rest/apps/').map(one => decodeURIComponent(one).split('/rest/apps')[1]),
    ).toEqual([address]);
  });

  // A known code gets its own text; one that the page doesn't know falls back to "server_error".
  it.each([
    ['INVALID_LEARNING_CONTENT', 'batch_editing_error_invalid_content_message'],
    ['NEW_CODE', 'server_error'],
  ])('says why a content is not published: %s', async (errorCode, message) => {
    const { server, choose, dialog, expectNotice } = await open();
    server.fail('/7/game/status', 400, { errorCode });
    await choose('Knife care', 'publish');
    await (await dialog()).press('publish');
    await expectNotice(message);
  });

  // The content is CANCELLED, so the question mentions answers too. The list is still loaded only
  // once at the end: a refused deletion must not cause a reload.
  it('says why a content of an unlock condition stays', async () => {
    const { server, choose, dialog, expectNotice } = await open();
    server.fail('/10/game/delete', 400, { errorCode: 'LEARNING_CONTENT_LINKED_TO_UNLOCK_CONDITION' });
    await choose('Change', 'delete');
    const question = await dialog();
    expect(question.text('p')).toBe('delete_quiz_levels_items_answers');
    await question.press('category_delete_confirm');
    await question.press('delete');
    await expectNotice('unable_delete_content_with_unlock_condition');
    expect(server.asked(LIST)).toHaveLength(1);
  });

  // The id 70 belongs to the copy, so an address with 7 or 9 would mean that the original had been
  // opened. A quiz goes to the ordinary editor, a manual task to the step editor's "duplicate"
  // address.
  it.each([
    ['Knife care', 'TRELVA', '/edit?mode=edit&type=TRELVA&appId=70'],
    ['Wipe the bar', 'MANUAL_TASK', '/duplicate/70?type=MANUAL_TASK'],
  ])('opens the copy of "%s" in its editor', async (title, contentType, editor) => {
    const { server, choose, address } = await open();
    // This answer has to win over the general one for "POST /rest/apps/" given in `open`. The quiz
    // editor's link is built from the copy's `contentType`, so the answer must include it.
    server.on('/game/duplicate', () => ({ appId: 70, contentType }));
    await choose(title, 'duplicate');
    await vi.waitFor(() => expect(address()).toBe(CONTENT_LIBRARY + editor));
  });
});

describe('a batch change', () => {
  it('needs a ticked row', async () => {
    const { batch, expectNotice, hasDialog } = await open();
    await batch('publish');
    await expectNotice('empty_content_list_error_message');
    expect(hasDialog()).toBe(false);
  });

  // Content 7 is refused in both cases. If 8 succeeds, a success notice appears beside the list of
  // refusals; if 8 fails as well, there is no notice.
  it.each([
    ['SUCCESSFUL', 'statuses_update_success'],
    ['FAILED', undefined],
  ])('lists what was refused, beside a content that ended %s', async (status, message) => {
    const { server, batch, dialog, notice, expectLoads, table } = await open();
    server.on(BATCH, () => [
      {
        id: 7,
        title: 'Knife care',
        externalId: 'K-1',
        status: 'FAILED',
        errorCode: 'NOT_ALLOW_DRAFT_TO_CANCELLED',
      },
      { id: 8, title: 'Final test', status },
    ]);
    await batch('unpublish', 'Final test', 'Knife care');
    await (await dialog()).press('unpublish');
    await expectLoads(2);
    // The ids come in the order of the list, 7 before 8, although 8 was ticked first.
    expect(JSON.stringify(server.sent(BATCH))).toBe('[{"quizIds":[7,8],"newStatus":"CANCELLED"}]');
    expect((await dialog()).texts('td').slice(0, 2)).toEqual([
      'K-1 – Knife care',
      'batch_editing_error_not_allow_draft_to_cancelled_message',
    ]);
    expect(notice()).toBe(message);
    // The ticks are gone after the reload, even for the content that was refused.
    expect(table.field('Knife care')?.checked).toBe(false);
  });

  // When the request as a whole fails, the selection stays and the user can try again without
  // ticking anew.
  it('keeps the ticks when its request fails', async () => {
    const { server, batch, dialog, expectNotice, table } = await open();
    server.fail(BATCH);
    await batch('remove_schedule', 'Wipe the bar');
    await (await dialog()).press('Remove');
    await expectNotice('server_error');
    expect(table.field('Wipe the bar')?.checked).toBe(true);
  });

  // The hour 24 is out of range and keeps the button disabled; with 9 the time is complete and can
  // be sent.
  it('schedules only for a complete time ahead', async () => {
    const { server, batch, dialog, expectLoads } = await open();
    server.on(BATCH, () => []);
    await batch('schedule', 'Knife care');
    const question = await dialog();
    await question.type('select_a_date', '5/4/2099');
    await question.type('hours', '24');
    await question.type('minutes_label', '30');
    expect(question.button('schedule')?.matches(':disabled')).toBe(true);
    await question.type('hours', '9');
    await question.press('schedule');
    await expectLoads(2);
    // Months count from 0 in `Date`, so 4 is May. Building the expected value from local time
    // keeps the test independent of the machine's time zone.
    expect(server.sent(BATCH)).toEqual([
      { quizIds: [7], newStatus: 'SCHEDULED', startTimestamp: new Date(2099, 4, 4, 9, 30).toISOString() },
    ]);
  });

  // Both ids travel in a single request, and the button stays disabled until the confirmation box
  // is ticked.
  it('deletes only after the box is ticked', async () => {
    const { server, batch, dialog, expectNotice } = await open();
    await batch('delete', 'Knife care', 'Change');
    const question = await dialog();
    expect(question.button('delete')?.matches(':disabled')).toBe(true);
    await question.press('category_delete_confirm');
    await question.press('delete');
    await expectNotice('contents_deleted_success');
    expect(server.sent('/batch/delete')).toEqual([[7, 10]]);
  });

  // The pair [7, 10] is refused with 404 because 10 is gone. Of the two, the fake gives a lookup
  // answer for 7 only, so the second request carries [7] and the user sees plain success.
  it('deletes what is left when a colleague has deleted one of them', async () => {
    const { server, batch, dialog, expectNotice } = await open();
    server
      .on('/batch/delete', ({ body }) => {
        if ((body as number[]).includes(10)) {
          throw new Refusal(404);
        }
      })
      .on('/rest/apps/7/game/get', () => ({ appId: 7 }));
    await batch('delete', 'Knife care', 'Change');
    const question = await dialog();
    await question.press('category_delete_confirm');
    await question.press('delete');
    await expectNotice('contents_deleted_success');
    expect(server.sent('/batch/delete')).toEqual([[7, 10], [7]]);
  });
});
