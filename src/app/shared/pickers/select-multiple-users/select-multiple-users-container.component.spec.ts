/*
 * Tests the choice of users from the typed text to the request and back, with a host that holds
 * the chosen users as a real caller would. Requests to the search are held back until a test
 * answers or fails them, which lets it decide the order of the answers. Time is faked, so a test
 * has to settle before a typed text turns into a request and before an answer is drawn.
 */
import { CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { TestKey } from '@angular/cdk/testing';
import { Component, signal } from '@angular/core';
import { FakeServer, HeldRequest } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { SearchSelectHarness } from '../search-select/search-select.harness';
import { SelectMultipleUsersContainerComponent } from './select-multiple-users-container.component';
import { SelectableUser } from './select-multiple-users.component';

const user = (userId: number): SelectableUser => ({ userId, screenName: `User ${userId}` });
/**
 * Consecutive ids: users(20, 3) gives the users 20, 21 and 22.
 */
const users = (from: number, count: number) =>
  Array.from({ length: count }, (_, index) => user(from + index));

@Component({
  imports: [SelectMultipleUsersContainerComponent],
  template: `
    <trelva-select-multiple-users-container
      [users]="chosen()"
      [filterUserId]="2"
      (addUser)="chosen.set([...chosen(), $event])"
      (removeUser)="remove($event)"
    />
  `,
})
class Host {
  /**
   * One chosen user from the start who can't be removed; user 2 is kept out of the offer by the
   * template above.
   */
  readonly chosen = signal<SelectableUser[]>([{ ...user(9), isPermanent: true }]);

  remove(removed: SelectableUser): void {
    this.chosen.update(chosen => chosen.filter(({ userId }) => userId !== removed.userId));
  }
}

describe('choosing users', () => {
  // The faked clock also runs on with real time, so that code awaiting a timer inside the harness
  // or the page doesn't hang.
  beforeEach(() => vi.useFakeTimers({ shouldAdvanceTime: true }));
  afterEach(() => {
    vi.useRealTimers();
    // Takes back the spy on the viewport's prototype, which would otherwise stay in place for the
    // tests that follow.
    vi.restoreAllMocks();
  });

  const setup = async () => {
    const server = new FakeServer();
    const waiting = server.hold('/rest/users/search/simple');
    const page = await openPage(Host, { server });
    const picker = await page.loader.getHarness(SearchSelectHarness);
    const request = () => {
      // Takes the one waiting request out of the list. It also fails if there is none or a second
      // one, so each use checks that nothing superfluous was asked.
      expect(waiting).toHaveLength(1);
      return waiting.pop()!;
    };
    // Text and page in short: "ann/0" is the first page for "ann", and "/0" the first page without
    // a text.
    const asked = ({ request: { params } }: HeldRequest) => `${params.get('filter')}/${params.get('page')}`;
    const settle = async () => {
      // Long enough for the typed text to count as settled.
      await vi.advanceTimersByTimeAsync(600);
      await page.settle();
    };
    const scroll = async (top: number) => {
      const list = page.host.querySelector('cdk-virtual-scroll-viewport')!;
      list.scrollTop = top;
      list.dispatchEvent(new Event('scroll'));
      await settle();
    };
    return { waiting, host: page.component, picker, request, asked, settle, scroll };
  };

  it('adds and removes users, but not those that must stay', async () => {
    const { host, picker, request, settle } = await setup();
    request().answer(users(0, 5));
    await settle();
    // Five users were sent, and user 2 is missing as the filtered one.
    expect(await picker.getRows()).toEqual(
      ['User 0', 'User 1', 'User 3', 'User 4'].map(name => expect.stringContaining(name)),
    );

    await picker.choose('User 1');
    // Three steps down from no active row reach index 2. As user 2 isn't offered, that is User 3.
    await picker.press(TestKey.DOWN_ARROW, TestKey.DOWN_ARROW, TestKey.DOWN_ARROW, TestKey.ENTER);
    expect(await picker.getChosen()).toEqual(['User 9', 'User 1', 'User 3']);
    await picker.remove('User 1');
    // User 9 is among the chips, as checked above, so what fails here is finding a remove button.
    await expect(picker.remove('User 9')).rejects.toThrow();
    expect(host.chosen().map(({ userId }) => userId)).toEqual([9, 3]);
  });

  it('searches once the text has settled and drops the answer to an earlier text', async () => {
    const { picker, request, asked, settle } = await setup();
    const first = request();
    expect(asked(first)).toBe('/0');
    await picker.search('ann');
    await settle();
    const second = request();
    expect(asked(second)).toBe('ann/0');
    // The later search is answered first. The five users that then arrive for the empty text must
    // not replace its empty result.
    second.answer([]);
    first.answer(users(0, 5));
    await settle();
    expect(await picker.getMessage()).toBe('no_data_found');

    await picker.leave();
    expect(await picker.getSearchText()).toBe('');
    await settle();
    // Leaving the field emptied the text, and that is a search of its own.
    expect(asked(request())).toBe('/0');
  });

  it('takes Enter for nobody from an earlier search', async () => {
    vi.spyOn(CdkVirtualScrollViewport.prototype, 'scrollToIndex').mockReturnValue();
    const { picker, request, settle } = await setup();
    request().answer(users(0, 2));
    await settle();
    const chosenByEnter = async () => {
      await picker.press(TestKey.DOWN_ARROW, TestKey.ENTER);
      return picker.getChosen();
    };
    await picker.search('user 5');
    // The field says "user 5" but the last searched text is still empty, so Enter is ignored.
    expect(await chosenByEnter(), 'before the search').toEqual(['User 9']);
    await settle();
    // Now the text has been searched, but the rows still belong to the earlier search and count as
    // outdated.
    expect(await chosenByEnter(), 'before its answer').toEqual(['User 9']);
    request().answer(users(5, 1));
    await settle();
    // The new first item has reset the active row, so one step down lands on User 5.
    expect(await chosenByEnter()).toEqual(['User 9', 'User 5']);
  });

  it('loads on at its end until a page is not full', async () => {
    const { waiting, picker, request, asked, settle, scroll } = await setup();
    request().answer(users(0, 20));
    await settle();
    await scroll(300);
    // Twenty users less the filtered one are 19 rows of 60 pixels, 1140 in all. At 300 the drawn
    // rows don't reach the last one yet.
    expect(waiting).toEqual([]);
    await scroll(900);
    const next = request();
    expect(asked(next)).toBe('/1');
    next.answer(users(20, 3));
    // With three more there are 22 rows, and this offset starts at row 19. The end is reached
    // again, but the short page was the last.
    await scroll(1140);
    expect(waiting).toEqual([]);
    expect((await picker.getRows()).at(-1)).toContain('User 22');
  });

  it('says that a search failed and tries it again', async () => {
    const { request, settle, picker } = await setup();
    request().fail(500);
    await settle();
    // Looked up in the document, because the button stands outside the search select that the
    // harness covers.
    const button = document.querySelector<HTMLElement>('trelva-paged-list-end button')!;
    button.click();
    // No settling in between: trying again sends the request at once, without the delay that
    // typing has.
    request().answer(users(0, 1));
    await settle();
    expect(await picker.getRows()).toEqual([expect.stringContaining('User 0')]);
  });
});
