/*
 * Opens a team's profile through its real routes against a fake server, and checks what depends on
 * role, paging, a change of team and a failed load. Each test starts from the same team and
 * members, and overrides only what it is about.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { fakeIntersectionObserver } from '@testing/fake-intersection-observer';
import { FakeServer } from '@testing/fake-server';
import { PageSetUp, openPage } from '@testing/page';
import { vi } from 'vitest';
import { teamProfileRoutes } from './team-profile.routes';

/**
 * Shares the id 3 with the company set up in open(), so the last test can tell which of the two is
 * marked.
 */
const BAKERY = {
  teamId: 3,
  name: 'Bakery',
  parentTeam: { teamId: 1, name: 'Shops' },
  teamAdmin: { id: 2, name: 'Bo' },
};
/**
 * members(21, 1) gives a single entry with the id 21 and the name 'Member 21'.
 */
const members = (first: number, count: number) =>
  Array.from({ length: count }, (_, index) => ({ id: first + index, name: `Member ${first + index}` }));

/**
 * The given setup is spread last, so each of its fields replaces the default as a whole.
 */
function open(setUp: PageSetUp = {}) {
  const server = new FakeServer()
    .on('/3/profile', () => BAKERY)
    .on('/3/members', () => members(1, 20))
    .on('/1/profile', () => ({ teamId: 1, name: 'Shops' }));
  return openPage('/teamProfile/3', {
    routes: [{ path: 'teamProfile', children: teamProfileRoutes }],
    server,
    enterprise: { enterpriseId: 3, name: 'Acme', chatEnabled: true },
    ...setUp,
  });
}

describe('a team’s profile', () => {
  it.each([
    ['ROLE_USER', ['members', 'subteams', 'team_hierarchy'], ['Shops', 'Bo'], true],
    ['ROLE_GUEST_USER', ['members'], ['Bo'], false],
  ] as const)('shows %s the tabs %j', async (role, tabs, links, canChat) => {
    const page = await open({ user: { role } });

    expect(page.texts('[role=tab]')).toEqual(tabs);
    expect(page.texts('trelva-team-profile-detail a')).toEqual(links);
    expect(!!page.button('tooltip_start_chat: Member 2')).toBe(canChat);
  });

  it('asks again for a page of members that failed', async () => {
    // The end of the list starts out of view, so the second page isn't requested until the test
    // scrolls.
    const { scrollIntoView } = fakeIntersectionObserver({ isInView: false });
    onTestFinished(() => void vi.unstubAllGlobals());
    const page = await open();
    page.server.on('members?page=1', () => members(21, 1)).fail('members?page=1');

    scrollIntoView();
    await page.settle();
    page.server.heal('members?page=1');
    await page.press('try_again');

    // The first page brings members 1 to 20, so slice(19) begins with its last card. Member 21
    // right after it shows that the retry added to the list.
    expect(page.texts('trelva-team-profile-card').slice(19)).toEqual(['Member 20', 'Member 21']);
  });

  it('shows none of its members under the next team', async () => {
    const page = await open();
    // Holds back the answer, so the test sees the list while the next team's members are still on
    // their way.
    const asked = page.server.hold('/1/members');

    await page.press('Shops');

    expect(page.text('h1')).toBe('Shops');
    expect(page.texts('trelva-team-profile-card')).toEqual([]);
    expect(asked.map(({ request }) => request.params.toString())).toEqual(['page=0&pageSize=20']);
  });

  it('says when the tree can’t be loaded, and then marks the team and not the company of the same id', async () => {
    const page = await open();
    page.server
      .on('/teams/hierarchy', () => [{ teamProfile: BAKERY, childTeams: [] }])
      .fail('/teams/hierarchy');

    await page.press('team_hierarchy');
    // The page of this tab is loaded lazily, so its button may appear a little later.
    await vi.waitFor(() => expect(page.button('try_again')).toBeDefined());
    page.server.heal('/teams/hierarchy');
    await page.press('try_again');

    expect(page.texts('[role=treeitem]')).toEqual(['Acme', 'Bakery']);
    expect(page.texts('[role=treeitem][aria-selected=true]')).toEqual(['Bakery']);
    // The address is still the team's own, since tabs skip the location change.
    expect(TestBed.inject(Location).path()).toBe('/teamProfile/3');
  });
});
