import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { FakeServer } from '@testing/fake-server';
import { settle } from '@testing/harnesses';
import { openPage } from '@testing/page';
import { ProfileOutOfOfficeComponent } from '../profile-out-of-office.component';
import { UserInfoCardComponent } from './user-info-card.component';

describe('profile cards', () => {
  const server = new FakeServer();

  async function show(component: Type<unknown>, inputs: Record<string, unknown>) {
    const { host } = await openPage(component, { server, inputs });
    const actions = [...host.querySelectorAll<HTMLElement>('.mat-mdc-button-base')];
    return { host, actions, labels: actions.map(action => action.textContent?.trim()) };
  }
  const ann = { userId: 7, screenName: 'Ann' };

  afterEach(() => vi.unstubAllEnvs());

  it.each(['America/New_York', 'Asia/Tokyo'])('shows the days that were chosen, in %s', async zone => {
    vi.stubEnv('TZ', zone);
    const { host } = await show(ProfileOutOfOfficeComponent, {
      startDate: '2026-11-03T00:00:00Z',
      endDate: '2026-11-14T00:00:00Z',
    });
    expect(host.querySelector('strong')?.textContent?.replace(/\s+/g, ' ').trim()).toBe(
      'Nov 3, 2026 - Nov 14, 2026',
    );
  });

  it.each([
    ['somebody else', ann, false, ['start_a_chat']],
    ['somebody in their own chat', ann, true, []],
    ['oneself', { userId: 1, screenName: 'Me' }, true, ['edit_status']],
  ])('offers %s what can be done', async (_, userProfile, hideChatButton, expected) => {
    expect((await show(UserInfoCardComponent, { userProfile, hideChatButton })).labels).toEqual(expected);
  });

  it('starts one chat for two clicks, and says when it cannot', async () => {
    const { actions } = await show(UserInfoCardComponent, { userProfile: ann });
    const [start] = actions;
    const notice = () => document.querySelector('trelva-snack-bar-notification .message')?.textContent;

    server.fail('/rest/chat/channel/create', 503);
    start!.click();
    await vi.waitFor(() => expect(notice()).toBe('server_error'));

    server.on('/rest/chat/channel/create', () => ({ channelId: 42 }));
    server.requests.length = 0;
    start!.click();
    start!.click();
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/messages/42'));
    expect(server.requests.map(({ body }) => body)).toEqual([{ users: [7, 1] }]);
  });

  it.each([
    ['/news', '/news'],
    ['/home?page=2', '/messages/42'],
  ])('leaves those who have gone to %s before the chat has started at %s', async (address, end) => {
    const held = server.hold('/rest/chat/channel/create');
    const { actions } = await show(UserInfoCardComponent, { userProfile: ann });
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/home');
    actions[0]!.click();
    await router.navigateByUrl(address);

    held[0]!.answer({ channelId: 42 });

    await settle();
    expect(router.url).toBe(end);
  });
});
