/** `npm run pictures`: takes the pictures of the README anew. */
import { PHONE, expect, signIn, test } from './support';

const DESKTOP = { viewport: { width: 1440, height: 900 } };
const VOICE_LENGTH = 'trelva-chat-message :text("00:02")';

/** Each with its screen, its address and what shows last there. */
const PICTURES = {
  news: [DESKTOP, '/home', 'trelva-news-post-card'],
  chat: [DESKTOP, '/messages/603', VOICE_LENGTH],
  learn: [DESKTOP, '/learn/modules', 'trelva-module-card'],
  reports: [DESKTOP, '/reports/engagement', 'canvas'],
  'news-phone': [PHONE, '/home', 'trelva-news-post-card'],
  'chat-phone': [PHONE, '/messages/603', VOICE_LENGTH],
  'learn-phone': [PHONE, '/learn/modules/903/content', 'trelva-module-content-card'],
} as const;

// Each entry gets a describe block of its own, because test.use holds for the whole block and
// would otherwise mix the screens. The key serves twice, as the title of the test and as the name
// of the picture.
for (const [name, [screen, address, selector]] of Object.entries(PICTURES)) {
  test.describe(() => {
    test.use({ ...screen, contextOptions: { reducedMotion: 'reduce' } });

    test(name, async ({ page, company }) => {
      await signIn(page, company, 'elena.marti', address);
      await expect(page.locator(selector).first()).toBeAttached();
      await page.waitForLoadState('networkidle');
      // In the corner the pointer rests on no card or button whose hover style would get into the
      // picture.
      await page.mouse.move(0, 0);
      // Images that load lazily below the visible part might not load without scrolling, so only
      // those that begin within the window must be complete.
      await page.waitForFunction(() =>
        [...document.images].every(one => one.complete || one.getBoundingClientRect().top > innerHeight),
      );
      await page.screenshot({ path: `docs/pictures/${name}.jpg`, quality: 85, animations: 'disabled' });
    });
  });
}
