import { Observable, switchMap } from 'rxjs';
import { Merge, whole } from './merge';

/** What was changed without a form that lasts: in a dialog, by a switch, in an editor of its own. */
export interface ChangeOnTop<Value, Answer> {
  opened: Value;
  edited: Value;
  read: () => Observable<Value>;
  merge?: Merge<Value>;
  send: (value: Value) => Observable<Answer>;
}

/** Reads again what was changed, puts the change on top of what others have saved meanwhile, and sends that. */
export const saveOnTop = <Value, Answer>(change: ChangeOnTop<Value, Answer>): Observable<Answer> => {
  const { opened, edited, read, merge = whole, send } = change;
  return read().pipe(switchMap(stored => send(merge(opened, edited, stored))));
};
