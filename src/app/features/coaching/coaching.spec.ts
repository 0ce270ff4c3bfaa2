/*
 * Tests the coaching pages as a user meets them: a page is opened by its address, buttons are
 * pressed by their text keys, and a fake server answers, holds back or fails the requests. Holding
 * an answer lets a test choose the order in which answers arrive. The checks look mainly at the
 * texts on the page, the address and what the server was asked. The tests in the group get a fresh
 * server before each run, while the last test builds its own with other routes.
 */
import { TestBed } from '@angular/core/testing';
import { ReviewRatingDTO } from '@app/api/model/review-rating-dto';
import { PendingWork } from '@app/core/events/pending-work';
import { nextTask } from '@app/core/util/next-task';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { FakeServer } from '@testing/fake-server';
import { Page, openPage } from '@testing/page';
import { coachingRoutes } from './coaching.routes';
import { ratingCriteriaRoutes } from './criteria/rating-criteria.routes';
import { createRequestForm, toNewReview } from './data/request-form';
import { CoachingActions } from './state';

const OVERALL = { id: 1, title: 'Overall', sortIndex: 0 };
const VOICE = { id: 2, title: 'Voice', sortIndex: 1 };
const media = { mediaUUID: 'm', mime: 'image/png', url: '/m.png', name: 'm.png' };

/**
 * The id is that of the rating; the review's id stays 7, hence addresses such as reviews/7/1.
 * VOICE is listed before OVERALL against their sortIndex, so a page that shows 'Overall' first
 * must have sorted them. `more` replaces whole top-level fields and isn't merged into the review.
 */
const request = (id: number, more: Partial<ReviewRatingDTO> = {}): ReviewRatingDTO => ({
  id,
  reviewer: { userId: 2, screenName: 'Ben' },
  ratingScores: [],
  review: {
    id: 7,
    title: `Pitch ${id}`,
    description: '',
    media,
    shareable: true,
    ratingCriteria: [VOICE, OVERALL],
    requestTime: '2026-03-01 10:00:00',
    author: { userId: 3, screenName: 'Cleo' },
  },
  ...more,
});
/**
 * Consecutive ids: requests(21, 3) gives 21, 22 and 23.
 */
const requests = (from: number, count: number) =>
  Array.from({ length: count }, (_, index) => request(from + index));
const titles = (page: Page) => page.texts('trelva-coaching-list-card .title');

