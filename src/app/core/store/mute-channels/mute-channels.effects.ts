import { Injectable, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { filter, map } from 'rxjs';
import { UserService } from '../../session/user/user.service';
import * as MuteChannelsActions from './mute-channels.actions';

@Injectable()
export class MuteChannelsEffects {
  private readonly actions$ = inject(Actions);
  private readonly users = inject(UserService);

  readonly muteChannelsForCurrentUser$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MuteChannelsActions.muteChannelsForUser),
      filter(account => this.users.isCurrentUser(account)),
      map(({ isMuted }) => MuteChannelsActions.muteChannels({ isMuted })),
    ),
  );
}
