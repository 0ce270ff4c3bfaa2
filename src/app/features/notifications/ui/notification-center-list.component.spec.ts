/*
 * Renders the list with made-up records and checks the links, the dialog and the text that come
 * out. `show` fills in what a record leaves out, so each test names only the fields it is about.
 * The dialog service is replaced by a spy, which means no dialog is really opened.
 */
import { TestBed } from '@angular/core/testing';
import { NotificationDTO, NotificationType } from '@app/api/model/notification-dto';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { setUpClient } from '@testing/client';
import { NotificationCenterListComponent } from './notification-center-list.component';

describe('NotificationCenterListComponent', () => {
  const open = vi.fn();

  // One test sets the time zone through the environment; without this the later ones would run in
  // it too.
  afterEach(() => vi.unstubAllEnvs());

  // Ids are the positions in the arguments unless a record brings its own, which keeps them unique
  // as the list tracks its rows by them. `objectId` is 5 by default, and there is no
  // `parentObjectId`.
  async function show(...records: Partial<NotificationDTO>[]): Promise<HTMLElement> {
    setUpClient({ providers: [{ provide: DialogService, useValue: { open } }] });
    const fixture = TestBed.createComponent(NotificationCenterListComponent);
    const notification = { notificationId: 1, objectId: 5, title: 'Ann posted', timestamp: '', read: false };
    fixture.componentRef.setInput(
      'notificationsList',
      records.map((record, notificationId) => ({ ...notification, notificationId, ...record })),
    );
    await fixture.whenStable();
    return fixture.nativeElement;
  }

  // In the addresses 5 is the object and 3 its parent, which shows which of the two each type
  // uses. Types without a page, and one that the client doesn't know, still get a row but no link.
  it.each<[NotificationType, string | undefined]>([
    ['NEW_LEARNING_CONTENT', '/learn/3/content/5'],
    ['NEW_LEARNING_SECTION_COMING_UP', '/learn/modules/3/content?sectionId=5'],
    ['NEW_LEARNING_COURSE', '/learn/courses/5'],
    ['NEW_LEARNING_MODULE', '/learn/modules/5/overview'],
    ['NEW_LEARNING_EVENT_COMING_UP', '/learn/events/5'],
    ['NEW_LEARNING_EVENT_STARTED', '/learn/events/5'],
    ['NEW_COACHING_REQUEST', '/coaching/received-requests/3/5'],
    ['NEW_COACHING_REQUEST_FEEDBACK', '/coaching/reviews/3/5'],
    ['NEW_STREAM_POST', '/streams/subscribed/category/parent/details/3/posts/5'],
    ['NEW_STREAM_POST_COMMENT', '/streams/subscribed/category/parent/details/3/posts/5'],
    ['NEW_SURVEY', '/home/survey/5'],
    ['NEW_NEWS_POST', '/home/5'],
    ['NEW_NEWS_POST_COMMENT', '/home/3'],
    ['NEW_NEWS_POST_COMMENT_FOLLOW', '/home/3'],
    ['NEW_ALERT', undefined],
    ['NEW_LEADERBOARD_HIGH_SCORE', undefined],
    ['NEW_IDEA' as NotificationType, undefined],
  ])('leads from %s to %s', async (type, address) => {
    const list = await show({ type, parentObjectId: 3 });
    // Undefined comes only from a missing link; a link without `href` would give null and fail the
    // test.
    expect(list.querySelector('a')?.getAttribute('href')).toBe(address);
    expect(list.textContent).toContain('Ann posted');
  });

  // No `parentObjectId` is passed, so the address of the content can't be formed.
  it('says that a content is unavailable which stands in no module', async () => {
    const list = await show({ type: 'NEW_LEARNING_CONTENT' });
    expect(list.querySelector('a')?.getAttribute('href')).toBe('/error/unavailable');
  });

  it('explains on small screens that answers to surveys are read on a computer', async () => {
    // A read row has no menu button, so the first button found is the row itself.
    const list = await show({ type: 'NEW_SURVEY_RESPONSE', read: true });
    list.querySelector('button')!.click();
    expect(open).toHaveBeenCalledExactlyOnceWith(expect.any(Function), {
      data: { title: 'not_supported', message: 'survey_response_not_supported', buttonText: 'okay' },
    });
  });

  // The timestamp carries no zone and is taken as UTC: 08:45 becomes 17:45 in Tokyo, nine hours
  // ahead. Markup in a title stays plain text. The second row has neither body nor time, so no
  // colon or date follows its name.
  it('shows titles and texts as they were written, and what is still unread', async () => {
    vi.stubEnv('TZ', 'Asia/Tokyo');
    const list = await show(
      { title: '<i>Ann</i>', body: 'a < b', timestamp: '2026-12-24T08:45:00' },
      { title: 'Ben', body: '', read: true },
    );
    const rows = [...list.querySelectorAll('li')].map(row => row.textContent?.replace(/\s+/g, ' ').trim());
    expect(rows).toEqual(['unread: <i>Ann</i>: a < b December 24, 2026 5:45 PM', 'Ben']);
    // One for two rows: only the unread row offers the menu.
    expect(list.querySelectorAll('[aria-haspopup=menu]')).toHaveLength(1);
  });
});
