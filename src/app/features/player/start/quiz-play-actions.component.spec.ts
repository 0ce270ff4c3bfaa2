/*
 * Checks where the play actions lead, first for the main link and then for the whole way through
 * the menu and the opponent dialog.
 */
import { QuizPlayActionsComponent } from './quiz-play-actions.component';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';

/**
 * These become the 5 and the 9 in /learn/5/content/9.
 */
const inputs = { appId: 9, moduleId: 5 };

// DONE and REPEAT share a label, and the content type alone decides between intro and play.
it.each([
  ['START', 'TRELVA', 'play_game', 'play'],
  ['CONTINUE', 'HTML', 'continue', 'play'],
  ['DONE', 'TRELVA', 'repeat', 'play'],
  ['REPEAT', 'ROLEPLAY_CHATBOT', 'repeat', 'intro'],
])('%s %s: "%s" leads to %s', async (playStatus, contentType, label, target) => {
  const page = await openPage(QuizPlayActionsComponent, { inputs: { ...inputs, playStatus, contentType } });
  await page.press(label);
  expect(page.address()).toBe(`/learn/5/content/9/${target}`);
});

it('finds an opponent after the first search has failed', async () => {
  // Opening the dialog runs into the failure; the search for "be" is the request that gets an
  // answer.
  const server = new FakeServer()
    .fail('/opponents')
    .on('filter=be', () => [{ userId: 2, screenName: 'Ben', points: 30 }]);
  const page = await openPage(QuizPlayActionsComponent, {
    server,
    inputs: { ...inputs, showOpponentSelector: true },
  });
  await page.press('play_against_opponent');
  await page.press('choose_opponent');
  const dialog = await page.dialog();
  expect(dialog.text('[role=alert]')).toBe('loading_failed');

  const field = dialog.field('search')!;
  field.value = 'be';
  field.dispatchEvent(new Event('input'));
  // The request need not follow the input event at once, so the test waits for it before using the
  // keyboard to pick Ben.
  await vi.waitFor(() => expect(server.asked('filter=be')).toHaveLength(1), { timeout: 3000 });
  await page.settle();
  ['ArrowDown', 'Enter'].forEach(key => field.dispatchEvent(new KeyboardEvent('keydown', { key })));
  await dialog.press('OK');
  await vi.waitFor(() => expect(page.address()).toBe('/learn/5/content/9/versus/2'));
});
