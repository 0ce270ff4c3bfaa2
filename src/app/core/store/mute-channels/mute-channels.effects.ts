/*
 * Lets mute events for the current account through and drops their account ids, because the
 * current-user reducer listens to `muteChannels`, which applies to whoever is signed in.
 */
import { Injectable, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map } from 'rxjs';
import { ofCurrentAccount } from '../../events/of-current-account';
import * as MuteChannelsActions from './mute-channels.actions';

@Injectable()
export class MuteChannelsEffects {
  private readonly actions$ = inject(Actions);

  readonly muteChannelsForCurrentUser$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MuteChannelsActions.muteChannelsForUser),
      ofCurrentAccount(),
      map(({ isMuted }) => MuteChannelsActions.muteChannels({ isMuted })),
    ),
  );
}
