import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatDatepickerIntl } from '@angular/material/datepicker';
import { TranslateService } from '@ngx-translate/core';

/** What screen readers say about the calendar, in the current language. */
@Injectable()
export class CalendarTexts extends MatDatepickerIntl {
  private readonly translate = inject(TranslateService);

  constructor() {
    super();
    this.translate
      .stream('calendar')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.update());
  }

  private update(): void {
    this.calendarLabel = this.translate.instant('calendar');
    this.openCalendarLabel = this.translate.instant('open_calendar');
    this.closeCalendarLabel = this.translate.instant('close');
    this.prevMonthLabel = this.translate.instant('previous_month');
    this.nextMonthLabel = this.translate.instant('next_month');
    this.prevYearLabel = this.translate.instant('previous_year');
    this.nextYearLabel = this.translate.instant('next_year');
    this.prevMultiYearLabel = this.translate.instant('previous_years');
    this.nextMultiYearLabel = this.translate.instant('next_years');
    this.switchToMonthViewLabel = this.translate.instant('choose_day');
    this.switchToMultiYearViewLabel = this.translate.instant('choose_month_and_year');
    this.changes.next();
  }
}
