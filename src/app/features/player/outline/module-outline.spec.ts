/*
 * Tests the module outline in a routed page against a fake server. `open` starts at content 9 of
 * module 5 with the real page loader and resolver, `emit` sends a bus event and waits for the page
 * to settle, and the tests then read the list or the address.
 */
import { EventBusService } from '@app/core/events/event-bus.service';
import { ModuleSidebarResolver } from '../data/content.resolvers';
import { TestBed } from '@angular/core/testing';
import { EmptyPage } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { Page, openPage } from '@testing/page';
import { loadModuleOutlinePage } from '../index';

const entry = (appId: number, title: string, playStatus = 'START') => ({ appId, title, playStatus });
/**
 * Content 9 is in both sections on purpose, to show which one opens. The status goes to 'Milk'
 * alone, so a reload can be told from the first load.
 */
const outline = (playStatus = 'START') => ({
  sections: [
    { section: { id: 1, title: 'Basics' }, content: [entry(9, 'Beans'), entry(10, 'Milk', playStatus)] },
    { section: { id: 2, title: 'More' }, content: [entry(9, 'Beans again'), entry(11, 'Tea')] },
  ],
});

function open(isLarge: boolean, sidebar: object = outline()) {
  const routes = [
    {
      path: 'learn/:moduleId/content',
      loadComponent: loadModuleOutlinePage,
      resolve: { sidebar: ModuleSidebarResolver },
      children: [{ path: ':contentId', component: EmptyPage }],
    },
  ];
  return openPage('/learn/5/content/9', {
    routes,
    isLarge,
    server: new FakeServer().on('/5/sidebar', () => sidebar),
  });
}

async function emit(page: Page, type: 'toggle_drawer' | 'REFRESH_SIDENAV_CONTENT'): Promise<void> {
  TestBed.inject(EventBusService).emit({ type });
  await page.settle();
}

/**
 * The outline stays in the page when closed, so its `hidden` property tells, not its presence.
 */
const isShown = (page: Page) => !page.host.querySelector('nav')!.hidden;

// Content 11 is in the second section only, so going there must close the first panel and open the
// other.
it('opens the first section that holds the content, and follows the learner', async () => {
  const page = await open(true);
  expect(page.texts('li')).toEqual(['Beans', 'Milk']);
  await page.goTo('/learn/5/content/11');
  expect([page.texts('li'), page.text('[aria-current]')]).toEqual([['Beans again', 'Tea'], 'Tea']);
});

it('shows a module without sections as one open panel', async () => {
  const page = await open(true, { sections: [], content: [entry(10, 'Milk')] });
  expect(page.texts('trelva-expansion-panel-header, li')).toEqual(['all_content', 'Milk']);
});

// The second event proves that the failure neither emptied the list nor ended the subscription.
it('goes on reloading after a reload has failed', async () => {
  const page = await open(true);
  page.server.fail('/5/sidebar');
  await emit(page, 'REFRESH_SIDENAV_CONTENT');
  expect(page.texts('li')).toEqual(['Beans', 'Milk']);
  page.server.on('/5/sidebar', () => outline('DONE'));
  await emit(page, 'REFRESH_SIDENAV_CONTENT');
  // One text is expected, since only 'Milk' has become done.
  expect(page.texts('li .visually-hidden')).toEqual(['completed']);
});

it('gives way to the chosen content on a phone, also to one of another section', async () => {
  const page = await open(false);
  expect(isShown(page)).toBe(false);
  await emit(page, 'toggle_drawer');
  // The panel of 'Tea' is closed at first, because content 9 belongs to the first one.
  page.host.querySelectorAll<HTMLElement>('trelva-expansion-panel-header')[1]!.click();
  await page.press('Tea');
  // The outline closes only after the navigation has finished, so both are awaited together.
  await vi.waitFor(() => expect([page.address(), isShown(page)]).toEqual(['/learn/5/content/11', false]));
});
