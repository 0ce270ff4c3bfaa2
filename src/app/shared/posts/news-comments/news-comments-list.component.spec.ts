/*
 * Checks the comment list through its rendered page: paging back to earlier comments, who gets
 * which buttons, the menu, deleting and editing. Most cases call `show`, which renders the list
 * for user 1 with a pending save and collects the pages asked for; they then click, feed new
 * inputs as a parent would, and look at the page or the outputs. The case about comments written
 * meanwhile needs no component: it runs `loadMissingComments` directly against an in-memory list.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Subject, firstValueFrom, of } from 'rxjs';
import { setUpClient } from '@testing/client';
import { loadMissingComments } from './load-missing-comments';
import { NewsCommentsListComponent } from './news-comments-list.component';
import type { CommentEdit, PostComment } from './post-comment';

const ANN = { userId: 1, screenName: 'Ann' };
const BEA = { userId: 2, screenName: 'Bea' };
/**
 * Written by Bea unless told otherwise, so with `currentUserId` 1 the default comment belongs to
 * somebody else.
 */
const newsComment = (messageId: number, user = BEA): PostComment => ({
  messageId,
  parentId: 5,
  message: `Text ${messageId}`,
  timestamp: '2026-01-05T08:00:00Z',
  user,
  likesCount: 0,
});
const comments = (count: number) => Array.from({ length: count }, (_, index) => newsComment(index + 1));

