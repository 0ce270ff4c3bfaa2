/*
 * Builds the part of the client that runs during a session, in an injector of its own below the
 * one it is given. Creating that injector already starts the effects and the services for
 * connectivity and alerts. What the caller gets back is a small handle for opening sockets.
 */
import {
  EnvironmentInjector,
  createEnvironmentInjector,
  inject,
  provideEnvironmentInitializer,
} from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { RunningSession } from './authentication/session-services';
import { ConnectivityService } from './shell/connectivity/connectivity.service';
import { EmergencyAlertService } from './shell/emergency-alerts/emergency-alert.service';
import { LOAD_PENDING_ALERT_CARD } from './shell/emergency-alerts/pending-alert-card';
import { AccountsEffects } from './store/accounts/accounts.effects';
import { SessionEffects } from './store/accounts/session.effects';
import { EmergencyAlertEffects } from './store/emergency-alert/emergency-alert.effects';
import { MuteChannelsEffects } from './store/mute-channels/mute-channels.effects';
import { WebsocketService, socketKey } from './websocket/websocket.service';

/**
 * Starts everything that works only while somebody is signed in. It is loaded with the first sign-in,
 * so that the sign-in page stays light, and runs before the store learns of the account.
 */
export function startSession(injector: EnvironmentInjector): RunningSession {
  // As a child of `injector` it still finds everything provided there, while what is listed here
  // stays unknown to the parent.
  const session = createEnvironmentInjector(
    [
      provideEffects(MuteChannelsEffects, EmergencyAlertEffects, SessionEffects, AccountsEffects),
      EmergencyAlertService,
      {
        provide: LOAD_PENDING_ALERT_CARD,
        // Provides the function, not the component, so the card is downloaded only when somebody
        // calls it.
        useValue: () =>
          import('@app/features/news/ui/alert-post/news-alert-post.component').then(
            m => m.NewsAlertPostComponent,
          ),
      },
      provideEnvironmentInitializer(() => {
        // Runs while the injector is being created, so both services are initialised before
        // `startSession` returns.
        inject(ConnectivityService).init();
        inject(EmergencyAlertService).init();
      }),
    ],
    injector,
  );
  // Fetched once, so every call of `openSocket` reaches the same service, which gets a key made
  // from company and username.
  const sockets = session.get(WebsocketService);
  return {
    openSocket: ({ companyId, username, server, accessToken, user }) =>
      sockets.connect(socketKey(companyId, username), server, accessToken, user),
  };
}
