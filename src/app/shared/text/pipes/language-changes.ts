import { inject } from '@angular/core';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { TranslateService } from '@ngx-translate/core';
import { Observable } from 'rxjs';

/** The language in use, now and after every change. Call it where `inject()` works. */
export function languageChanges(): Observable<string> {
  const translate = inject(TranslateService);
  return new Observable<string>(subscriber => {
    subscriber.next(translate.getCurrentLang() ?? APP_CONSTANTS.defaultLanguage);
    return translate.onLangChange.subscribe(({ lang }) => subscriber.next(lang));
  });
}
