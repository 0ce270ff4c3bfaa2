import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, EnvironmentProviders, Provider } from '@angular/core';
import { provideRouter } from '@angular/router';
import { authInterceptor } from '@app/core/authentication/auth.interceptor';
import { basePathInterceptor } from '@app/core/authentication/base-path.interceptor';
import { LOAD_SESSION_SERVICES } from '@app/core/authentication/session-services';
import { UserNotices } from '@app/core/authentication/user-notices';
import { provideRootStore } from '@app/core/store/root-store';
import { FakeCompanies } from './fake-companies';

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class EmptyPage {}

/** What the sign-in works with: real store, router and interceptors; only servers and notices are the test's. */
export function provideSignIn(
  companies: FakeCompanies,
  notices: Partial<UserNotices> = {},
  openSocket: () => void = () => undefined,
): (Provider | EnvironmentProviders)[] {
  return [
    provideHttpClient(withInterceptors([basePathInterceptor, authInterceptor])),
    companies.provide(),
    provideRootStore(),
    provideRouter([{ path: '**', component: EmptyPage }]),
    { provide: LOAD_SESSION_SERVICES, useValue: async () => () => ({ openSocket }) },
    { provide: UserNotices, useValue: notices },
  ];
}
