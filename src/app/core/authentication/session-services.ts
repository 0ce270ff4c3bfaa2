import { EnvironmentInjector, Injectable, InjectionToken, inject } from '@angular/core';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';

/** What the sign-in needs of the code that is loaded with it. */
export interface RunningSession {
  openSocket(account: {
    companyId: string;
    username: string;
    server: string;
    accessToken: string;
    user: UserProfileDTO;
  }): void;
}

/** Loads the code that only a signed-in user needs; the function then creates its services. */
export const LOAD_SESSION_SERVICES = new InjectionToken<
  () => Promise<(injector: EnvironmentInjector) => RunningSession>
>('LOAD_SESSION_SERVICES');

/** Keeps that code out of the sign-in page: it arrives with the first sign-in. */
@Injectable({ providedIn: 'root' })
export class SessionServices {
  private readonly injector = inject(EnvironmentInjector);
  private readonly load = inject(LOAD_SESSION_SERVICES);
  private started: Promise<RunningSession> | undefined;

  start(): Promise<RunningSession> {
    this.started ??= this.load().then(
      create => create(this.injector),
      (failure: unknown) => {
        this.started = undefined;
        throw failure;
      },
    );
    return this.started;
  }
}
