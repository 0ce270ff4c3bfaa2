/*
 * Picks a translation key by filter type and lets the translation place the value in it.
 */
import { Pipe, PipeTransform, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

const KEYS: Record<string, string> = {
  ALL: 'All',
  EQUAL_TO: 'equal_to_value',
  LESS_THAN: 'less_than_value',
  GREATER_THAN: 'more_than_value',
};

/** The label of a percentage filter: "< 50". */
@Pipe({ name: 'numericRange' })
export class NumericRangePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(type: string, value?: number | string | null): string | undefined {
    // An unknown type has no key, so the result is undefined and nothing is translated.
    const key = KEYS[type];
    return key && this.translate.instant(key, { value });
  }
}