describe('comments', () => {
  async function show(inputs: Record<string, unknown>) {
    // Stays open until a test ends it, which leaves an edit under way for as long as the test
    // needs.
    const saved = new Subject<void>();
    const editComment = vi.fn((_: CommentEdit) => saved);
    setUpClient();
    const fixture = TestBed.createComponent(NewsCommentsListComponent);
    // Sets inputs by name and waits for rendering, since the component is OnPush and the page
    // would otherwise still show the old state.
    const set = async (values: Record<string, unknown>) => {
      Object.entries(values).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
      await fixture.whenStable();
    };
    // The test's own inputs come last, so they override these defaults; `commentList` is required
    // and has to be among them.
    await set({ currentUserId: 1, editComment, ...inputs });
    const pages: number[] = [];
    // Subscribed before the first click, because an output does not repeat earlier values.
    fixture.componentInstance.loadPrevious.subscribe(page => pages.push(page));
    const host = fixture.nativeElement as HTMLElement;
    const click = async (selector: string) => {
      host.querySelector<HTMLElement>(selector)!.click();
      await fixture.whenStable();
    };
    return { host, fixture, set, click, pages, editComment, saved };
  }

  // Only a partly loaded list offers more: with nothing loaded, or with 12 of 12, the text is
  // empty or its element absent.
  it.each([
    [0, 12, ''],
    [5, 12, '5/12'],
    [12, 12, ''],
  ])('with %d of %d loaded, offers the earlier ones: "%s"', async (loaded, totalComments, expected) => {
    const { host } = await show({ commentList: comments(loaded), totalComments });
    expect(host.querySelector('.previous span')?.textContent ?? '').toBe(expected);
  });

  it('asks for the next page, again after a failure, and leaves none out when comments come and go', async () => {
    // The page is the number of loaded comments divided by five, rounded down: 5 gives page 1, and
    // still 1 after the failure because the list has not grown, then 10 gives 2.
    const { set, click, pages } = await show({ commentList: comments(5), totalComments: 30 });
    await click('.previous button');
    await set({ loadingState: 'failed' });
    await click('.previous button');
    await set({ loadingState: undefined, commentList: comments(10) });
    await click('.previous button');
    // Two of the fifteen were deleted: the next page has moved up.
    await set({ commentList: comments(13), totalComments: 28 });
    // 13 / 5 rounds down to 2, so page 2 is asked for again. It overlaps with what is there,
    // whereas page 3 would skip the comments that moved up.
    await click('.previous button');
    expect(pages).toEqual([1, 1, 2, 2]);
  });

  it.each([0, 3, 5, 12])(
    'brings some at each press until all are there, with %d written by others meanwhile',
    async count => {
      // Oldest first, one minute apart. The last `count` of them are the ones written after the
      // list was first loaded.
      const all = comments(17 + count).map((comment, minute) => ({
        ...comment,
        timestamp: new Date(2026, 0, 5, 8, minute).toISOString(),
      }));
      // Pages count from the newest comment, so each new one pushes the older ones further back.
      const load = (page: number) => of(all.toReversed().slice(page * 5, page * 5 + 5));
      // The five newest of the original 17. With a `count` of 3 there are 20 in all, of which 12
      // earlier and 3 later ones are still unknown.
      let known = all.slice(12, 17);
      const press = async () => {
        const found = await firstValueFrom(loadMissingComments(load, Math.floor(known.length / 5), known));
        // Filtering `all` keeps the order and drops duplicates, however the answer overlaps with
        // what is known.
        known = all.filter(comment => known.includes(comment) || found.includes(comment));
      };
      // Ends as soon as a press brings nothing new, so a stuck loader fails at the comparison
      // below instead of looping forever.
      for (let before = 0; before < known.length && known.length < all.length;) {
        before = known.length;
        await press();
        // The earlier ones come first.
        expect(known[0] === all[0] || known.length <= 17).toBe(true);
      }
      expect(known).toEqual(all);
      // One more press with everything known must neither fail nor add anything.
      await press();
      expect(known).toEqual(all);
    },
  );

  it.each([
    ['one who wrote it', ANN, false, ['edit', 'delete']],
    ['one who may delete all', BEA, true, ['delete']],
    ['one reader', BEA, false, []],
  ])('offers %s what can be done', async (_, user, hasDeletePermissions, expected) => {
    const { host } = await show({ commentList: [newsComment(1, user)], hasDeletePermissions });
    const buttons = [...host.querySelectorAll('header button')];
    expect(buttons.map(button => button.getAttribute('aria-label'))).toEqual(expected);
  });

  it.each([
    ['a right click', () => new PointerEvent('contextmenu', { pointerType: 'mouse', cancelable: true })],
    ['Enter', () => new KeyboardEvent('keydown', { key: 'Enter', cancelable: true })],
  ])(
    'opens its menu by %s in a window too narrow for the buttons, and keeps the keyboard’s place',
    async (_, act) => {
      const { host } = await show({ commentList: [newsComment(1, ANN), newsComment(2)] });
      const [own, other] = host.querySelectorAll<HTMLElement>('article');
      // Only a comment that offers actions can be reached by keyboard; user 1 may do nothing with
      // Bea's.
      expect([own!.tabIndex, other!.tabIndex]).toEqual([0, -1]);
      // Bea's comment gets the event first: the two items expected below are then those of Ann's
      // comment alone.
      other!.dispatchEvent(act());
      own!.dispatchEvent(act());
      // Looked up in the document, since the menu opens in an overlay outside the component's
      // element.
      await vi.waitFor(() => expect(document.querySelectorAll('[role=menuitem]')).toHaveLength(2));
      document.querySelector<HTMLElement>('.cdk-overlay-backdrop')!.click();
      await vi.waitFor(() => expect(document.activeElement).toBe(own));
    },
  );

  it('takes a double click on a bin for one, although the next comment has moved under it', async () => {
    // A fixed clock makes the gap between clicks exact: 1200 is 200 ms after the deletion and is
    // ignored, 2000 is 1000 ms after it and counts, the limit being 600.
    const now = vi.spyOn(performance, 'now').mockReturnValue(1000);
    const { fixture, set, click } = await show({ commentList: comments(3), hasDeletePermissions: true });
    const deleted: number[] = [];
    fixture.componentInstance.deleteComment.subscribe(id => deleted.push(id));
    await click('[aria-label=delete]');
    // Comment 1 is gone, so the same selector now finds the bin of comment 2.
    await set({ commentList: comments(3).slice(1) });
    now.mockReturnValue(1200);
    await click('[aria-label=delete]');
    expect(deleted).toEqual([1]);
    now.mockReturnValue(2000);
    await click('[aria-label=delete]');
    expect(deleted).toEqual([1, 2]);
    now.mockRestore();
  });

  it('shows and changes the comments of streams too, and keeps the text when that fails', async () => {
    // The stream shape, with other field names than `newsComment`; `readComment` brings both under
    // one name.
    const comment: PostComment = {
      id: 8,
      streamPostId: 5,
      message: '<b>Hi</b>',
      author: ANN,
      createdOn: '2026-01-05T08:00:00Z',
      likesInfo: { likesCount: 2, userLikeTimestamp: '2026-01-05T08:00:00Z' },
    };
    const { host, fixture, click, editComment, saved } = await show({ commentList: [comment] });
    // The tags must appear as plain text and not become markup.
    expect(host.querySelector('p.text')?.textContent).toBe('<b>Hi</b>');
    expect(host.querySelector('footer button')?.getAttribute('aria-pressed')).toBe('true');

    await click('header button');
    const field = host.querySelector('textarea')!;
    const write = (text: string) => {
      field.value = text;
      // Angular's forms take over a typed text on the `input` event; setting `value` alone would
      // not reach the control.
      field.dispatchEvent(new Event('input'));
    };
    // Blank text must not be sent.
    write('  ');
    await click('.actions button:last-child');
    expect(editComment).not.toHaveBeenCalled();
    write(' Hello ');
    await click('.actions button:last-child');
    // The second press comes while `saved` is still open, so it must not send the text again.
    await click('.actions button:last-child');
    expect(editComment.mock.calls).toEqual([[{ parentId: 5, commentId: 8, message: 'Hello' }]]);
    saved.error(new HttpErrorResponse({ status: 0 }));
    await fixture.whenStable();
    // The untrimmed text is back, although the trimmed one was sent: the user goes on from exactly
    // what was typed.
    expect(host.querySelector('textarea')?.value).toBe(' Hello ');
  });
});
