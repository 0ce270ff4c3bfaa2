/*
 * Drives the audience filter through its menu against a fake server. A shared helper renders the
 * component and opens the menu, and the tests then check the requests sent, the form's value and
 * the events. They cover the search addresses, choosing and resetting, and a search that fails and
 * then finds nothing.
 */
import { FakeServer } from '@testing/fake-server';
import { ViewHarness } from '@testing/harnesses';
import { openPage } from '@testing/page';
import { ReportsShareTargetFilterComponent } from './reports-share-target-filter.component';
import { createShareTargetFilter } from './share-target-filter';

/**
 * Returns with the menu already open, so a search has been started before a test takes its first
 * step.
 */
async function open(sourceType: string, server = new FakeServer()) {
  const parentForm = createShareTargetFilter('all_enrolled_users');
  // The user's name equals the text key "user", which is translated as "Person". A name that was
  // translated by mistake would therefore show up as "Person".
  const page = await openPage(ReportsShareTargetFilterComponent, {
    server: server.on('/users', () => [{ userId: 3, screenName: 'user' }]),
    user: { permissions: { allowedToManageReportsTeams: true } },
    enterprise: { restrictedReporting: true },
    texts: { user: 'Person' },
    inputs: { sourceType, sourceId: 7, parentForm },
  });
  await page.press('target_audience: all_enrolled_users');
  // Looks in the whole body, as the menu is not confined to the component's own element.
  return { page, server, parentForm, menu: new ViewHarness(document.body) };
}

/**
 * The team has the same id as the user, so only the type tells the two choices apart.
 */
const withBakery = () => new FakeServer().on('/teams', () => [{ teamId: 3, name: 'Bakery' }]);

describe("a report's audience filter", () => {
  it.each([
    ['MODULE', 'learning-progress/modules'],
    ['COURSE', 'learning-progress/courses'],
    ['CONTENT', 'learning-content-performance/content'],
  ])('searches those who have the %s, within the limits of user and company', async (sourceType, path) => {
    const { server, menu } = await open(sourceType, withBakery());
    // The menu starts on teams; this switches to users, which gives the second request expected
    // below.
    await menu.press('Person');

    // The base address lets URL parse addresses without a host.
    const asked = server.asked('/targets/').map(address => new URL(address, location.href));
    const query = { filter: '', onlyReports: 'true', page: '0', pageSize: '20' };
    // The 7 is the source id passed in by the helper. Only the team search leaves out small teams.
    expect(asked.map(({ pathname, searchParams }) => [pathname, Object.fromEntries(searchParams)])).toEqual([
      [`/rest/reports/${path}/7/targets/teams`, { ...query, excludeSmallTeams: 'true' }],
      [`/rest/reports/${path}/7/targets/users`, query],
    ]);
  });

  it('shows a chosen name untranslated, and goes back to everybody', async () => {
    const { page, parentForm, menu } = await open('COURSE', withBakery());
    const changed = vi.fn();
    page.component.resetSubFilter.subscribe(changed);
    await menu.press('Person');
    expect(menu.texts('.option')).toEqual(['user']);
    await menu.press('user');
    expect(parentForm.value).toEqual({ type: 'USER', id: 3, name: 'user' });

    // The button reads "user" and not "Person", which proves that the name was left untranslated.
    await page.press('target_audience: user');
    expect(menu.texts('.option .ellipsis')).toEqual(['Bakery']);
    await menu.press('news_feed_filters_reset_all');
    expect(parentForm.value).toEqual({ type: 'ALL', id: null, name: 'all_enrolled_users' });
    // One event for the choice and one for the reset.
    expect(changed).toHaveBeenCalledTimes(2);
  });

  it('tries a failed search again, and says when it finds nothing', async () => {
    const { server, menu } = await open('ENGAGEMENT', new FakeServer().fail('/rest/teams/search/simple'));
    // Replaces the failing answer before the retry. The first search has already failed by now.
    server.on('/rest/teams/search/simple', () => []);
    await menu.press('try_again');
    expect(menu.text('trelva-empty-view')).toBe('No results found');
  });
});
