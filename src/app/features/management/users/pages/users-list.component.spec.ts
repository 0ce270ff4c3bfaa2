/*
 * Tests the users list against a fake server. open sets up server, user and company, opens the
 * page and returns its helpers along with the table and a way to open one row's menu. The tests
 * then check the search requests, the columns, the menu entries, the questions asked before a
 * change, the profile link and a failed deletion.
 */
import { MatSelectHarness } from '@angular/material/select/testing';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { FakeServer } from '@testing/fake-server';
import { ViewHarness } from '@testing/harnesses';
import { PageSetUp, openPage } from '@testing/page';
import { UsersListComponent } from './users-list.component';

/**
 * special is spread last, so its keys win, even one set to undefined: that is how 'eve' loses her
 * first name.
 */
const person = (userId: number, name: string, special: Partial<UserProfileDTO> = {}): UserProfileDTO => ({
  ...{ userId, screenName: name, firstName: name, role: 'ROLE_USER', accountStatus: 'ACTIVE' },
  ...special,
});
/**
 * Bob differs from Ann by being external, Cleo is a suspended guest with an end date and Dirk is
 * an admin, so the menu test has a different starting point in each.
 */
const PEOPLE = [
  person(1, 'Ann'),
  person(2, 'Bob', { external: true }),
  person(3, 'Cleo', {
    role: 'ROLE_GUEST_USER',
    accountStatus: 'SUSPENDED',
    expirationDate: '2031-05-04T12:00:00',
  }),
  person(4, 'Dirk', { role: 'ROLE_ADMIN' }),
];
const SEARCH = '/users/search/simple';

/**
 * setUp replaces whole keys and isn't merged into them. An enterprise with
 * externalManagedUsersAndTeams alone also drops guestUserEnabled, and Bob's menu is then expected
 * without change_to_guest_user.
 */
async function open(setUp: PageSetUp = {}) {
  const page = await openPage(UsersListComponent, {
    server: new FakeServer().on(SEARCH, () => PEOPLE).on('POST /rest/users/', () => ({})),
    user: { permissions: { allowedToManageUsers: true } },
    enterprise: { guestUserEnabled: true, automaticUserDeletionEnabled: true },
    texts: { automated_delete_user_message: 'Gone on {{date}}' },
    ...setUp,
  });
  const table = await page.table();
  return { ...page, table, openMenu: (name: string) => table.row(name).press('actions_for') };
}

describe('the list of users', () => {
  it('begins with the active users by last name, and asks anew for each filter', async () => {
    const { server, loader, type } = await open();
    const [status, roles] = await loader.getAllHarnesses(MatSelectHarness);
    await status!.clickOptions({ text: 'all_users' });
    await roles!.clickOptions({ text: 'guest_users' });
    await type('search', 'cl');

    const rest = 'sortField=lastname&order=asc&excludeAnonymousUsers=false&page=0&pageSize=20&managed=true';
    const queries = () => server.asked(SEARCH).map(address => address.split('?')[1]);
    // A single filter change may send a request of its own, so the test waits until the latest one
    // carries all three.
    await vi.waitFor(
      () => expect(queries().at(-1)).toBe(`accountStatus=&userRoles=ROLE_GUEST_USER&filter=cl&${rest}`),
      3000,
    );
    // The first request has no userRoles, since an empty role is left out, while an empty status
    // is still sent as accountStatus=.
    expect(queries()[0]).toBe(`accountStatus=ACTIVE&filter=&${rest}`);
  });

  it.each([
    [{}, 'first_name last_name email status actions'],
    [
      { guestUserEnabled: true, externalManagedUsersAndTeams: true },
      'first_name last_name email managed status user_type actions',
    ],
  ])('has the columns that fit the company %o', async (enterprise, headers) => {
    // The avatar column comes first but isn't among the expected texts; trim removes the gap a
    // blank header leaves.
    expect((await open({ enterprise })).table.headers().join(' ').trim()).toBe(headers);
  });

  const EDIT = 'edit_user reset_password_title change_username';
  it.each<[string, PageSetUp, string]>([
    ['Ann', {}, `${EDIT} change_to_guest_user`],
    ['Bob', {}, `${EDIT} change_to_guest_user disable_user delete`],
    ['Cleo', {}, `${EDIT} change_to_regular_user enable_user delete`],
    ['Dirk', {}, `${EDIT} disable_user delete`],
    [
      'Bob',
      { enterprise: { externalManagedUsersAndTeams: true } },
      `${EDIT} manage_manually disable_user delete`,
    ],
    ['Bob', { user: { permissions: { allowedToManagePermissions: true } } }, 'give_permission'],
  ])('offers for %s with %j what may be done', async (name, setUp, entries) => {
    await (await open(setUp)).openMenu(name);
    // Material puts an open menu in an overlay outside the component, so the entries are looked up
    // from the body.
    expect(new ViewHarness(document.body).texts('[role=menuitem]').join(' ')).toBe(entries);
  });

  it.each([
    ['Bob', 'change_to_guest_user', 'proceed', '/2/changeRole', { role: 'ROLE_GUEST_USER' }],
    ['Cleo', 'change_to_regular_user', 'proceed', '/3/changeRole', { role: 'ROLE_USER' }],
    [
      'Bob',
      'disable_user',
      'disable',
      '/2/profile/edit/private?managed=true',
      { userId: 2, accountStatus: 'SUSPENDED' },
    ],
    [
      'Cleo',
      'enable_user',
      'enable',
      '/3/profile/edit/private?managed=true',
      { userId: 3, accountStatus: 'ACTIVE' },
    ],
  ])('asks before %s gets %s, and then loads the page again', async (name, entry, button, address, sent) => {
    const { server, table, openMenu, press, dialog } = await open();
    await openMenu(name);
    await press(entry);
    const question = await dialog();
    // Cleo's expirationDate 2031-05-04T12:00:00 fills {{date}} as May 4, 2031. The other three
    // cases must not show it, not even Cleo's change of role.
    expect(question.text()?.includes('Gone on May 4, 2031')).toBe(entry === 'enable_user');
    expect(server.sent(address)).toEqual([]);

    // The answer changes after the first load is over, so 'Anew' in the row proves a second one.
    server.on(SEARCH, () => PEOPLE.map(user => ({ ...user, lastName: 'Anew' })));
    await question.press(button);
    await vi.waitFor(() => expect(table.row(name).text()).toContain('Anew'));
    expect(server.sent(address)).toEqual([sent]);
  });

  it('leads to somebody who has a screen name alone', async () => {
    const server = new FakeServer().on(SEARCH, () => [person(5, 'eve', { firstName: undefined })]);
    const { button } = await open({ server });
    expect(button('eve')?.getAttribute('href')).toBe('/profile/5');
  });

  it('says when a deletion fails and leaves the list alone', async () => {
    const { server, openMenu, press, dialog, expectNotice } = await open();
    server.fail('/2/delete');
    await openMenu('Bob');
    await press('delete');
    const question = await dialog();
    await question.press('category_delete_confirm');
    await question.press('delete');
    await expectNotice('server_error');
    // One request is the first load alone; a reload after the failure would make it two.
    expect(server.asked(SEARCH)).toHaveLength(1);
  });
});
