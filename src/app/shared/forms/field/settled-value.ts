import { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AbstractControl } from '@angular/forms';
import { debounce, filter, map, timer } from 'rxjs';
import { APP_CONSTANTS } from '@app/core/util/constants';

/**
 * The value of a search field or of a whole filter form each time the user pauses: what lists and
 * tables load by. A value that is the same as before, field by field, changes nothing, and
 * neither does one that `isComplete` turns down.
 */
export function settledValue<Control extends AbstractControl>(
  control: Control,
  isComplete: (control: Control) => boolean = () => true,
  pauseInMs: () => number = () => APP_CONSTANTS.debounceInMs,
): Signal<ReturnType<Control['getRawValue']>> {
  return toSignal(
    control.valueChanges.pipe(
      debounce(() => timer(pauseInMs())),
      filter(() => isComplete(control)),
      map(() => control.getRawValue()),
    ),
    { initialValue: control.getRawValue(), equal: haveEqualFields },
  );
}

function haveEqualFields(a: unknown, b: unknown): boolean {
  if (a instanceof Date && b instanceof Date) {
    return a.getTime() === b.getTime();
  }
  if (!isRecord(a) || !isRecord(b)) {
    return Object.is(a, b);
  }
  const keys = Object.keys(a);
  return keys.length === Object.keys(b).length && keys.every(key => haveEqualFields(a[key], b[key]));
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;
