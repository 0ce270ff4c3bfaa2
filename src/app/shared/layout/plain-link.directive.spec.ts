/*
 * Opens a page with one plain link, clicks it with different keys and buttons, and checks whether
 * the router or the browser is left to follow it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { openPage } from '@testing/page';
import { PlainLinkDirective } from './plain-link.directive';

@Component({
  imports: [PlainLinkDirective],
  template: '<a trelvaPlainLink="/there?tab=2">There</a>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class LinkingPage {}

describe('a plain link', () => {
  // Only the plain click changes the router's address; the others leave it at `/here`.
  it.each<[MouseEventInit, string, 'client' | 'browser']>([
    [{}, '/there?tab=2', 'client'],
    [{ ctrlKey: true }, '/here', 'browser'],
    [{ metaKey: true }, '/here', 'browser'],
    [{ shiftKey: true }, '/here', 'browser'],
    [{ button: 1 }, '/here', 'browser'],
  ])('clicked with %o leaves the page at %s, and is followed by the %s', async (keys, address, follower) => {
    const page = await openPage('/here', { routes: [{ path: '**', component: LinkingPage }] });
    const link = page.host.querySelector('a')!;
    let followedBy;
    // Runs after the link's own handler, since the click bubbles up from it, and so sees whether
    // that one prevented the default.
    page.host.addEventListener('click', click => {
      followedBy = click.defaultPrevented ? 'client' : 'browser';
      // Keeps the test environment from following the link itself.
      click.preventDefault();
    });

    link.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, ...keys }));
    await page.settle();

    expect([link.getAttribute('href'), page.router.url, followedBy]).toEqual([
      '/there?tab=2',
      address,
      follower,
    ]);
  });
});
