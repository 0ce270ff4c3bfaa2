import { inject } from '@angular/core';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';

/** The part of the Redux DevTools browser extension that is used here. */
interface DevtoolsExtension {
  connect(options: { name: string; maxAge: number }): {
    init(state: unknown): void;
    send(action: Action, state: unknown): void;
  };
}

/** Logs the latest actions and what became of the state to the developer's browser extension. */
export function connectDevtools(): void {
  const extension = (globalThis as { __REDUX_DEVTOOLS_EXTENSION__?: DevtoolsExtension })
    .__REDUX_DEVTOOLS_EXTENSION__;
  if (!extension) {
    return;
  }
  const state = inject(Store).selectSignal(all => all);
  const devtools = extension.connect({ name: 'Marlune', maxAge: 25 });
  devtools.init(state());
  inject(ScannedActionsSubject).subscribe(action => devtools.send(action, state()));
}
