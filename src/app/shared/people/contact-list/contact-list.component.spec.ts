/*
 * Tests the contact list against a fake server: paging with the current user left out, starting
 * chats that are answered late, and failure as opposed to an empty result. Replies are built with
 * `pageOf` or written out, and the tests read the rendered rows, buttons and address.
 */
import { fakeIntersectionObserver } from '@testing/fake-intersection-observer';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { ContactListComponent } from './contact-list.component';

/**
 * Ids start at 1, which is the current user's in these tests. So `pageOf(3)` gives two rows, and
 * `pageOf(1)` none.
 */
const pageOf = (count: number) => ({
  items: Array.from({ length: count }, (_, index) => ({
    contact: { userId: index + 1, screenName: `Person ${index + 1}` },
  })),
});

describe('the list of contacts', () => {
  // Takes back the faked observer and height, which would otherwise carry over into the next
  // tests.
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  it('leaves the current user out, and counts their page as full all the same', async () => {
    fakeIntersectionObserver({ isInView: true });
    // The viewport renders as many rows as fit its height: 2000 / 70 is over 28, enough for all
    // 20.
    vi.spyOn(Element.prototype, 'clientHeight', 'get').mockReturnValue(2000);
    const last = { items: [{ contact: { userId: 21, screenName: 'Zoe' } }] };
    const server = new FakeServer().on('page=0', () => pageOf(20)).on('page=1', () => last);
    const page = await openPage(ContactListComponent, { server });
    // 19 rows of the first page and Zoe from the second, which is loaded although the first shows
    // fewer than 20.
    await vi.waitFor(() => expect(page.texts('a')).toHaveLength(20));
    expect([page.texts('a')[0], page.texts('a')[19]]).toEqual(['Person 2', 'Zoe']);
    expect(page.button(/start_a_chat/)).toBeUndefined();
  });

  it.each([
    ['in their order', [0, 1]],
    ['in the other order', [1, 0]],
  ])('opens the chat that was asked for last, when two start late %s', async (_, answers) => {
    const server = new FakeServer().on('/contacts/list', () => pageOf(3));
    const starts = server.hold('POST /chat');
    const page = await openPage(ContactListComponent, { server, inputs: { isChatEnabled: true } });
    await vi.waitFor(() => expect(page.texts('a')).toHaveLength(2));
    await page.press('start_a_chat: Person 2');
    await page.press('start_a_chat: Person 3');
    for (const place of answers) {
      // Place 0 answers for Person 2 with channel 52, place 1 for Person 3 with 53. Whichever
      // comes last, 53 has to be open at the end.
      starts[place]!.answer({ channelId: 52 + place });
      await page.settle();
    }
    expect(page.address()).toBe('/messages/53');
  });

  it('tells a failure from finding nobody', async () => {
    const server = new FakeServer().fail('/contacts/list');
    const page = await openPage(ContactListComponent, { server });
    await vi.waitFor(() => expect(page.text()).toContain('loading_failed'));
    expect(page.text()).not.toContain('no_contacts_found');

    // The new answer holds only the current user, so a successful retry ends in the empty view.
    server.on('/contacts/list', () => pageOf(1));
    await page.press('try_again');
    expect(page.text()).toContain('no_contacts_found');
  });
});
