import { AbstractControl, FormControl, FormGroup, ValidationErrors, ValidatorFn } from '@angular/forms';

/** A day with a time of day, as the date picker and the time picker beside it hold them. */
export interface DateAndTime {
  date: Date;
  hours: number | string;
  minutes: number | string;
}

export type PlannedTimeForm = FormGroup<{
  date: FormControl<Date | null>;
  hours: FormControl<string | null>;
  minutes: FormControl<string | null>;
}>;

const MINUTE = 60_000;

/** The form for a time that lies ahead; a form that plans only now and then disables it meanwhile. */
export function plannedTimeForm(planned?: Date | null): PlannedTimeForm {
  const form: PlannedTimeForm = new FormGroup(
    {
      date: new FormControl<Date | null>(null),
      hours: new FormControl<string | null>('', hoursMinutesValidator('hours')),
      minutes: new FormControl<string | null>('', hoursMinutesValidator('minutes')),
    },
    { validators: [dateTimeRequiredValidator, dateTimeInPastValidator] },
  );
  if (planned) {
    form.setValue(toDateAndTime(planned));
  }
  return form;
}

export function toDateAndTime(date: Date): { date: Date; hours: string; minutes: string } {
  return { date, hours: padTwoDigits(date.getHours()), minutes: padTwoDigits(date.getMinutes()) };
}

/** The first time that may be planned. */
export const nextMinute = (): Date => new Date(Date.now() + MINUTE);

export function padTwoDigits(value: number | string): string {
  return `0${value}`.slice(-2);
}

/** Seconds stay those of `date`: none for a day picked in the calendar. */
export function combineDateAndTime({ date, hours, minutes }: DateAndTime): Date {
  const combined = new Date(date);
  combined.setHours(Number(hours), Number(minutes));
  return combined;
}

/** The same calendar day and time of day in UTC, for fields in which the server keeps days. */
export function toUtcPreservingLocalTime(date: Date): Date {
  return new Date(date.getTime() - date.getTimezoneOffset() * MINUTE);
}

export function hoursMinutesValidator(kind: 'hours' | 'minutes'): ValidatorFn {
  const highest = kind === 'hours' ? 23 : 59;
  return ({ value }: AbstractControl<string | number | null>) =>
    /^[0-9]+$/.test(String(value ?? '')) && Number(value) <= highest ? null : { [kind]: true };
}

/**
 * Refuses a time before the next minute. Time passes while a form stays open, so check again when it
 * is sent (`updateValueAndValidity`).
 */
export function dateTimeInPastValidator(group: AbstractControl): ValidationErrors | null {
  if (group.get('date')?.invalid || dateTimeRequiredValidator(group)) {
    return null;
  }
  const planned = combineDateAndTime(group.value as DateAndTime);
  return Math.floor(planned.getTime() / MINUTE) <= Math.floor(Date.now() / MINUTE)
    ? { isDatePast: true }
    : null;
}

export function dateTimeRequiredValidator(group: AbstractControl): ValidationErrors | null {
  const { date, hours, minutes } = group.value as Partial<DateAndTime>;
  const isMissing = [date, hours, minutes].some(value => value == null || value === '');
  return isMissing ? { dateTimeRequired: true } : null;
}
