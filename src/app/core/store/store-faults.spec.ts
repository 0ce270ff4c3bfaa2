/*
 * Checks that a reducer, selector or effect that throws is reported and that the store goes on
 * working. A small slice of names serves as the ground: `null` or an empty list in an action sets
 * off the fault, and a good action afterwards shows the recovery. The errors that were reported
 * are read through `takeErrors`.
 */
import { inject } from '@angular/core';
import { setUpClient } from '@testing/client';
import { Actions, createEffect, ofType, provideEffects } from '@ngrx/effects';
import {
  createAction,
  createFeature,
  createReducer,
  createSelector,
  on,
  props,
  provideState,
} from '@ngrx/store';
import { defer, map } from 'rxjs';
import { notTaken } from './not-taken';

const load = createAction('[Names] load', props<{ names: string[] }>());
const loaded = createAction('[Names] load success', props<{ names: string[] }>());
const loadedMore = createAction('[Names] next page success', props<{ names: string[] }>());
const failed = createAction('[Names] load failure');

/**
 * `loaded` and `loadedMore` call `slice()` on their names, so `null` makes the reducer throw.
 * `load` leaves its names alone, so that `null` there reaches the effect instead.
 */
const feature = createFeature({
  name: 'names',
  reducer: createReducer(
    { names: ['first'], status: 'idle' },
    on(load, state => ({ ...state, status: 'loading' })),
    on(loaded, loadedMore, (_, { names }) => ({ names: names.slice(), status: 'done' })),
    on(failed, ...notTaken(loadedMore), state => ({ ...state, status: 'failed' })),
  ),
});
/**
 * Throws on an empty list: `names[0]` is undefined then, which the `!` hides from the type check.
 */
const selectShouted = createSelector(feature.selectNames, names => names[0]!.toUpperCase());
const NO_LIST = null as unknown as string[];

describe('a fault in the store', () => {
  const setUp = (effects = {}) =>
    setUpClient({ providers: [provideState(feature), provideEffects(effects)] });

  it.each([loaded, loadedMore])('of a reducer fails the request, and the next one works', answer => {
    const { store, takeErrors } = setUp();
    const state = store.selectSignal(feature.selectNamesState);
    store.dispatch(load({ names: [] }));
    store.dispatch(answer({ names: NO_LIST }));
    // "[Names] load success" is followed by "[Names] load failure", which is `failed`. "[Names]
    // next page success" has no such counterpart here and gets to the same status through
    // `notTaken`. The names stay those from before the fault.
    expect(state()).toEqual({ names: ['first'], status: 'failed' });
    expect(takeErrors()).toEqual([expect.any(TypeError)]);
    store.dispatch(loaded({ names: ['ann'] }));
    expect(state()).toEqual({ names: ['ann'], status: 'done' });
  });

  it('of a selector keeps its last value, for signals and streams', () => {
    const { store, takeErrors } = setUp();
    const signal = store.selectSignal(selectShouted);
    const streamed: string[] = [];
    store.select(selectShouted).subscribe(name => streamed.push(name));
    const signalled = [['ann'], [], [], ['bea']].map(names => {
      store.dispatch(loaded({ names }));
      return signal();
    });
    // The second empty list is a new array, so the selector runs and throws again instead of
    // answering from memory.
    expect(signalled).toEqual(['ANN', 'ANN', 'ANN', 'BEA']);
    // The stream drops equal values in a row, so the two faults leave no trace in it.
    expect(streamed).toEqual(['FIRST', 'ANN', 'BEA']);
    // One error for the signal and one for the stream, as each has its own guard; a guard stays
    // silent about further faults until its selector has worked again.
    expect(takeErrors()).toHaveLength(2);
  });

  it('of an effect costs that action, however often it happens', () => {
    const copy$ = createEffect(
      () =>
        inject(Actions).pipe(
          ofType(load),
          map(({ names }) => loaded({ names: [...names] })),
        ),
      { functional: true },
    );
    const { store, takeErrors } = setUp({ copy$ });
    // Thirty is well beyond the ten restarts that an effect has without an action. Each dispatch
    // sets the count back to 0, so it never gets past 1 here.
    Array.from({ length: 30 }, () => store.dispatch(load({ names: NO_LIST })));
    store.dispatch(load({ names: ['ann'] }));
    expect(store.selectSignal(feature.selectNames)()).toEqual(['ann']);
    expect(takeErrors()).toHaveLength(30);
  });

  it('of an effect that throws as soon as it starts waits for the next action', () => {
    let isBroken = true;
    const start$ = createEffect(() => defer(() => [loaded({ names: [...(isBroken ? NO_LIST : ['ann'])] })]), {
      functional: true,
    });
    const { store, takeErrors } = setUp({ start$ });
    // Must come before the dispatch, because the action starts the waiting effect again within
    // that call.
    isBroken = false;
    store.dispatch(failed());
    expect(store.selectSignal(feature.selectNames)()).toEqual(['ann']);
    // The number is left open, since an action during the set-up would start the count anew;
    // without one, the eleventh error makes the effect wait.
    expect(takeErrors()).not.toEqual([]);
  });
});
