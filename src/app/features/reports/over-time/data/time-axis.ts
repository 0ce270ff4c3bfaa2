import {
  addDays,
  addHours,
  differenceInDays,
  eachDayOfInterval,
  isFirstDayOfMonth,
  isMonday,
  min,
} from 'date-fns';
import { TextKey } from '@app/core/language/text-key';
import { DateRange } from '../../filters/report-range';
import { BinningMode } from './binning';

/** From so many days on, the axis counts months. */
const LONG_RANGE = 112;
/** On a long axis, a month with no more days than these left has no room for its name. */
const LABEL_CUT_OFF = 21;

export interface TimeAxis {
  caption: TextKey;
  major: Date[];
  minor: Date[];
  /** Where a label stands. It lies in the day or month that it names. */
  labels: Date[];
  labelPattern: string;
}

export function timeAxis({ startDate, endDate }: DateRange, mode: BinningMode): TimeAxis {
  const days = eachDayOfInterval({ start: startDate, end: endDate });
  const mondays = days.filter(day => isMonday(day));
  const isLong = days.length >= LONG_RANGE;
  const caption = isLong ? 'Month' : 'Date';

  if (mode === 'daily' && days.length <= 31) {
    return {
      caption,
      major: days,
      minor: days,
      labels: days.map(day => addHours(day, 12)),
      labelPattern: 'd',
    };
  }
  if (mode !== 'monthly' && !isLong) {
    return { caption, major: mondays, minor: days, labels: mondays, labelPattern: 'shortDate' };
  }
  const months = days.filter(day => isFirstDayOfMonth(day));
  const named = months.filter(month => !isLong || differenceInDays(endDate, month) > LABEL_CUT_OFF);
  const labels = named.map(month => min([addDays(month, 14), endDate]));
  return { caption, major: months, minor: mondays, labels, labelPattern: 'LLLL' };
}
