import { formatDate } from '@angular/common';
import { TranslateService } from '@ngx-translate/core';
import { differenceInDays, differenceInWeeks, startOfISOWeek } from 'date-fns';
import { TextKey } from '@app/core/language/text-key';
import { APP_CONSTANTS } from '@app/core/util/constants';

/** The server's words, and the keys of their labels. */
export type BinningMode = 'daily' | 'weekly' | 'monthly';

export interface Translator extends Pick<TranslateService, 'getCurrentLang'> {
  instant: (key: TextKey) => string;
}

/** The modes that a range is long enough for. A chosen one that is too coarse gives way to the next finer. */
export function binningModesForRange(
  start: Date,
  end: Date,
  chosen: BinningMode,
): { availableModes: BinningMode[]; currentMode: BinningMode } {
  if (differenceInDays(end, start) < 13) {
    return { availableModes: ['daily'], currentMode: 'daily' };
  }
  if (differenceInWeeks(end, start) < 8) {
    return { availableModes: ['daily', 'weekly'], currentMode: chosen === 'monthly' ? 'weekly' : chosen };
  }
  return { availableModes: ['daily', 'weekly', 'monthly'], currentMode: chosen };
}

export const localDate = (date: Date | number, pattern: string, translate: Translator) =>
  formatDate(date, pattern, translate.getCurrentLang() ?? APP_CONSTANTS.defaultLanguage);

/** The name of the bin that begins at a time. */
export function binLabel(mode: BinningMode, timestamp: Date | number, translate: Translator): string {
  switch (mode) {
    case 'daily':
      return localDate(timestamp, 'fullDate', translate);
    case 'weekly':
      return `${translate.instant('week_of')} ${localDate(startOfISOWeek(timestamp), 'fullDate', translate)}`;
    default:
      return localDate(timestamp, 'LLLL', translate);
  }
}
