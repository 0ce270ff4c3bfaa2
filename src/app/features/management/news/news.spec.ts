/*
 * Plays through the lists of scheduled and archived posts against a fake server. A test opens a
 * list, presses an action, answers the dialog and waits for the notice, then compares which
 * requests went out. Replies are changed while the page is open, to act out failures and what
 * colleagues do in the meantime.
 */
import { FakeServer } from '@testing/fake-server';
import { Page, openPage } from '@testing/page';
import { newsArchiveRoutes, scheduledNewsRoutes } from './news.routes';

/**
 * The year 2999 keeps the post in the future whenever the tests run.
 */
const POST = {
  ...{ messageId: 7, messageType: 'NEWS', title: 'Menu', message: '<p>Rhubarb</p>', tags: ['Spring'] },
  ...{
    commentsDisabled: true,
    markAsReadEnabled: true,
    icon: { mediaUUID: 'icon' },
    attachedMedia: [{ mediaUUID: 'file' }],
  },
  user: { userId: 2, screenName: 'Bob' },
  scheduleTimestamp: '2999-03-01T10:00:00',
};

/**
 * List and details answer with different titles, 'Menu, as it was' and 'Menu', so a request built
 * from the row instead of the current post would show. The areas are mounted at short addresses of
 * their own, without the management frame.
 */
function open(address: string, target: object = {}) {
  return openPage(address, {
    routes: [
      { path: 'planned', children: scheduledNewsRoutes },
      { path: 'archive', children: newsArchiveRoutes },
    ],
    server: new FakeServer()
      .on('/managed/list', () => [{ ...POST, target, title: 'Menu, as it was' }])
      .on('/7/details', () => ({ ...POST, target }))
      .on('POST /messages/7/', () => POST),
  });
}

/**
 * Keeps what follows the question mark, with one element for each load of a list, so the length
 * tells how often it was loaded.
 */
const queries = ({ server }: Page) => server.asked('/managed/list').map(address => address.split('?')[1]);

describe('scheduled news', () => {
  // The server describes the audience as objects, while an edit takes ids: one team 4 becomes
  // teamIds [4], two teams become [4, 5].
  it.each([
    [{ enterprise: { enterpriseId: 1 } }, { enterpriseIds: [1] }],
    [{ team: { teamId: 4 } }, { teamIds: [4] }],
    [{ teams: [{ teamId: 4 }, { teamId: 5 }] }, { teamIds: [4, 5] }],
  ])('change nothing but the time of a post, as it is now, for %j', async (target, audience) => {
    const page = await open('/planned', target);
    await page.press('actions_for');
    await page.press('reschedule');
    await (await page.dialog()).press('schedule');
    await page.expectNotice('scheduled_post_updated_successfully');
    // The edit carries the whole post, so a field missing here would fail the test. The title
    // comes from the details, icon and attachedMedia go out as iconDTO and attachedMediaDTO, and
    // the time keeps its hour, now written in UTC.
    expect(page.server.sent('/7/edit')).toEqual([
      {
        ...{ messageType: 'NEWS', title: 'Menu', message: '<p>Rhubarb</p>', tags: ['Spring'], ...audience },
        ...{ commentsDisabled: true, markAsReadEnabled: true, iconDTO: { mediaUUID: 'icon' } },
        attachedMediaDTO: [expect.objectContaining({ mediaUUID: 'file' })],
        scheduleTimestamp: '2999-03-01T10:00:00.000Z',
      },
    ]);
  });

  it('are neither taken from their readers nor published anew when they are out meanwhile', async () => {
    const page = await open('/planned');
    // Set only after the list has loaded: the row still shows a scheduled post, while its details
    // no longer have a time, which means that it is out.
    page.server.on('/7/details', () => ({ ...POST, target: {}, scheduleTimestamp: undefined }));
    await page.press('actions_for');
    await page.press('reschedule');
    await (await page.dialog()).press('schedule');
    await page.expectNotice('cant_edit_after_post_published');
    // No edit was sent, and the list was loaded twice, on opening and once more after the refusal.
    expect([page.server.sent('/7/edit'), queries(page)]).toEqual([
      [],
      [expect.anything(), expect.anything()],
    ]);
    await page.press('actions_for');
    await page.press('publish_news');
    await (await page.dialog()).press('publish');
    await page.expectNotice('post_created_successfully');
    // The user is told of success although no request went out, because the post was already
    // published.
    expect(page.server.sent('/7/publish')).toEqual([]);
  });

  // Each row names the menu entry, the button in its dialog, the address called, and the notices
  // after a failure and after a success.
  it.each([
    ['reschedule', 'schedule', '/7/edit', 'post_schedule_error_alert', 'scheduled_post_updated_successfully'],
    ['publish_news', 'publish', '/7/publish', 'post_published_error_alert', 'post_created_successfully'],
    ['delete', 'delete', '/7/delete', 'server_error', 'scheduled_post_deleted_successfully'],
  ])(
    'tell how "%s" ended, and load again only after a success',
    async (entry, button, address, failure, success) => {
      const page = await open('/planned');
      const act = async (notice: string) => {
        await page.press('actions_for');
        await page.press(entry);
        await (await page.dialog()).press(button);
        await page.expectNotice(notice);
      };
      // The failure comes first, so the second attempt also shows that the same open page can
      // still be used after it.
      page.server.fail(address);
      await act(failure);
      page.server.heal(address);
      await act(success);
      // Two loads are the one on opening and the one after the success; a load after the failure
      // would make three. Both ask for the first page with the earliest post on top.
      expect(queries(page)).toEqual(
        Array(2).fill(
          'sortField=scheduleTimestamp&order=ASC&newsStatus=SCHEDULED&authorName=&page=0&pageSize=20',
        ),
      );
    },
  );
});

describe('the archive', () => {
  // The restore request fails with 404 in both cases, and the details decide what that means.
  // Without deletedOn the post is back and success is reported; with it the post is still deleted
  // and is reported as gone.
  it.each([
    ['restored', { messageId: 7 }, 'news_successfully_restored'],
    ['not', { messageId: 7, deletedOn: '2026-01-06T08:00:00' }, 'record_or_link_gone'],
  ])('tells how it stands with a post that a colleague has %s', async (_, stored, notice) => {
    const page = await open('/archive');
    page.server.fail('/7/managed/undelete', 404).on('/7/details', () => stored);
    await page.press('restore: Menu, as it was');
    await (await page.dialog()).press('restore');
    await page.expectNotice(notice);
  });

  it('restores a post only when that is confirmed, and keeps its order', async () => {
    const page = await open('/archive');
    // Sorts by another column, which loads the list a second time and gives the restore an order
    // to keep.
    await page.press('deleted_by');
    // Cancel comes first, so a request sent in spite of it would add to the count below.
    for (const answer of ['cancel', 'restore']) {
      await page.press('restore: Menu, as it was');
      await (await page.dialog()).press(answer);
    }
    await page.expectNotice('news_successfully_restored');
    expect(page.server.asked('/7/managed/undelete')).toHaveLength(1);
    // The three loads are the opening by deletedfinal, the change to deletedby and the one after
    // the restore, which still sorts by deletedby. The cancelled dialog adds none.
    expect(queries(page)).toEqual(
      ['deletedfinal', 'deletedby', 'deletedby'].map(
        field => `sortField=${field}&order=ASC&page=0&pageSize=20`,
      ),
    );
  });
});
