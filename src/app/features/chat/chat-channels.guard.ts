import { Injectable, inject } from '@angular/core';
import { CanActivate } from '@angular/router';
import { Store } from '@ngrx/store';
import { Observable, first, map } from 'rxjs';
import { ChatChannelActions, selectChannelsLoaded, selectChannelsLoading } from './state';

/** The chat opens with its channels; if they can't be loaded, their list says so and offers to try again. */
@Injectable({ providedIn: 'root' })
export class ChatChannelsGuard implements CanActivate {
  private readonly store = inject(Store);

  canActivate(): boolean | Observable<boolean> {
    if (this.store.selectSignal(selectChannelsLoaded)()) {
      return true;
    }
    this.store.dispatch(ChatChannelActions.loadChannels());
    return this.store.select(selectChannelsLoading).pipe(
      first(isLoading => !isLoading),
      map(() => true),
    );
  }
}
