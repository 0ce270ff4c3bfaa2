/*
 * Tests the card of an emergency alert against a fake server: who sees the menu and the counters,
 * how the message is rendered, and what confirming does. Each test opens the card through `show`,
 * which lays the test's inputs over a common alert.
 */
import { EmergencyAlertDTO } from '@app/api/model/emergency-alert-dto';
import { provideState } from '@ngrx/store';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { newsfeedReducer } from '../state';
import { NewsAlertPostComponent } from './news-alert-post.component';

/**
 * The message holds both an address and markup, so one text serves to test that the first becomes
 * a link and the second doesn't become HTML. The cast allows the object to have only some of the
 * fields.
 */
const ALERT = {
  id: 3,
  message: 'See https://a.example <b>now</b>',
  author: { userId: 2, screenName: 'Bea' },
  sentTime: '2026-01-05T08:00:00Z',
  enterprise: { id: 11, name: 'Harbour & Pine' },
  teams: [],
  readCount: 6,
  recipientCount: 13,
  canMarkAsRead: true,
} as unknown as EmergencyAlertDTO;
/**
 * The news rights are granted on purpose: they must not open the menu of an alert. The cases
 * switch on one of the alert rights at a time.
 */
const NO_RIGHTS = {
  allowedToManageEnterprise: false,
  allowedToManageAlerts: false,
  allowedToManageNews: true,
  allowedToPostNews: true,
  allowedToPostNewsTeams: false,
  isAdmin: false,
};

describe('the card of an alert', () => {
  const server = new FakeServer();

  // Inputs given here win over the defaults, so a test could also replace the alert.
  async function show(inputs: Record<string, unknown> = {}) {
    const { fixture, host } = await openPage(NewsAlertPostComponent, {
      server,
      providers: [provideState('newsfeed', newsfeedReducer)],
      inputs: { alert: ALERT, ...inputs },
    });
    return {
      host,
      card: fixture.componentInstance,
      has: (selector: string) => !!host.querySelector(selector),
    };
  }

  // Each row holds the name, the inputs, whether the menu is expected and whether the counters
  // are.
  it.each([
    [
      'its author who manages alerts',
      { isAuthor: true, userNewsPermissions: { ...NO_RIGHTS, allowedToManageAlerts: true } },
      true,
      true,
    ],
    [
      'its author who is an administrator',
      { isAuthor: true, userNewsPermissions: { ...NO_RIGHTS, isAdmin: true } },
      true,
      true,
    ],
    ['its author without these rights', { isAuthor: true, userNewsPermissions: NO_RIGHTS }, false, true],
    ['another administrator', { userNewsPermissions: { ...NO_RIGHTS, isAdmin: true } }, false, true],
    ['a guest', { isGuestUser: true }, false, false],
    ['somebody who has to confirm it first', { isPending: true }, false, false],
  ])('shows %s the menu and the counters as they may', async (_, inputs, hasMenu, hasCounters) => {
    const { has } = await show(inputs);
    expect([has('trelva-news-options-menu'), has('trelva-card-actions-info')]).toEqual([
      hasMenu,
      hasCounters,
    ]);
    // The button to confirm is there in each of these cases, whatever the rights.
    expect(has('.danger')).toBe(true);
  });

  it('shows the message as text, with links', async () => {
    const { host } = await show();
    // `textContent` would lack the tags if the browser had parsed them as HTML, so finding them
    // shows that they were escaped.
    expect(host.querySelector('trelva-read-more')?.textContent).toContain('<b>now</b>');
    expect(host.querySelector('trelva-read-more a')?.getAttribute('href')).toBe('https://a.example');
  });

  it('is confirmed once, and closes its dialog also when that failed', async () => {
    // Set before the card opens, so the only request to confirm is the one that fails.
    server.fail('/markRead');
    const { card, host } = await show({ isPending: true });
    const closed = vi.fn();
    // Subscribed before the clicks, because an output doesn't repeat earlier events to late
    // subscribers.
    card.closeDialog.subscribe(closed);
    host.querySelector<HTMLElement>('.danger')!.click();
    // The second click comes while the first request is still under way and must not send another.
    host.querySelector<HTMLElement>('.danger')!.click();
    await vi.waitFor(() => expect(closed).toHaveBeenCalledWith(3));
    expect(server.asked('/rest/emergency/alerts/3/markRead')).toHaveLength(1);
    // Looked up in the document, as a snack bar is rendered outside the card's host.
    expect(document.querySelector('trelva-snack-bar-notification')?.textContent).toContain('server_error');
  });
});
