import { Observable, catchError, switchMap, tap } from 'rxjs';
import { Merge, forgetRefused, mergeTries, whole } from './merge';

/** What was changed without a form that lasts: in a dialog, by a switch, in an editor of its own. */
export interface ChangeOnTop<Value, Answer> {
  /** The same object at every try: what was sent since, and perhaps arrived without an answer, is known by it. */
  opened: Value;
  edited: Value;
  read: () => Observable<Value>;
  merge?: Merge<Value>;
  send: (value: Value) => Observable<Answer>;
}

const tries = new WeakMap<object, readonly unknown[]>();

/** Reads again what was changed, puts the change on top of what others have saved meanwhile, and sends that. */
export const saveOnTop = <Value extends object, Answer>(
  change: ChangeOnTop<Value, Answer>,
): Observable<Answer> => {
  const { opened, edited, read, merge = whole, send } = change;
  return read().pipe(
    switchMap(stored => {
      const before = (tries.get(opened) ?? []) as readonly Value[];
      tries.set(opened, [...before, edited]);
      return send(mergeTries(merge, [opened, ...before, edited], stored)).pipe(
        catchError(forgetRefused(() => tries.set(opened, before))),
      );
    }),
    tap(() => tries.delete(opened)),
  );
};
