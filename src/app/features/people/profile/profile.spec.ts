/*
 * Runs the profile routes against a fake server and checks what the page shows, which address it
 * ends at and which requests it sends. Each test opens a profile through the same helper and may
 * then add answers for a second person or an action.
 */
import { FakeServer } from '@testing/fake-server';
import { PageSetUp, openPage } from '@testing/page';
import { vi } from 'vitest';
import { profileRoutes } from './profile.routes';

/**
 * An active person other than the viewer, so a chat is offered unless a test changes something.
 */
const BO = { userId: 2, screenName: 'Bo', accountStatus: 'ACTIVE' };

/**
 * The viewer is user 1, hence the private address for 1 and the public one for 2. `setUp` is
 * spread last, so its `enterprise` replaces the default with chat switched on.
 */
function open(userId: number, profile: object, setUp: PageSetUp = {}) {
  const server = new FakeServer()
    .on('/2/profile/view/public', () => profile)
    .on('/1/profile/view/private', () => profile);
  return openPage(`/profile/${userId}`, {
    routes: [{ path: 'profile', children: profileRoutes }],
    server,
    enterprise: { chatEnabled: true },
    ...setUp,
  });
}

describe('somebody’s profile', () => {
  it('shows the details that there are, and leaves out those that it can’t read', async () => {
    const texts = { profile_details_born_in: 'Born {{dateOfBirth}}' };
    const page = await open(
      2,
      { ...BO, dateOfBirth: '04-03-1990', locations: ['Bern', 'Thun'], country: 'CH' },
      { texts },
    );
    // The date is read as day, month, year: `04-03-1990` is the fourth of March. The places share
    // one line, and the country code becomes a name.
    expect(page.texts('li')).toEqual(['Born Mar 4, 1990', 'Bern, Thun', 'Switzerland']);

    // The 31st of February doesn't exist, the list of places is empty and `XX` is no known
    // country, so none of them may leave a line behind.
    page.server.on('/3/profile', () => ({
      ...BO,
      email: 'cy@acme.example',
      dateOfBirth: '31-02-1990',
      locations: [],
      country: 'XX',
    }));
    await page.goTo('/profile/3');
    expect(page.texts('li')).toEqual(['cy@acme.example']);
  });

  it('opens the teams of each person beside the card, without asking for them', async () => {
    const page = await open(2, { ...BO, teams: [{ teamId: 3, name: 'Bakery' }] }, { isLarge: true });
    await vi.waitFor(() => expect(page.texts('trelva-team-profile-card')).toEqual(['Bakery']));

    // This person has no `teams` field at all, which tests the fallback to an empty list.
    page.server.on('/3/profile', () => ({ ...BO, userId: 3 }));
    await page.goTo('/profile/3');

    await vi.waitFor(() => expect(page.text('trelva-empty-view')).toBe('no_assign_teams'));
    // The test went to `/profile/3`, so the default page has to open again for the second person.
    expect(page.address()).toBe('/profile/3/teams');
    // Two profiles and nothing else: the teams came with them.
    expect(page.server.asked('/rest/').map(address => address.split('/rest/')[1])).toEqual([
      'users/2/profile/view/public',
      'users/3/profile/view/public',
    ]);
  });

  // Each row breaks one condition for a chat and leaves the others as they are.
  it.each<[string, number, object, PageSetUp]>([
    ['oneself', 1, { userId: 1 }, {}],
    ['somebody suspended', 2, { accountStatus: 'SUSPENDED' }, {}],
    ['anybody, where chat is off', 2, {}, { enterprise: { chatEnabled: false } }],
    ['anybody, to a guest', 2, {}, { user: { role: 'ROLE_GUEST_USER' } }],
  ])('offers no chat with %s', async (_, userId, profile, setUp) => {
    const page = await open(userId, { ...BO, ...profile }, setUp);

    // Compares the whole text of the header, so the label of a chat button beside the name would
    // fail the test.
    expect(page.text('trelva-profile-card-header')).toBe('Bo');
  });

  it('starts a chat', async () => {
    const page = await open(2, BO);
    page.server.on('/channel/create', () => ({ channelId: 9 }));

    await page.press('start_a_chat');

    // The chosen person comes first, the viewer second.
    expect(page.server.sent('/channel/create')).toEqual([{ users: [2, 1] }]);
    await vi.waitFor(() => expect(page.address()).toBe('/messages/9'));
  });
});
