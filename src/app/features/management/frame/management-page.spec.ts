/*
 * Tests the choice of menu entries as a plain function and the management frame with a running
 * router. For the frame, open() builds the test module by hand, puts user and company into the
 * root store and visits the given addresses one after the other. The tests then look at the
 * router's address, the rendered element or the notices that a spy has collected.
 */
import { Location } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { provideLocationMocks } from '@angular/common/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { EnterpriseDTO } from '@app/api/model/enterprise-dto';
import { UserPermissions } from '@app/api/model/user-permissions';
import { CurrentEnterpriseActions, CurrentUserActions } from '@app/core/store';
import { provideRootStore } from '@app/core/store/root-store';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { FakeServer } from '../../../../testing/fake-server';
import { AlertResolver } from '../data/resolvers';
import { managementEntries } from './management-entries';
import { ManagementPageComponent } from './management-page.component';
import { provideNoticeSpy } from '../../../../testing/notice-spy';

/**
 * Renders nothing, since the tests ask where a navigation ends and not what the page there holds.
 */
@Component({ template: '' })
class PageComponent {}

/**
 * Switches on whatever some entry asks for. It also goes into the store in open(), so the frame
 * tests differ by the user's rights alone.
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
  // The first case shows that isAdmin is no master key: with everything switched on,
  // news_post_archive, surveys, streams, stream_categories and audit_logs are still left out,
  // because their rights don't name it.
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
  // Shared between open() and the tests: the spy pushes into it, and each call of open() starts a
  // new list, so notices of an earlier test don't count.
  let notices: string[];

  async function open(permissions: UserPermissions, ...addresses: string[]) {
    notices = [];
    // The bare address has no child of its own, so the frame opens without a page and the menu
    // inside it has to lead on.
    const children = [
      { path: 'alerts/duplicate/:id', component: PageComponent, resolve: { alert: AlertResolver } },
      ...['users', 'alerts', 'scheduled-news'].map(path => ({ path, component: PageComponent })),
    ];
    // The catch-all route lets addresses outside the frame open, such as /home, /login and
    // /error/unavailable; without it the router would reject them as unknown.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        new FakeServer().on('/alerts/12', () => ({ id: 12 })).provide(),
        provideRootStore(),
        provideLocationMocks(),
        provideRouter([
          { path: 'management', component: ManagementPageComponent, children },
          { path: '**', component: PageComponent },
        ]),
        provideTranslateService(),
        provideNoticeSpy(({ message }: { message: string }) => notices.push(message)),
      ],
    });
    const store = TestBed.inject(Store);
    // Has to happen before the first navigation: when that ends, the menu picks the first page
    // from the permissions and the company it finds in the store.
    store.dispatch(CurrentUserActions.setCurrentUserData({ userProfile: { permissions } as never }));
    store.dispatch(CurrentEnterpriseActions.setCurrentEnterpriseData({ enterprise: everything as never }));
    // The harness supplies the root outlet. Without it the frame wouldn't be rendered, and there
    // would be no menu to redirect from the bare address.
    const { fixture } = await RouterTestingHarness.create();
    for (const address of addresses) {
      await TestBed.inject(Router).navigateByUrl(address);
      // navigateByUrl() settles for the address it was given, while the menu's redirect is a
      // second navigation that nobody awaits. Waiting here lets it finish before the next address
      // or the first expectation.
      await fixture.whenStable();
    }
    return fixture.nativeElement as HTMLElement;
  }

  // Addresses are visited from left to right and only the last outcome is compared. Alert 9 has no
  // answer on the fake server: opened first or after /login it ends on the error page, as there is
  // no management page to stay on.
  it.each<[UserPermissions, string[], string]>([
    [{ isAdmin: true }, ['/management'], '/management/users'],
    [{ allowedToPostNews: true }, ['/management'], '/management/scheduled-news'],
    [{ isAdmin: true }, ['/management/alerts'], '/management/alerts'],
    [{ isAdmin: true }, ['/management/alerts', '/management'], '/management/users'],
    [{ isAdmin: true }, ['/management/alerts/duplicate/12abc'], '/management/alerts/duplicate/12abc'],
    [{ isAdmin: true }, ['/management/alerts/duplicate/9'], '/error/unavailable'],
    [{ isAdmin: true }, ['/login', '/management/alerts/duplicate/9'], '/error/unavailable'],
  ])('leads %o over %o to %s', async (permissions, addresses, end) => {
    await open(permissions, ...addresses);
    expect(TestBed.inject(Router).url).toBe(end);
  });

  it('leaves the bare address out of the history and marks the open entry', async () => {
    const page = await open({ isAdmin: true }, '/home', '/management');
    expect(page.querySelector('[aria-current=page]')?.textContent.trim()).toBe('user_management');
    // With replaceUrl the redirect takes the place of /management in the history, so one step back
    // skips it and reaches /home.
    TestBed.inject(Location).back();
    expect(TestBed.inject(Location).path()).toBe('/home');
  });

  it('stays on the open page and says so when the next one cannot be loaded', async () => {
    await open({ isAdmin: true }, '/management/alerts', '/management/alerts/duplicate/9');
    // Compared together, since a failed load must neither move the user nor pass in silence. The
    // exact list also rules out a second notice.
    expect([TestBed.inject(Router).url, notices]).toEqual(['/management/alerts', ['server_error']]);
  });

  it('tells a user without rights that there is nothing to manage', async () => {
    // Empty permissions match no entry, so there is no redirect and the frame itself has to say
    // something.
    const page = await open({}, '/management');
    expect(page.textContent).toContain('nothing_to_manage');
  });
});