describe('coaching', () => {
  let server: FakeServer;
  // The catch-all route lets the app go to addresses outside coaching, such as the error page,
  // where the router would otherwise fail for want of a match.
  const open = (address: string) =>
    openPage(`/coaching/${address}`, {
      server,
      routes: [
        { path: 'coaching', children: coachingRoutes },
        { path: '**', children: [] },
      ],
    });
  // Asks for the next page through the store, so no scrolling is needed.
  const loadMore = (page: Page) => {
    page.store.dispatch(CoachingActions.sentListNextPage({ sortBy: 'DATE_DESC' }));
    return page.settle();
  };

  beforeEach(() => {
    // Twenty sent requests fill a page, as the pageSize=20 checked below shows. Rating 99 can be
    // opened but is in neither list.
    server = new FakeServer()
      .on('GET /rest/reviews', () => requests(1, 20))
      .on('/rest/reviews/ratings', () => [request(50)])
      .on('GET /rest/reviews/7/1', () => request(1))
      .on('GET /rest/reviews/7/99', () => request(99));
  });

  it('drops the late page of the other list, and shows none of its cards meanwhile', async () => {
    const page = await open('reviews');
    // With both answers held, the second page of the sent list can be made to arrive after the
    // received list has taken its place.
    const sent = server.hold('GET /rest/reviews');
    const received = server.hold('/rest/reviews/ratings');
    await loadMore(page);
    await page.press('received_request');
    // No cards could also mean an empty list, so the text for that must be missing while the
    // answer is awaited.
    expect(titles(page)).toEqual([]);
    expect(page.text()).not.toContain('received_requests_empty');

    received[0]!.answer([request(50)]);
    // Were the late page added, 'Pitch 21' to 'Pitch 23' would show up beside 'Pitch 50'.
    sent[0]!.answer(requests(21, 3));
    await page.settle();
    expect(titles(page)).toEqual(['Pitch 50']);
  });

  // With '' the tab leads to the address that is already open, a navigation the router ignores by
  // default; with '/7/99' it also leaves an open request.
  it.each(['', '/7/99'])(
    'begins at the top with what is new when its tab is pressed at "%s"',
    async opened => {
      const page = await open(`received-requests${opened}`);
      const cards = page.host.querySelector('.cards')!;
      // The setter is watched because scrollTop would read 0 also when nobody had set it.
      const scrolledTo = vi.spyOn(cards, 'scrollTop', 'set');
      const requests = server.hold('/rest/reviews/ratings');
      await page.press('received_request');
      requests[0]!.answer([request(51), request(50)]);
      await page.settle();
      expect(titles(page)).toEqual(['Pitch 51', 'Pitch 50']);
      expect(scrolledTo).toHaveBeenLastCalledWith(0);
    },
  );

  it('shows that the cards on screen are to be replaced', async () => {
    const page = await open('received-requests');
    const isShown: boolean[] = [];
    TestBed.inject(PendingWork).isNoticeable.subscribe(value => isShown.push(value));
    const requests = server.hold('/rest/reviews/ratings');
    // Faked just for the wait, so that the 400 ms after which the work must be noticeable pass at
    // once. The answer is held all the while.
    vi.useFakeTimers();
    page.store.dispatch(CoachingActions.receivedListSort({ sortBy: 'TITLE_ASC' }));
    await vi.advanceTimersByTimeAsync(400);
    vi.useRealTimers();
    // The old card stays until the new order arrives, unlike after a failure, where the cards go.
    expect(titles(page)).toEqual(['Pitch 50']);
    requests[0]!.answer([request(51)]);
    await page.settle();
    expect(isShown).toEqual([false, true, false]);
  });

  it('leaves the list alone when the open request is pressed again', async () => {
    const page = await open('reviews/7/1');
    // Opening the page has already asked for the list, so the count is compared with the one
    // before the click.
    const requests = server.asked('GET /rest/reviews').length;
    page.host.querySelector<HTMLElement>('trelva-coaching-list-card a')!.click();
    await page.settle();
    expect(server.asked('GET /rest/reviews')).toHaveLength(requests);
  });

  it('shows no cards of the old order when the new one fails, and tries again', async () => {
    const page = await open('reviews');
    server.fail('GET /rest/reviews');
    await page.goTo('/coaching/reviews?sortBy=TITLE_ASC');
    expect(titles(page)).toEqual([]);

    server.heal('GET /rest/reviews');
    await page.press('try_again');
    expect(titles(page)).toHaveLength(20);
    // Trying again starts the new order from its first page.
    expect(server.asked('GET /rest/reviews').at(-1)).toContain('page=0&pageSize=20&sortColumn=TITLE_ASC');
  });

  it('skips, doubles and loses no request after one was deleted', async () => {
    server.on('POST /rest/reviews/7/1/delete', () => request(1));
    const page = await open('reviews/7/1?sortBy=USER_ASC');
    // This second page is asked for before the deletion and answered after it.
    const early = server.hold('GET /rest/reviews');
    await loadMore(page);
    await page.press('delete');
    await (await page.dialog()).press('delete');
    await vi.waitFor(() => expect(page.address()).toBe('/coaching/reviews?sortBy=USER_ASC'));
    // Without request 1 the server's first page holds 2 to 21 and its second starts at 22. Adding
    // this one to the cards 2 to 20 would lose number 21.
    early[0]!.answer(requests(22, 3));

    server.fail('GET /rest/reviews');
    await loadMore(page);
    // The twenty cards less the deleted one; neither the late page nor the failed one has added to
    // them.
    expect(titles(page)).toHaveLength(19);

    server.heal('GET /rest/reviews');
    server.on('GET /rest/reviews', () => requests(2, 20));
    await page.press('try_again');
    // The deletion has moved the later requests up by one, so the list is read from the start
    // instead of going on with the next page.
    expect(server.asked('GET /rest/reviews').at(-1)).toContain('page=0');
    expect(titles(page)).toEqual(requests(2, 20).map(({ review }) => review.title));
  });

  it('leads away from a deleted request also when the way to another page comes to nothing', async () => {
    const deletion = server.hold('POST /rest/reviews/7/1/delete');
    const page = await open('reviews/7/1');
    await page.press('delete');
    await (await page.dialog()).press('delete');
    let refuse: () => void = () => undefined;
    // Keeps the guard undecided until refuse() is called, so another navigation is under way when
    // the deletion is answered.
    const refusal = new Promise<boolean>(resolve => (refuse = () => resolve(false)));
    // Put first, as the catch-all route would match '/closed' before a route added at the end.
    page.router.config.unshift({ path: 'closed', canActivate: [() => refusal], children: [] });
    const way = page.router.navigateByUrl('/closed');
    deletion[0]!.answer(request(1));
    // Lets the app react to the answer while the other navigation is still open; the refusal must
    // come after that.
    await nextTask();
    refuse();
    await way;
    await vi.waitFor(() => expect(page.address()).toBe('/coaching/reviews'));
  });

  it('keeps a rating through a fresh list and a failed send, and shows it saved although no list holds it', async () => {
    const page = await open('received-requests/7/99');
    // Each criterion has a row of five radio buttons: star(1, 2) clicks index 1 * 5 + 2 - 1 = 6,
    // the second star of 'Voice'.
    const star = (row: number, score: number) =>
      page.host.querySelectorAll<HTMLElement>('[type=radio]')[row * 5 + score - 1]!.click();
    expect(page.texts('trelva-coaching-rating-criteria h3')).toEqual(['Overall', 'Voice']);
    // One criterion of two is rated, so the first submit is stopped with a message.
    star(0, 4);
    await page.press('submit');
    expect(page.text()).toContain('rating_all_criterias');

    // The new order brings a fresh list. The first star isn't clicked again, so its score of 4 in
    // what is sent shows that it was kept.
    await page.goTo('/coaching/received-requests/7/99?sortBy=TITLE_ASC');
    star(1, 2);
    server.fail('POST /rest/reviews/7/99');
    await page.press('submit');
    await page.expectNotice('server_error');
    server.fail('POST /rest/reviews/7/99', 404);
    await page.press('submit');
    await page.expectNotice('record_or_link_gone');

    server.on('POST /rest/reviews/7/99', () =>
      request(99, {
        submitTime: '2026-03-02 10:00:00',
        ratingScores: [
          { ratingCriteria: VOICE, score: 2 },
          { ratingCriteria: OVERALL, score: 4 },
        ],
      }),
    );
    await page.press('submit');
    const sent = {
      ratingScores: [
        { ratingCriteria: { id: 1 }, score: 4 },
        { ratingCriteria: { id: 2 }, score: 2 },
      ],
      comment: '',
    };
    // Two failed sends and the accepted one, all alike. The very first submit isn't among them, as
    // it never reached the server.
    expect(server.sent('POST /rest/reviews/7/99')).toEqual([sent, sent, sent]);
    expect(page.button('submit')).toBeUndefined();
    expect(page.texts('trelva-coaching-rating-criteria h3')).toEqual(['Overall', 'Voice']);
  });

  it('keeps the comment of a rating that was left, until it is sent', async () => {
    const page = await open('received-requests/7/99');
    const field = () => page.host.querySelector('textarea');
    await page.type('comment_placeholder', 'Look up more often.');
    await page.goTo('/coaching/received-requests');
    // The field is gone in between, so the text found later can't come from the old element.
    expect(field()).toBeNull();
    await page.goTo('/coaching/received-requests/7/99');
    expect(field()?.value).toBe('Look up more often.');

    // From here on the rating counts as submitted, and opening it must drop the draft.
    server.on('GET /rest/reviews/7/99', () => request(99, { submitTime: '2026-03-02 10:00:00' }));
    await page.goTo('/coaching/received-requests');
    await page.goTo('/coaching/received-requests/7/99');
    expect(TestBed.inject(DraftsService).hasText('rating 99')).toBe(false);
  });

  it.each([
    ['only its answer was lost', 0],
    ['another tab was faster', 400],
  ])('shows the stored rating at once when %s', async (_, status) => {
    // Status 0 is how Angular reports a request without an answer, so the rating may have been
    // stored all the same. With 400 the server refused it.
    const page = await open('received-requests/7/99');
    // The last star of each row, so that every criterion is rated and the submit isn't stopped.
    page.host.querySelectorAll<HTMLElement>('label:last-child > [type=radio]').forEach(star => star.click());
    server.fail('POST /rest/reviews/7/99', status);
    server.on('GET /rest/reviews/7/99', () => request(99, { submitTime: '2026-03-02 10:00:00' }));
    await page.press('submit');
    // Neither button nor notice: the page has found the rating stored and doesn't report the
    // failed send.
    expect([page.button('submit'), page.notice()]).toEqual([undefined, undefined]);
  });

  it('sends a rating only once when nothing but its answer was lost', async () => {
    const page = await open('received-requests/7/99');
    page.host.querySelectorAll<HTMLElement>('label:last-child > [type=radio]').forEach(star => star.click());
    server.fail('POST /rest/reviews/7/99', 0);
    await page.press('submit');
    // Set after the first submit, so reading the rating then still showed it as open. The second
    // submit must find it stored before sending again, which keeps the count of POSTs at 1.
    server.on('GET /rest/reviews/7/99', () => request(99, { submitTime: '2026-03-02 10:00:00' }));
    await page.press('submit');
    expect([page.button('submit'), server.asked('POST /rest/reviews/7/99').length]).toEqual([undefined, 1]);
  });

  // Neither answer has a submitTime, so the page can't learn from it that the rating is saved.
  it.each([null, {}])('shows a rating as saved when the server accepts it with %j', async answer => {
    server.on('POST /rest/reviews/7/99', () => answer);
    const page = await open('received-requests/7/99');
    page.host.querySelectorAll<HTMLElement>('label:last-child > [type=radio]').forEach(star => star.click());
    server.on('GET /rest/reviews/7/99', () => request(99, { submitTime: '2026-03-02 10:00:00' }));
    await page.press('submit');
    expect(page.button('submit')).toBeUndefined();
  });

  it('leads from a request that cannot be loaded to the page that says so', async () => {
    server.fail('GET /rest/reviews/7/1', 403);
    expect((await open('reviews/7/1')).address()).toBe('/error/unavailable');
  });

  it('always asks for the overall criterion', () => {
    const form = createRequestForm([OVERALL, VOICE, { id: 3 }]);
    form.controls.ratingCriteriaOptions.at(1).patchValue({ selected: false });
    // The unticked criterion 2 is left out, and the others are reduced to their ids.
    expect(toNewReview(form.getRawValue(), media).ratingCriteria).toEqual([{ id: 1 }, { id: 3 }]);
  });
});

