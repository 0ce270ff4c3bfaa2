import { Injectable, Provider, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DateAdapter, MAT_DATE_FORMATS } from '@angular/material/core';
import { DateFnsAdapter, MAT_DATE_FNS_FORMATS } from '@angular/material-date-fns-adapter';
import { MatDatepickerIntl } from '@angular/material/datepicker';
import { TranslateService } from '@ngx-translate/core';
import { isValid, parse } from 'date-fns';
import { dateLocaleByLanguage } from '@app/core/language/date-locales';
import { LanguageCode } from '@app/core/language/languages';
import { CalendarTexts } from './calendar-texts';

/** Reads and writes dates in the short numeric form of the current language. */
@Injectable()
class LocalDateAdapter extends DateFnsAdapter {
  constructor() {
    super();
    const translate = inject(TranslateService);
    const follow = (language: string | null) =>
      this.setLocale(dateLocaleByLanguage[language as LanguageCode] ?? dateLocaleByLanguage['en-US']);
    follow(translate.getCurrentLang());
    translate.onLangChange.pipe(takeUntilDestroyed()).subscribe(({ lang }) => follow(lang));
  }

  override parse(value: unknown): Date | null {
    if (typeof value !== 'string') {
      return value instanceof Date ? this.clone(value) : null;
    }
    if (!value.trim()) {
      return null;
    }
    const short: string = this.locale.formatLong.date({ width: 'short' });
    // A year of two digits first: "18.4.97" means 1997 and not the year 97.
    const forms = [short.replace(/y+/, 'yy'), short, 'yyyy-MM-dd', 'd.M.yyyy'];
    const dates = forms.map(form => parse(value.trim(), form, new Date(), { locale: this.locale }));
    // "18.4.202" is a year that is still being typed.
    return dates.find(date => isValid(date) && date.getFullYear() >= 1000) ?? this.invalid();
  }
}

/** For the `providers` of a control with a calendar, so that dates are only loaded where they are shown. */
export const LOCAL_DATES: Provider[] = [
  { provide: DateAdapter, useClass: LocalDateAdapter },
  { provide: MAT_DATE_FORMATS, useValue: MAT_DATE_FNS_FORMATS },
  { provide: MatDatepickerIntl, useClass: CalendarTexts },
];
