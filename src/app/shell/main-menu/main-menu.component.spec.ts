/*
 * Checks the main menu through its rendered links and the messages it sends over the socket. Each
 * test opens the component with a user, a company and a screen size, then changes the state by
 * store actions or navigation. Because the menu reacts through signals and effects, the tests let
 * the page settle before they look at the result.
 */
import { TestBed } from '@angular/core/testing';
import { EnterpriseDTO } from '@app/api/model/enterprise-dto';
import { UserPermissions } from '@app/api/model/user-permissions';
import { AccountActions } from '@app/core/store';
import { Role } from '@app/api/model/user-profile-dto';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { MainMenuComponent } from './main-menu.component';

describe('MainMenuComponent', () => {
  // The same ids as the user that open() signs in by default.
  const ann = { userId: 7, companyId: 'acme' };
  // All company switches are on, so an entry missing from a result is missing because of the user
  // or the screen.
  const everything: Partial<EnterpriseDTO> = {
    streamsEnabled: true,
    chatEnabled: true,
    learningEnabled: true,
    learnerTabEnabled: true,
    reviewsEnabled: true,
    ravlexEnabled: true,
  };

  // Each option has its own default, so a test names only what differs. The company id matters
  // even where a test doesn't mention it: without one the learning entry would be hidden.
  async function open(
    enterprise: Partial<EnterpriseDTO> = everything,
    {
      permissions = {} as UserPermissions,
      companyId = 'acme',
      role = 'ROLE_USER' as Role,
      isLarge = true,
    } = {},
  ) {
    const server = new FakeServer().on('build-version.txt', () => '1');
    const user = { userId: 7, companyId, permissions, role };
    const page = await openPage(MainMenuComponent, { server, user, enterprise, isLarge });
    // A function, not a list, because the links change with navigation and state; each helper
    // below queries the page anew.
    const links = () => [...page.host.querySelectorAll<HTMLElement>('li a')];
    return {
      ...page,
      // Only the type of each message is compared, in the order of sending.
      sent: () => page.socket.sent.map(({ messageType }) => messageType),
      routes: () => links().map(link => link.getAttribute('href')),
      // Finds the open entry by its aria-current, since the address of an active link may differ
      // from its route.
      current: () => links().find(link => link.ariaCurrent === 'page'),
      // Collapses the template's white space, and so also covers the hidden text for screen
      // readers: an entry with a dot reads 'news, unread'.
      textOf: (route: string) =>
        links()
          .find(link => link.getAttribute('href') === route)
          ?.textContent.replace(/\s+/g, ' ')
          .trim(),
      hasFeedback: () => !!page.host.querySelector('trelva-feedback-button'),
    };
  }

  // Each row holds a description, the arguments for open() and the exact routes in their order.
  // The plain user gets no /ravlex although the company has it switched on, because a permission
  // is needed too. The administrator on a phone gets /account, but neither /reports nor
  // /management, which belong to the column.
  it.each<[string, Parameters<typeof open>, string[]]>([
    ['a user', [], ['/home', '/streams', '/messages', '/learn', '/coaching']],
    ['a guest', [everything, { role: 'ROLE_GUEST_USER' }], ['/home', '/messages', '/learn', '/coaching']],
    ['a company without any switch', [{}], ['/home']],
    ['a company without the learners tab', [{ learningEnabled: true }], ['/home', '/game']],
    ['a company that learns elsewhere', [{ learningEnabled: true }, { companyId: 'x.wqmb' }], ['/home']],
    [
      'a team’s report reader',
      [{}, { permissions: { allowedToManageReportsTeams: true } }],
      ['/home', '/reports'],
    ],
    [
      'an organiser of events',
      [{}, { permissions: { allowedToOrganizeLearningEvents: true } }],
      ['/home', '/management'],
    ],
    [
      'an owner of add-on surveys',
      [{ ravlexEnabled: true }, { permissions: { allowedToManageOwnRavlexSurveys: true } }],
      ['/home', '/ravlex'],
    ],
    [
      'an administrator on a phone',
      [everything, { permissions: { isAdmin: true, allowedToManageReports: true }, isLarge: false }],
      ['/home', '/streams', '/messages', '/learn', '/coaching', '/account'],
    ],
  ])('shows %s what concerns them', async (_, state, routes) => {
    const menu = await open(...state);
    await menu.settle();
    expect(menu.routes()).toEqual(routes);
  });

  // The second id merely begins with the first, which shows that the whole id is compared.
  it('offers feedback to every company but one', async () => {
    const menu = await open({}, { companyId: 'kavrin' });
    await menu.settle();
    expect(menu.hasFeedback()).toBe(false);
    // A test bed already in use can't be configured again, so it is reset before the second page
    // opens.
    TestBed.resetTestingModule();
    const other = await open({}, { companyId: 'kavrin2' });
    await other.settle();
    expect(other.hasFeedback()).toBe(true);
  });

  it('tells the server when the user looks at something unread, and not again until that is settled', async () => {
    const menu = await open();
    menu.store.dispatch(AccountActions.wsUnreadNews(ann));
    menu.store.dispatch(AccountActions.wsUnreadLearnersTab(ann));
    // The open entry has nothing unread, so nothing is sent, though two other entries have a
    // marker waiting.
    await menu.goTo('/messages');
    expect(menu.textOf('/home')).toBe('news, unread');
    expect(menu.sent()).toEqual([]);

    // A deeper address with a query still belongs to /home, as only its first segment counts. The
    // dot goes at once, while the marker itself stays until the server's answer; that is why the
    // following visit to /home must not send a second message.
    await menu.goTo('/home/12?tag=x');
    expect(menu.current()?.getAttribute('href')).toBe('/home');
    expect(menu.textOf('/home')).toBe('news');
    await menu.goTo('/home');
    expect(menu.sent()).toEqual(['NEWS_READ']);

    // The settling between the two actions is essential: the list has to see the cleared flag and
    // forget the sent marker. Otherwise the new one would look like the old one, and no second
    // message would follow.
    menu.store.dispatch(AccountActions.wsNewsRead(ann));
    await menu.settle();
    menu.store.dispatch(AccountActions.wsUnreadNews(ann));
    await menu.settle();
    expect(menu.sent()).toEqual(['NEWS_READ', 'NEWS_READ']);
  });

  // Both markers belong to one entry. When the second arrives the first is still unsettled, and it
  // must not be sent again with it.
  it('tells the server of both kinds of learning, also when the second arrives later', async () => {
    const menu = await open();
    await menu.goTo('/learn');
    menu.store.dispatch(AccountActions.wsUnreadLearnersTab(ann));
    await menu.settle();
    menu.store.dispatch(AccountActions.wsUnreadLearningContent(ann));
    await menu.settle();
    expect(menu.sent()).toEqual(['LEARNERS_TAB_READ', 'QUIZZES_READ']);
  });

  // The chat entry has staysWhenActive and therefore links to the open conversation, while News
  // keeps its plain route and so leads back to the list.
  it('keeps the open conversation when Chat is clicked, and returns to the list of News', async () => {
    const menu = await open();
    await menu.goTo('/messages/12');
    expect(menu.current()?.getAttribute('href')).toBe('/messages/12');
    await menu.goTo('/home/12');
    expect(menu.current()?.getAttribute('href')).toBe('/home');
  });
});
