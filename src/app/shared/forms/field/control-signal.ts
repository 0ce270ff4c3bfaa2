import { Signal, computed, effect, signal } from '@angular/core';
import { AbstractControl } from '@angular/forms';

/**
 * What `read` finds in a form control, as a signal that follows the control: its value, its errors,
 * whether it was touched. Call it where `inject()` works.
 */
export function controlSignal<Control extends AbstractControl, Result>(
  control: () => Control | undefined,
  read: (control: Control) => Result,
): Signal<Result | undefined> {
  const events = signal(0);
  effect(onCleanup => {
    const subscription = control()?.events.subscribe(() => events.update(count => count + 1));
    onCleanup(() => subscription?.unsubscribe());
  });
  return computed(() => {
    events();
    const current = control();
    return current && read(current);
  });
}
