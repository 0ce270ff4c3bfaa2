import { AbstractControl, ValidationErrors } from '@angular/forms';
import { startOfToday } from 'date-fns';

/** The calendar's own check tells nobody when it refuses a stored day; this one holds from the start. */
export const notBeforeToday = ({ value }: AbstractControl<Date | null>): ValidationErrors | null =>
  value && value < startOfToday() ? { isDatePast: true } : null;
