import { Signal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { filter } from 'rxjs';
import { PlannedTimeForm, nextMinute, toDateAndTime } from '@app/shared/pickers/planned-time/planned-time';

/**
 * Fills in a time whenever planning is switched on: the one that the post was loaded with, else the next
 * minute. Answers the earliest day to offer.
 */
export function proposeSchedule(
  isEnabled: FormControl<boolean>,
  form: PlannedTimeForm,
  loadedSchedule: () => Date | null,
): Signal<Date> {
  const earliest = signal(nextMinute());
  isEnabled.valueChanges.pipe(filter(Boolean), takeUntilDestroyed()).subscribe(() => {
    earliest.set(nextMinute());
    form.setValue(toDateAndTime(loadedSchedule() ?? earliest()));
  });
  return earliest.asReadonly();
}
