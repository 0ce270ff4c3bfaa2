import { Injectable, inject } from '@angular/core';
import { CanActivate } from '@angular/router';
import { Store } from '@ngrx/store';
import { Observable, first, map } from 'rxjs';
import { ChatChannelActions, selectChannelsLoaded, selectChannelsLoading } from './state';

/**
 * Each visit loads the channels anew, with what became unread elsewhere; only the first waits for them. If
 * they can't be loaded, their list says so and offers to try again.
 */
@Injectable({ providedIn: 'root' })
export class ChatChannelsGuard implements CanActivate {
  private readonly store = inject(Store);

  canActivate(): boolean | Observable<boolean> {
    this.store.dispatch(ChatChannelActions.loadChannels());
    if (this.store.selectSignal(selectChannelsLoaded)()) {
      return true;
    }
    return this.store.select(selectChannelsLoading).pipe(
      first(isLoading => !isLoading),
      map(() => true),
    );
  }
}
