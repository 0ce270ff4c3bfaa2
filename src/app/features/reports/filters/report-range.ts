import { Signal, computed, inject, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { endOfDay, startOfDay } from 'date-fns';
import { map } from 'rxjs';
import { Period, PeriodForm, toDays } from './report-period.component';
import { DateRangeOptions, DateTimeService } from '@app/core/util/date-time.service';

export type DateRange = Record<'startDate' | 'endDate', Date>;

const reportDateRangeOptions = (): DateRangeOptions => ({
  allowEmptyRange: false,
  validateEmptyRange: false,
  maxDate: new Date(),
  maximumOneYear: true,
});

/** The days that a report covers, and what is wrong with those in its field. Make it where `inject()` works. */
export class ReportRange {
  private readonly dateTime = inject(DateTimeService);

  readonly form: PeriodForm = new FormGroup({
    startDate: new FormControl<Date | null>(null),
    endDate: new FormControl<Date | null>(null),
  });

  private readonly entered = toSignal(
    this.form.valueChanges.pipe(map(() => wholeDays(this.form.getRawValue()))),
    {
      initialValue: this.form.getRawValue(),
      equal: isSame,
    },
  );
  private readonly proposed = signal(this.form.getRawValue());

  /** Only what the user has changed is checked: the page may propose more than a year. */
  readonly error = computed(() => {
    const entered = this.entered();
    return isSame(entered, this.proposed())
      ? ''
      : this.dateTime.validateDates(entered.startDate, entered.endDate, reportDateRangeOptions());
  });

  /** The last valid range, from the start of its first day to the end of its last. */
  readonly value: Signal<DateRange> = linkedSignal<DateRange | undefined, DateRange>({
    source: () => (this.error() ? undefined : (this.entered() as DateRange)),
    computation: (valid, previous) => valid ?? previous?.value ?? (this.proposed() as DateRange),
    equal: isSame,
  });

  /** As the server takes it. */
  readonly days = computed(() => toDays(this.value()));

  constructor(startDate: Date, endDate: Date) {
    this.set(startDate, endDate);
  }

  set(startDate: Date, endDate: Date): void {
    this.proposed.set(wholeDays({ startDate, endDate }));
    this.form.setValue({ startDate, endDate });
  }
}

const wholeDays = ({ startDate, endDate }: Period): Period => ({
  startDate: startDate && startOfDay(startDate),
  endDate: endDate && endOfDay(endDate),
});

function isSame(a: Period, b: Period): boolean {
  return a.startDate?.getTime() === b.startDate?.getTime() && a.endDate?.getTime() === b.endDate?.getTime();
}
