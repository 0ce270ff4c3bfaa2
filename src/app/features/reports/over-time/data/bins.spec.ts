/*
 * Checks the modes offered for a range, the names of bins, and the ticks and labels of the time
 * axis. The tests run in a zone with summer time, because days of 23 or 25 hours are where
 * counting by the clock and by the calendar part. Expected dates are written as short strings, so
 * that a table row shows a whole axis.
 */
import { endOfDay, format, parseISO } from 'date-fns';
import { BinningMode, Translator, binLabel, binningModesForRange } from './binning';
import { labelsWithRoom, timeAxis } from './time-axis';

const translate = { instant: () => 'Week of', getCurrentLang: () => 'en-US' } as Translator;
/**
 * Called inside the tests and not in their tables: a date without an offset is read in the local
 * zone, which `beforeEach` sets after the tables are built. The end is the last moment of its day,
 * so a range of one day has a difference of 0 days.
 */
const rangeOf = (start: string, end: string) => ({
  startDate: parseISO(start),
  endDate: endOfDay(parseISO(end)),
});
const written = (dates: Date[], pattern = 'MM-dd') => dates.map(date => format(date, pattern)).join(' ');

// Zurich's summer time began on 31 March 2024 and ended on 27 October.
beforeEach(() => vi.stubEnv('TZ', 'Europe/Zurich'));
afterEach(() => vi.unstubAllEnvs());

describe('the bins of a report', () => {
  // Whole days between the two moments decide. 25 December to the end of 6 January has 12, which
  // leaves daily bins alone; one day more makes 13 and adds weeks. 1 October to the end of 25
  // November has 55 days, or 7 full weeks; the 26th completes the eighth and adds months.
  it.each<[string, string, BinningMode, string, BinningMode]>([
    ['2024-05-01', '2024-05-01', 'monthly', 'daily', 'daily'],
    ['2024-12-25', '2025-01-06', 'weekly', 'daily', 'daily'],
    ['2024-12-25', '2025-01-07', 'monthly', 'daily weekly', 'weekly'],
    ['2024-03-25', '2024-04-07', 'daily', 'daily weekly', 'daily'],
    // By the clock these are more than 13 days, and more than 8 weeks.
    ['2024-10-20', '2024-11-01', 'weekly', 'daily', 'daily'],
    ['2024-10-01', '2024-11-25', 'monthly', 'daily weekly', 'weekly'],
    ['2024-10-01', '2024-11-26', 'monthly', 'daily weekly monthly', 'monthly'],
    ['2024-03-01', '2024-04-26', 'weekly', 'daily weekly monthly', 'weekly'],
  ])('from %s to %s, with %s chosen, are offered %s and become %s', (start, end, chosen, offered, mode) => {
    const { startDate, endDate } = rangeOf(start, end);
    expect(binningModesForRange(startDate, endDate, chosen)).toEqual({
      availableModes: offered.split(' '),
      currentMode: mode,
    });
  });

  // The times are in UTC, and midnight in Zurich is 23:00Z in winter but 22:00Z in summer. So
  // 21:59Z on 31 March is still Sunday in the week of the 25th, and a minute later April has
  // begun.
  it.each<[BinningMode, string, string]>([
    ['daily', '2024-12-31T23:00Z', 'Wednesday, January 1, 2025'],
    ['weekly', '2024-12-31T23:00Z', 'Week of Monday, December 30, 2024'],
    ['monthly', '2024-12-31T23:00Z', 'January'],
    ['daily', '2024-03-30T23:00Z', 'Sunday, March 31, 2024'],
    ['weekly', '2024-03-31T21:59Z', 'Week of Monday, March 25, 2024'],
    ['weekly', '2024-03-31T22:00Z', 'Week of Monday, April 1, 2024'],
    ['monthly', '2024-03-31T22:00Z', 'April'],
    ['daily', '2024-10-27T22:30Z', 'Sunday, October 27, 2024'],
    ['weekly', '2024-10-27T22:30Z', 'Week of Monday, October 21, 2024'],
    ['weekly', '2024-10-27T23:00Z', 'Week of Monday, October 28, 2024'],
  ])('are named, %s at %s, "%s"', (mode, time, label) => {
    expect(binLabel(mode, new Date(time), translate)).toBe(label);
  });

  // After the range come the major ticks, the labels, the number of minor ticks and the caption.
  // In the sixth row the label of May would stand on the 15th but is held at the end of the range,
  // the 10th. The last two rows have 112 and 113 days and count months; January gets its name with
  // 22 days after its first, not with 21.
  it.each<[BinningMode, string, string, string, string, number, string]>([
    ['daily', '2024-03-30', '2024-04-01', '03-30 03-31 04-01', '03-30 03-31 04-01', 3, 'Date'],
    ['daily', '2024-10-26', '2024-10-28', '10-26 10-27 10-28', '10-26 10-27 10-28', 3, 'Date'],
    ['daily', '2024-12-10', '2025-01-10', '12-16 12-23 12-30 01-06', '12-16 12-23 12-30 01-06', 32, 'Date'],
    ['weekly', '2024-10-20', '2024-11-04', '10-21 10-28 11-04', '10-21 10-28 11-04', 16, 'Date'],
    ['monthly', '2024-03-01', '2024-05-20', '03-01 04-01 05-01', '03-15 04-15 05-15', 12, 'Date'],
    ['monthly', '2024-03-20', '2024-05-10', '04-01 05-01', '04-15 05-10', 7, 'Date'],
    ['weekly', '2024-10-03', '2025-01-22', '11-01 12-01 01-01', '11-15 12-15', 16, 'Month'],
    ['daily', '2024-10-03', '2025-01-23', '11-01 12-01 01-01', '11-15 12-15 01-15', 16, 'Month'],
  ])('have their axis, %s from %s to %s', (mode, start, end, major, labels, minor, caption) => {
    const axis = timeAxis(rangeOf(start, end), mode);
    expect([written(axis.major), written(axis.labels), axis.minor.length, axis.caption]).toEqual([
      major,
      labels,
      minor,
      caption,
    ]);
    // Ticks have to stand at local midnight, also after the clock has changed. Labels are left
    // out, since those of single days stand twelve hours later.
    expect(written([...axis.major, ...axis.minor], 'H')).toMatch(/^[0 ]+$/);
  });

  // The plot of a phone has about 270 pixels.
  it.each([
    ['2024-06-10', '2024-09-20', 700, 'July August September'],
    ['2024-06-10', '2024-09-20', 270, 'July August September'],
    // October has a single day, so its name stands close to the one before it.
    ['2024-07-02', '2024-10-01', 700, 'August September October'],
    ['2024-07-02', '2024-10-01', 270, 'Aug Sep Oct'],
    ['2024-01-01', '2024-12-31', 270, 'Jan Mar May Jul Sep Nov'],
  ])('from %s to %s on %d pixels are named "%s"', (start, end, width, names) => {
    const range = rangeOf(start, end);
    const { labels } = timeAxis(range, 'monthly');
    const written = (pattern: string) => labels.map(place => [+place, format(place, pattern)] as const);
    // Milliseconds for each pixel. A year on 270 pixels gives about 1.36 days, and two names of
    // three letters need 28 pixels, or some 38 days. Neighbouring months are closer than that, so
    // every second one is shown.
    const pixel = (+range.endDate - +range.startDate) / width;
    const shown = labelsWithRoom(written('LLLL'), written('LLL'), pixel);
    expect(shown.map(([, text]) => text).join(' ')).toBe(names);
  });
});
