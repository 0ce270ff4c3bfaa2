import { ErrorHandler, Injectable, Provider, Signal, computed, inject, untracked } from '@angular/core';
import { EFFECTS_ERROR_HANDLER } from '@ngrx/effects';
import {
  Action,
  ActionsSubject,
  META_REDUCERS,
  MetaReducer,
  ScannedActionsSubject,
  Store,
} from '@ngrx/store';
import { Observable, defer, finalize, of, retry } from 'rxjs';
import { notTaken } from './not-taken';

/** A reducer, selector or effect that throws is reported and costs one action; everything else goes on. */
export function provideStoreFaultHandling(): Provider[] {
  return [
    { provide: META_REDUCERS, multi: true, useFactory: guardReducers },
    { provide: Store, useClass: GuardedStore },
    { provide: EFFECTS_ERROR_HANDLER, useFactory: guardEffects },
  ];
}

/** An answer that can't be taken counts as its request's failure: "… success" as "… failure" or "… error". */
function guardReducers(): MetaReducer<unknown> {
  const errors = inject(ErrorHandler);
  const actions = inject(ActionsSubject);
  return reducer => (state, action) => {
    try {
      return reducer(state, action);
    } catch (error) {
      errors.handleError(error);
      for (const type of failuresOf(action)) {
        actions.next({ ...action, type, error } as Action);
      }
      return state;
    }
  };
}

function failuresOf({ type }: Action): string[] {
  const [, request, initial] = /^(.*)(s)uccess$/i.exec(type) ?? [];
  const endings = initial === 'S' ? ['Failure', 'Error'] : ['failure', 'error'];
  return request === undefined
    ? []
    : [...endings.map(ending => request + ending), ...notTaken({ type }).map(one => one.type)];
}

/** Its selectors go on answering what they answered last for as long as they throw. */
@Injectable()
class GuardedStore extends Store {
  private readonly errors = inject(ErrorHandler);

  override select(selector: unknown, ...rest: unknown[]): Observable<never> {
    const guarded = typeof selector === 'function' ? this.guard(selector as () => never) : selector;
    return Reflect.apply(super.select, this, [guarded, ...rest]) as Observable<never>;
  }

  override selectSignal<Value>(
    selector: (state: object) => Value,
    options?: Parameters<typeof computed<Value>>[1],
  ): Signal<Value> {
    return super.selectSignal(this.guard(selector), options);
  }

  private guard<Args extends unknown[], Value>(selector: (...args: Args) => Value): (...args: Args) => Value {
    let last: { value: Value; isStale?: boolean } | undefined;
    return (...args) => {
      try {
        last = { value: selector(...args) };
      } catch (error) {
        if (!last) {
          throw error;
        }
        if (!last.isStale) {
          untracked(() => this.errors.handleError(error));
        }
        last.isStale = true;
      }
      return last.value;
    };
  }
}

/** How often an effect starts again by itself before it waits for the next action. */
const RESTARTS_WITHOUT_ACTION = 10;

/** Effects start again however often they throw, but none that throws by itself keeps the page busy. */
function guardEffects() {
  const actions = inject(ScannedActionsSubject);
  return <Emitted>(effect: Observable<Emitted>, errors: ErrorHandler): Observable<Emitted> =>
    defer(() => {
      let restarts = 0;
      const counting = actions.subscribe(() => (restarts = 0));
      return effect.pipe(
        retry({
          delay: (error: unknown) => {
            errors.handleError(error);
            return ++restarts > RESTARTS_WITHOUT_ACTION ? actions : of(true);
          },
        }),
        finalize(() => counting.unsubscribe()),
      );
    });
}
