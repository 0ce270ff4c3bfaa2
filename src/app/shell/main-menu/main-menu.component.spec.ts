import { provideHttpClient } from '@angular/common/http';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { EnterpriseDTO } from '@app/api/model/enterprise-dto';
import { MessageType } from '@app/api/model/message-dto';
import { UserPermissions } from '@app/api/model/user-permissions';
import { VersionService } from '@app/core/start/version.service';
import { AccountActions, CurrentEnterpriseActions, CurrentUserActions } from '@app/core/store';
import { provideRootStore } from '@app/core/store/root-store';
import { WebsocketService } from '@app/core/websocket/websocket.service';
import { ScreenSize } from '@app/shared/layout/breakpoints';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER } from 'rxjs';
import { MainMenuComponent } from './main-menu.component';

@Component({ template: '' })
class PageComponent {}

describe('MainMenuComponent', () => {
  const ann = { userId: 7, companyId: 'acme' };
  const everything: Partial<EnterpriseDTO> = {
    streamsEnabled: true,
    chatEnabled: true,
    learningEnabled: true,
    learnerTabEnabled: true,
    reviewsEnabled: true,
    ravlexEnabled: true,
  };
  let sent: MessageType[];

  async function open(
    enterprise: Partial<EnterpriseDTO> = everything,
    { permissions = {} as UserPermissions, companyId = 'acme', role = 'ROLE_USER', isLarge = true } = {},
  ) {
    sent = [];
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideRootStore(),
        provideRouter([{ path: '**', component: PageComponent }]),
        provideTranslateService(),
        { provide: ScreenSize, useValue: { isLarge: signal(isLarge) } },
        { provide: VersionService, useValue: { getVersion: () => NEVER } },
        {
          provide: WebsocketService,
          useValue: { send: ({ messageType }: { messageType: MessageType }) => sent.push(messageType) },
        },
      ],
    });
    const store = TestBed.inject(Store);
    const user = { userId: 7, username: 'ann', screenName: 'Ann' };
    store.dispatch(
      AccountActions.connectCurrentAccountSuccess({
        account: { username: 'ann', companyId, token: '', ecdhSharedSecret: '' },
        user,
      }),
    );
    store.dispatch(
      CurrentUserActions.setCurrentUserData({
        userProfile: { ...user, companyId, permissions, role } as never,
      }),
    );
    store.dispatch(CurrentEnterpriseActions.setCurrentEnterpriseData({ enterprise: enterprise as never }));

    const fixture = TestBed.createComponent(MainMenuComponent);
    const links = () => [...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('li a')];
    return {
      store,
      routes: () => links().map(link => link.getAttribute('href')),
      current: () => links().find(link => link.ariaCurrent === 'page'),
      textOf: (route: string) =>
        links()
          .find(link => link.getAttribute('href') === route)
          ?.textContent.replace(/\s+/g, ' ')
          .trim(),
      hasFeedback: () => !!(fixture.nativeElement as HTMLElement).querySelector('trelva-feedback-button'),
      async goTo(address: string) {
        await TestBed.inject(Router).navigateByUrl(address);
        await fixture.whenStable();
      },
      settle: () => fixture.whenStable(),
    };
  }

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

  it('offers feedback to every company but one', async () => {
    const menu = await open({}, { companyId: 'kavrin' });
    await menu.settle();
    expect(menu.hasFeedback()).toBe(false);
    TestBed.resetTestingModule();
    const other = await open({}, { companyId: 'kavrin2' });
    await other.settle();
    expect(other.hasFeedback()).toBe(true);
  });

  it('tells the server when the user looks at something unread, and not again until that is settled', async () => {
    const menu = await open();
    menu.store.dispatch(AccountActions.wsUnreadNews(ann));
    menu.store.dispatch(AccountActions.wsUnreadLearnersTab(ann));
    await menu.goTo('/messages');
    expect(menu.textOf('/home')).toBe('news, unread');
    expect(sent).toEqual([]);

    await menu.goTo('/home/12?tag=x');
    expect(menu.current()?.getAttribute('href')).toBe('/home');
    expect(menu.textOf('/home')).toBe('news');
    await menu.goTo('/home');
    expect(sent).toEqual(['NEWS_READ']);

    menu.store.dispatch(AccountActions.wsNewsRead(ann));
    await menu.settle();
    menu.store.dispatch(AccountActions.wsUnreadNews(ann));
    await menu.settle();
    expect(sent).toEqual(['NEWS_READ', 'NEWS_READ']);
  });

  it('tells the server of both kinds of learning, also when the second arrives later', async () => {
    const menu = await open();
    await menu.goTo('/learn');
    menu.store.dispatch(AccountActions.wsUnreadLearnersTab(ann));
    await menu.settle();
    menu.store.dispatch(AccountActions.wsUnreadLearningContent(ann));
    await menu.settle();
    expect(sent).toEqual(['LEARNERS_TAB_READ', 'QUIZZES_READ']);
  });

  it('keeps the open conversation when Chat is clicked, and returns to the list of News', async () => {
    const menu = await open();
    await menu.goTo('/messages/12');
    expect(menu.current()?.getAttribute('href')).toBe('/messages/12');
    await menu.goTo('/home/12');
    expect(menu.current()?.getAttribute('href')).toBe('/home');
  });
});
