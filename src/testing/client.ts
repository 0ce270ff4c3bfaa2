/*
 * Sets up Angular's test module with the client's own interceptors, store and services, but with a
 * fake server and socket, and signs a user in unless told otherwise. The providers are registered
 * first, then the texts are set, and the sign-in comes last, since it needs the injected store and
 * token store. Faults that reach the error handler are collected; a test takes those it expects,
 * and any left over make it fail at its end.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  EnvironmentInjector,
  EnvironmentProviders,
  ErrorHandler,
  Provider,
  provideEnvironmentInitializer,
  signal,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MATERIAL_ANIMATIONS } from '@angular/material/core';
import { RouteReuseStrategy, Routes, provideRouter } from '@angular/router';
import { EnterpriseDTO } from '@app/api/model/enterprise-dto';
import { authInterceptor } from '@app/core/session/auth.interceptor';
import { basePathInterceptor } from '@app/core/session/base-path.interceptor';
import { ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { requestOutcomesInterceptor } from '@app/core/session/request-outcomes';
import { accountId } from '@app/core/session/accounts/stored-account';
import { LOAD_SESSION } from '@app/core/session/session-loader';
import { TokenStore } from '@app/core/session/token-store';
import { UserNotices } from '@app/core/session/user-notices';
import { ClientConfig, clientConfig } from '@app/core/start/client-config';
import { FormReuseStrategy } from '@app/core/start/form-reuse.strategy';
import {
  AccountActions,
  CurrentEnterpriseActions,
  CurrentUserActions,
  CurrentUserState,
} from '@app/core/store';
import { provideRootStore } from '@app/core/store/root-store';
import { WebsocketService } from '@app/core/websocket/websocket.service';
import { holdReloads } from '@app/shared/dialogs/unsaved-changes/hold-reload';
import { ScreenSize } from '@app/shared/layout/breakpoints';
import { svgCacheInterceptor } from '@app/shared/media/svg-icon/svg-cache.interceptor';
import { ShellNotices } from '@app/shell/shell-notices';
import { Store } from '@ngrx/store';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { FakeServer } from './fake-server';
import { FakeSocket } from './fake-socket';
import { NoticeHarness } from './harnesses';

export interface ClientSetUp {
  /** Every other address leads to an empty page. */
  routes?: Routes;
  /**
   * Give one to prepare its answers beforehand or to use a subclass such as FakeCompanies;
   * otherwise each set-up gets a new one.
   */
  server?: FakeServer;
  /** What differs from Ann of "acme", who has no special rights; null: nobody is signed in. */
  user?: Partial<CurrentUserState> | null;
  enterprise?: Partial<EnterpriseDTO>;
  config?: ClientConfig;
  /** A key without a text shows as itself. */
  texts?: Record<string, string>;
  /** The window is that of a phone unless this is set. */
  isLarge?: boolean;
  /**
   * These are registered last, so they replace any provider above them for the same token.
   */
  providers?: (Provider | EnvironmentProviders)[];
}

export interface TestClient {
  readonly server: FakeServer;
  readonly socket: FakeSocket;
  readonly store: Store;
  /** What was reported as a fault of the client. A test fails when it leaves any untaken. */
  readonly takeErrors: () => unknown[];
}

const ANN = { userId: 1, username: 'ann', screenName: 'Ann', companyId: 'acme', role: 'ROLE_USER' } as const;

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class EmptyPage {}

/** The client without a page, for tests of services and effects: only server and socket are faked. */
export function setUpClient(setUp: ClientSetUp = {}): TestClient {
  const { routes = [], server = new FakeServer(), config = {}, isLarge = false, providers = [] } = setUp;
  // The error handler, takeErrors and the check at the end share this one array. It must be
  // emptied in place, as splice does, and not replaced, or they would lose sight of each other.
  const errors: unknown[] = [];
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(
        withInterceptors([
          svgCacheInterceptor,
          basePathInterceptor,
          requestOutcomesInterceptor,
          authInterceptor,
        ]),
      ),
      server.provide(),
      provideRootStore(),
      provideEnvironmentInitializer(holdReloads),
      provideRouter([...routes, { path: '**', component: EmptyPage }]),
      { provide: RouteReuseStrategy, useValue: new FormReuseStrategy() },
      provideTranslateService(),
      FakeSocket,
      { provide: WebsocketService, useExisting: FakeSocket },
      {
        provide: LOAD_SESSION,
        // Has the shape of a lazy loader, a promise of a function that takes the injector, but
        // resolves at once with the service imported above.
        useValue: async () => (root: EnvironmentInjector) => root.get(ngAuthenticationService),
      },
      { provide: UserNotices, useClass: ShellNotices },
      { provide: clientConfig, useValue: config },
      { provide: ScreenSize, useValue: { isLarge: signal(isLarge) } },
      { provide: MATERIAL_ANIMATIONS, useValue: { animationsDisabled: true } },
      { provide: ErrorHandler, useValue: { handleError: (error: unknown) => errors.push(error) } },
      providers,
    ],
  });
  // Notices are removed before the check, because a throw would otherwise leave them in the
  // document for the next test. Only the first untaken error is thrown.
  onTestFinished(() => {
    document.querySelectorAll(NoticeHarness.selector).forEach(notice => notice.remove());
    if (errors.length) {
      throw errors[0];
    }
  });

  // The first inject creates the test injector, after which the module can't be configured any
  // more; whatever a test wants to provide has to come in through the set-up.
  const store = TestBed.inject(Store);
  if (setUp.texts) {
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en-US', setUp.texts);
    translate.use('en-US');
  }
  // Only null skips the sign-in. With the user left out, Ann is signed in as she stands.
  if (setUp.user !== null) {
    signIn(store, setUp);
  }
  return { server, store, socket: TestBed.inject(FakeSocket), takeErrors: () => errors.splice(0) };
}

function signIn(store: Store, { user: special, enterprise = {} }: ClientSetUp): void {
  const user = { ...ANN, permissions: {}, ...special };
  const { userId, username, screenName, companyId } = user;
  // Stands before the dispatches, so that whatever reacts to them already finds the current
  // account here.
  TestBed.inject(TokenStore).current = {
    id: accountId(companyId, username),
    companyId,
    username,
    server: `http://${companyId}.localhost:3000`,
    access_token: '',
    refresh_token: '',
  };
  store.dispatch(
    AccountActions.connectCurrentAccountSuccess({
      account: { username, companyId, token: '', ecdhSharedSecret: '' },
      user: { userId, username, screenName },
    }),
  );
  store.dispatch(CurrentUserActions.setCurrentUserData({ userProfile: user }));
  store.dispatch(CurrentEnterpriseActions.setCurrentEnterpriseData({ enterprise }));
}
