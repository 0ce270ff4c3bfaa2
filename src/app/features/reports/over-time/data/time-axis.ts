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
/** In pixels, about what a letter of a label takes. */
const LETTER_WIDTH = 7;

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

type Label = readonly [place: number, text: string];

/**
 * The labels that don't stand over each other when a pixel is so many milliseconds. On a narrow screen they are the
 * short ones, or only every second or third of those.
 */
export function labelsWithRoom(labels: Label[], shortLabels: Label[], pixel: number): Label[] {
  if (haveRoom(labels, pixel)) {
    return labels;
  }
  const everyNth = (step: number) => shortLabels.filter((_, index) => index % step === 0);
  let step = 1;
  while (!haveRoom(everyNth(step), pixel)) {
    step++;
  }
  return everyNth(step);
}

/** Each is centred at its place, with half a letter free on both sides. */
const haveRoom = (labels: Label[], pixel: number) =>
  labels.every(([place, text], index) => {
    const [placeBefore, textBefore] = labels[index - 1] ?? [-Infinity, ''];
    return place - placeBefore >= ((textBefore.length + text.length) / 2 + 1) * LETTER_WIDTH * pixel;
  });
