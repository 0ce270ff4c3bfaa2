import { expect, type FrameLocator, type Page } from '@playwright/test';

export const ARTICLE = '/learn/901/content/1102/play';

/** The content's own document, two frames down. */
export const contentOf = (page: Page) => page.frameLocator('#contentFrame').frameLocator('iframe');
/** Without the unseen copy below it. */
export const liveLayer = (page: Page) => contentOf(page).locator('#marlune-latest-frame-content');

/** Follows a link in a frame: one step more in the history, which is none of the page around it. */
export async function followLink(frame: FrameLocator): Promise<void> {
  const link = frame.getByRole('link', { name: 'Next page' });
  await frame
    .locator('body')
    .evaluate(body => body.insertAdjacentHTML('afterbegin', '<a href="?page=2">Next page</a>'));
  await link.click();
  await expect(link).toHaveCount(0);
}
