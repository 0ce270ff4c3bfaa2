import { registerLocaleData } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import { EventBusService } from '@app/core/events/event-bus.service';
import { TranslateService } from '@ngx-translate/core';
import { Subject, concatMap, firstValueFrom, map, merge } from 'rxjs';
import { FRAMEWORK_LOCALES } from './framework-locales';
import { LanguageCode } from './languages';

/** Switches the language of all texts, dates and numbers. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly bus = inject(EventBusService);
  private readonly translate = inject(TranslateService);
  private readonly chosen = new Subject<string>();
  private language: string | undefined;

  constructor() {
    const announced = this.bus.on('LANGUAGE_SET').pipe(map(({ payload }) => payload));
    merge(this.chosen, announced)
      .pipe(concatMap(code => this.switchTo(code)))
      .subscribe();
  }

  changeLanguage(code: string): void {
    this.chosen.next(code);
    this.bus.emit({ type: 'LANGUAGE_SET_OLD', payload: code });
  }

  /** A failed switch leaves everything in the language before. */
  private async switchTo(code: string): Promise<void> {
    if (code === this.language) {
      return;
    }
    try {
      // First, because the pipes fail for a language whose formats they don't know.
      const locale = await FRAMEWORK_LOCALES[code as LanguageCode]?.();
      if (locale) {
        registerLocaleData(locale.default, code);
      }
      await firstValueFrom(this.translate.use(code));
      this.language = code;
      document.documentElement.lang = code;
    } catch (failure) {
      console.error(failure);
    }
  }
}
