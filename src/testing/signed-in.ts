/*
 * Builds the providers for tests that sign users in. A request meets the base path interceptor
 * first and the authentication interceptor second, and the socket is reduced to the `connect`
 * function passed in. Without the optional arguments, connecting does nothing and the notices are
 * an empty object.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  EnvironmentInjector,
  EnvironmentProviders,
  Provider,
} from '@angular/core';
import { provideRouter } from '@angular/router';
import { authInterceptor } from '@app/core/session/auth.interceptor';
import { basePathInterceptor } from '@app/core/session/base-path.interceptor';
import { ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { LOAD_SESSION } from '@app/core/session/session-loader';
import { UserNotices } from '@app/core/session/user-notices';
import { provideRootStore } from '@app/core/store/root-store';
import { WebsocketService } from '@app/core/websocket/websocket.service';
import { FakeCompanies } from './fake-companies';

/**
 * Shown for any address, so a navigation succeeds without real pages.
 */
@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class EmptyPage {}

/** What the sign-in works with: real store, router and interceptors; only servers and notices are the test's. */
export function provideSignIn(
  companies: FakeCompanies,
  notices: Partial<UserNotices> = {},
  connect: () => void = () => undefined,
): (Provider | EnvironmentProviders)[] {
  return [
    provideHttpClient(withInterceptors([basePathInterceptor, authInterceptor])),
    companies.provide(),
    provideRootStore(),
    provideRouter([{ path: '**', component: EmptyPage }]),
    { provide: WebsocketService, useValue: { connect } },
    {
      provide: LOAD_SESSION,
      // Resolves to a function, not to the service, since the service must come from the injector
      // that the caller hands over.
      useValue: async () => (root: EnvironmentInjector) => root.get(ngAuthenticationService),
    },
    { provide: UserNotices, useValue: notices },
  ];
}
