import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { AccountsEffects } from './store/accounts/accounts.effects';
import { SessionEffects } from './store/accounts/session.effects';
import { EmergencyAlertEffects } from './store/emergency-alert/emergency-alert.effects';
import { MuteChannelsEffects } from './store/mute-channels/mute-channels.effects';
import { WebsocketService } from './websocket/websocket.service';

/**
 * Starts everything that works only while somebody is signed in, and answers with the sockets. It is
 * loaded with the first sign-in, so that the sign-in page stays light, and must run before the store
 * learns of the account.
 */
export function createSessionServices(injector: EnvironmentInjector): WebsocketService {
  const session = createEnvironmentInjector(
    [provideEffects(MuteChannelsEffects, EmergencyAlertEffects, SessionEffects, AccountsEffects)],
    injector,
  );
  return session.get(WebsocketService);
}
