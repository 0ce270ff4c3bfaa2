/*
 * Tests the drawers through the router and a fake server, from the address to the text on the
 * page, and the snippet pipe on its own. Each drawer test starts with open, which returns the page
 * and the service through which a test plays the part of the content's frame.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { RouterOutlet } from '@angular/router';
import { QuizExternalContentHtmlService } from '@app/features/player';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { drawerRoutes } from './drawers.routes';
import { SnippetPipe } from './pages/full-search-drawer.component';

const LIST = 'GET /rest/learning/content/9/annotations';
const entry = (id: number, comment?: string) => ({
  id,
  learningContentId: 9,
  selectedText: `Text ${id}`,
  position: '{}',
  comment,
});

/**
 * Holds only the side outlet, without which the drawer routes would not be drawn.
 */
@Component({
  imports: [RouterOutlet],
  template: '<router-outlet name="side" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class PlayPage {}

async function open(drawer: string, list: object[], prepare?: (server: FakeServer) => void) {
  // The handler returns the array itself, so a test that changes it also changes the next answer.
  // What prepare sets up is in place before the page opens.
  const server = new FakeServer().on(LIST, () => list).on('DELETE /annotations/', () => null);
  prepare?.(server);
  const routes = [{ path: ':contentId/play', component: PlayPage, children: drawerRoutes }];
  const page = await openPage(`/9/play/(side:drawer/${drawer})`, { routes, server, isLarge: true });
  return { page, state: TestBed.inject(QuizExternalContentHtmlService) };
}

it.each([
  ['notebook', 'no_annotations_yet'],
  ['bookmark', 'no_bookmarks_yet'],
])('the %s drawer tells a failure from an empty list', async (drawer, empty) => {
  // The caption for an empty list may appear only after a successful answer: not while the request
  // fails, but once it is healed and tried again.
  const { page } = await open(drawer, [], server => server.fail(LIST));
  expect(page.text()).not.toContain(empty);
  page.server.heal(LIST);
  await page.press('try_again');
  expect(page.text()).toContain(empty);
});

it('the notebook shows notes without their markup', async () => {
  const { page } = await open('notebook', [
    entry(1, '<p><b>Salt</b> &amp;</p><p>pepper</p>'),
    entry(2, '<p> </p>'),
  ]);
  // The second note holds nothing but a space, so it adds no paragraph.
  expect(page.texts('trelva-annotation-note p')).toEqual(['Salt & pepper']);
});

it('the notebook opens a note as another device has left it, and shows it so', async () => {
  const list = [entry(1, '<p>Old</p>')];
  // Answering also replaces the entry in the list, so a later list request gets the new note too.
  const { page } = await open('notebook', list, server =>
    server.on(
      'GET /rest/learning/content/9/annotations/1',
      () => (list[0] = { ...entry(1, '<p>New</p>'), selectedText: 'As it is now' }),
    ),
  );
  await page.press('more_actions');
  await page.press('edit');
  expect((await page.dialog()).text('blockquote')).toBe('As it is now');
  expect(page.texts('trelva-annotation-note p')).toEqual(['New']);
});

it('the notebook keeps its search bar when a search finds nothing', async () => {
  const list = [entry(1)];
  const { page } = await open('notebook', list);
  // The drawer has loaded one entry by now; the search that follows finds none.
  list.pop();
  await page.type('search_note', 'tea');
  await vi.waitFor(() => expect(page.text()).toContain('No results found'), 5000);
  expect(page.server.asked(LIST).at(-1)).toContain('search=tea&type=NOTE&type=HIGHLIGHT');
  expect(page.field('search_note')?.value).toBe('tea');
  expect(page.button('export_notebook')).toHaveProperty('disabled', true);
});

it('the bookmarks follow the frame’s order, also one that arrives later', async () => {
  const { page, state } = await open('bookmark', [entry(1), entry(2), entry(3)]);
  // No bookmark 8 was loaded and 2 is missing from the order, so neither gets a row.
  state.setBookmarksOrder([3, 8, 1]);
  await page.settle();
  expect(page.texts('.row')).toEqual(['Text 3', 'Text 1']);
});

it.each([
  [3, 2],
  [2, 2],
  [1, 1],
])('with bookmark %i of three current, deleting the first leaves %i of two', async (current, currentNode) => {
  const { page, state } = await open('bookmark', [entry(1), entry(2), entry(3)]);
  state.setBookmarksOrder([1, 2, 3]);
  // With the third current, removing the first makes it the second of two.
  state.setNodeNumber(current, 3);
  await page.press('delete_bookmark');
  await page.expectNotice('bookmark_removed');
  expect(state.getNodeNumber()).toEqual({ currentNode, totalNode: 2 });
});

it.each([
  ['a &lt;b&gt; <span>hit</span><img src="x"> c', { before: 'a <b> ', hit: 'hit', after: ' c' }],
  [
    `${'wordy '.repeat(20)}an <span>hit</span>`,
    { before: `…${'wordy '.repeat(5)}an `, hit: 'hit', after: '' },
  ],
])('a snippet is plain text that begins shortly before its hit', (html, snippet) => {
  // The second text has 123 characters before its hit. The last 36 begin with the rest of a cut
  // word, "dy ", which is dropped, so five whole words and "an " remain.
  expect(new SnippetPipe().transform(html)).toEqual(snippet);
});
