import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { languageChanges } from './pipes/language-changes';

/** Translates for code that signals run, which runs again when the language changes. Call it where `inject()` works. */
export function liveText(): (key: TextKey, params?: object) => string {
  const translate = inject(TranslateService);
  const language = toSignal(languageChanges());
  return (key, params) => {
    language();
    return translate.instant(key, params) as string;
  };
}
