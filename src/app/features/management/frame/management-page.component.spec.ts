/*
 * Checks which entries given rights and switches yield, then drives the management frame through
 * navigations to see where they end. In the frame tests, open() brings together the child routes,
 * a fake server, a user with the given permissions and a company with everything switched on. What
 * is compared afterwards is the address, the marked menu entry or the text on the page.
 */
import { Location } from '@angular/common';
import { provideLocationMocks } from '@angular/common/testing';
import { TestBed } from '@angular/core/testing';
import { EnterpriseDTO } from '@app/api/model/enterprise-dto';
import { UserPermissions } from '@app/api/model/user-permissions';
import { EmptyPage } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { AlertResolver } from '../data/management.resolvers';
import { managementEntries } from './management-entries';
import { ManagementPageComponent } from './management-page.component';

/**
 * Covers each switch that an entry asks for, so with this company the rights alone decide.
 */
const everything: Partial<EnterpriseDTO> = {
  learnerTabEnabled: true,
  learningEnabled: true,
  emergencyAlertsEnabled: true,
  reviewsEnabled: true,
  surveysEnabled: true,
  videoChatLicenseManagementEnabled: true,
  streamsEnabled: true,
};

describe('managementEntries', () => {
  // The labels are joined in order, so a case pins the sequence as well as the choice. The second
  // company has learningEnabled without learnerTabEnabled and loses the learning entries; the last
  // user has rights whose switches are missing, so nothing is offered.
  it.each<[UserPermissions, Partial<EnterpriseDTO>, string]>([
    [
      { isAdmin: true },
      everything,
      'user_management teams courses modules content_library events enterprise scheduled_news welcome_message alerts ranking_criteria video_conferencing',
    ],
    [
      { isAdmin: true },
      { learningEnabled: true },
      'user_management teams enterprise scheduled_news welcome_message',
    ],
    [{ allowedToManageEnterprise: true }, {}, 'enterprise news_post_archive audit_logs'],
    [{ allowedToOrganizeLearningEvents: true }, everything, 'events'],
    [{ allowedToManageSurveys: true, allowedToManageStreams: true }, everything, 'surveys streams'],
    [{ allowedToManageSurveys: true, allowedToManageStreamCategories: true }, {}, ''],
  ])('offers %o what the company has switched on (%#)', (permissions, enterprise, labels) => {
    expect(
      managementEntries(permissions, enterprise)
        .map(({ label }) => label)
        .join(' '),
    ).toBe(labels);
  });
});

describe('the management frame', () => {
  // None of these children answers the bare address, so the redirect seen here comes from the
  // menu, which reacts when a navigation ends, and not from a route guard.
  const children = [
    { path: 'alerts/duplicate/:id', component: EmptyPage, resolve: { alert: AlertResolver } },
    ...['users', 'alerts', 'scheduled-news', 'stream-categories/edit/:id'].map(path => ({
      path,
      component: EmptyPage,
    })),
  ];

  // The second address is visited from the first, for cases where the outcome depends on what was
  // open before. Only alert 12 gets an answer set up on the server, which makes alert 9 the one
  // that can't be loaded.
  async function open(permissions: UserPermissions, first: string, second?: string) {
    const page = await openPage(first, {
      routes: [{ path: 'management', component: ManagementPageComponent, children }],
      server: new FakeServer().on('/alerts/12', () => ({ id: 12 })),
      user: { permissions },
      enterprise: everything,
      providers: provideLocationMocks(),
    });
    if (second) {
      await page.goTo(second);
    }
    return page;
  }

  // With allowedToPostNews the only entry left is scheduled_news, so the bare address ends there.
  // Going to it from the open alerts page leads to users as well: the first entry counts, not the
  // page just left.
  it.each<[UserPermissions, [string, string?], string]>([
    [{ isAdmin: true }, ['/management'], '/management/users'],
    [{ allowedToPostNews: true }, ['/management'], '/management/scheduled-news'],
    [{ isAdmin: true }, ['/management/alerts'], '/management/alerts'],
    [{ isAdmin: true }, ['/management/alerts', '/management'], '/management/users'],
    [{ isAdmin: true }, ['/management/alerts/duplicate/12abc'], '/management/alerts/duplicate/12abc'],
    [{ isAdmin: true }, ['/management/alerts/duplicate/9'], '/error/unavailable'],
    [{ isAdmin: true }, ['/login', '/management/alerts/duplicate/9'], '/error/unavailable'],
  ])('leads %o over %o to %s', async (permissions, addresses, end) => {
    expect((await open(permissions, ...addresses)).address()).toBe(end);
  });

  it('asks again for the first page when that has failed once', async () => {
    let isReady = false;
    // The guard reads isReady at each attempt, so the same route refuses at first and lets the
    // user in later.
    const users = { path: 'users', component: EmptyPage, canActivate: [() => isReady] };
    const page = await openPage('/home', {
      routes: [{ path: 'management', component: ManagementPageComponent, children: [users] }],
      user: { permissions: { isAdmin: true } },
    });
    await page.goTo('/management');
    // The redirect to users was refused by the guard, which leaves the user in the frame at the
    // bare address.
    expect(page.address()).toBe('/management');
    isReady = true;
    // The address is already open, so the router skips this navigation and emits NavigationSkipped
    // instead of NavigationEnd. The menu has to listen for both, or the user would stay stuck
    // here.
    await page.goTo('/management');
    // Nobody awaits the redirect that the menu starts, so the address is polled until it has
    // changed.
    await vi.waitFor(() => expect(page.address()).toBe('/management/users'));
  });

  it('leaves the bare address out of the history and marks the open entry', async () => {
    const page = await open({ isAdmin: true }, '/home', '/management');
    expect(page.text('[aria-current=page]')).toBe('user_management');
    // The redirect replaced /management in the history, so one step back from users is /home. Had
    // the bare address been kept, going back would only lead forward again.
    TestBed.inject(Location).back();
    expect(TestBed.inject(Location).path()).toBe('/home');
  });

  it('marks the entry of a page that lies below its other address', async () => {
    // The entry's own path is streams-categories, but its otherPath is stream-categories, and this
    // page lies below the latter.
    const page = await open(
      { allowedToManageStreamCategories: true },
      '/management/stream-categories/edit/3',
    );
    expect(page.text('[aria-current=page]')).toBe('stream_categories');
  });

  it('stays on the open page and says so when the next one cannot be loaded', async () => {
    // The alerts page is open when alert 9 fails to load, so there is a page to stay on. Opened
    // without one, the same address ends at /error/unavailable.
    const page = await open({ isAdmin: true }, '/management/alerts', '/management/alerts/duplicate/9');
    await page.expectNotice('record_or_link_gone');
    expect(page.address()).toBe('/management/alerts');
  });

  it('tells a user without rights that there is nothing to manage', async () => {
    // No rights means no entries and so no first page to go to. The outlet stays empty, and the
    // frame shows its empty view.
    expect((await open({}, '/management')).text()).toContain('nothing_to_manage');
  });
});
