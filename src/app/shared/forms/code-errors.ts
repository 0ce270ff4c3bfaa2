import { Signal, computed, inject } from '@angular/core';
import { TextKey } from '@app/core/language/text-key';
import { TranslateService } from '@ngx-translate/core';

/** The error texts of a field for a code that no other course, module or content may have. */
export function codeErrors(kind: TextKey): Signal<{ duplicate: string }> {
  const translate = inject(TranslateService);
  return computed(() => {
    const name = translate.instant(kind) as string;
    // German nouns keep their capital inside a sentence.
    const type = translate.getCurrentLang()?.startsWith('de') ? name : name.toLowerCase();
    return { duplicate: translate.instant('error_id_duplicated', { type }) as string };
  });
}