it('saves a criterion as its form shows it, without the descriptions it never had', async () => {
  // German has a title but no description, which must not turn into an empty text on saving.
  const stored = {
    id: 4,
    titleTranslations: { DE: 'Stimme', EN: 'Voice' },
    descriptionTranslations: { EN: 'Calm' },
  };
  const server = new FakeServer()
    .on('GET /rest/reviews/criteria', () => [])
    .on('GET /rest/reviews/criteria/4', () => stored)
    .fail('POST /rest/reviews/criteria/4', 0);
  const routes = [{ path: 'management/rating-criteria', children: ratingCriteriaRoutes }];
  const page = await openPage('/management/rating-criteria/edit/4', { server, routes });
  expect(page.texts('section h2')).toEqual(['Deutsch', 'English']);

  // The pattern finds the first title field, the German one, as the order of the headings shows.
  await page.type(/^title/, 'Tonfall');
  await page.press('save');
  const renamed = { ...stored, titleTranslations: { DE: 'Tonfall', EN: 'Voice' } };
  // Only the answer was lost.
  server.on('GET /rest/reviews/criteria/4', () => renamed);
  // Back to the title the form was opened with, while the server now holds 'Tonfall'. Judged by
  // the opened text alone this would be no change, yet 'Stimme' has to be sent.
  await page.type(/^title/, 'Stimme');
  await page.press('save');
  expect(server.sent('POST /rest/reviews/criteria/4')).toEqual([renamed, stored]);
});
