import type { Page } from '@playwright/test';

export const ARTICLE = '/learn/901/content/1102/play';

/** The content's own document, two frames down. */
export const contentOf = (page: Page) => page.frameLocator('#contentFrame').frameLocator('iframe');
/** Without the unseen copy below it. */
export const liveLayer = (page: Page) => contentOf(page).locator('#marlune-latest-frame-content');
