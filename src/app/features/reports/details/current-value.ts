import { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AbstractControl } from '@angular/forms';
import { map } from 'rxjs';

/** The value of a filter that changes by single picks, without a pause. Call it where `inject()` works. */
export function currentValue<Control extends AbstractControl>(
  control: Control,
): Signal<ReturnType<Control['getRawValue']>> {
  return toSignal(control.valueChanges.pipe(map(() => control.getRawValue())), {
    initialValue: control.getRawValue(),
  });
}
