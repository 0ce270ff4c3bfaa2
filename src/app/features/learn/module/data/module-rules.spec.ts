/*
 * Checks the pure functions behind a module's pages: its length in weeks, the section that opens
 * first, the end of the timeline, the needle's angle and the section made up for a module without
 * any. Plain values go in and come out, so no page or server is needed.
 */
import { needleAngle, withSections } from './performance';
import { sectionToOpen, toTimelineItems, weeksBetween } from './schedule';

describe('a module', () => {
  // Parts of a day are dropped before the weeks are rounded up: 7 days and 23 hours count as 7
  // days, one week, while 8 days make two. In the last row a time without a zone meets one at
  // +02:00; both mean 10:00 in UTC.
  it.each([
    ['2026-03-01T10:00:00', '2026-03-08T09:00:00', 1],
    ['2026-05-01T10:00:00Z', '2026-05-08T10:00:00Z', 1],
    ['2026-05-01T10:00:00Z', '2026-05-09T09:00:00Z', 1],
    ['2026-05-01T10:00:00', '2026-05-09T12:00:00+02:00', 2],
  ])('from %s to %s runs for %i weeks', (start, end, weeks) => {
    expect(weeksBetween(start, end)).toBe(weeks);
  });

  /** A letter for each section: completed, behind schedule or open. Their ids count from 1. */
  it.each([
    ['cbo', NaN, 2],
    ['cob', NaN, 3],
    ['cbo', 3, 3],
    ['cbo', 1, 1],
    ['cbo', 9, 2],
    ['co', NaN, 2],
    ['cc', NaN, 1],
  ])('with the sections %s, asked for %d, opens number %i', (states, wanted, opened) => {
    const sections = [...states].map((state, index) => ({
      ...{ id: index + 1, title: '', sequence: index + 1 },
      ...{ completed: state === 'c', behindSchedule: state === 'b' },
    }));
    // NaN equals no id and 9 belongs to no section, so both fall through to the section behind
    // schedule, then the first open one, then the first of all.
    expect(sectionToOpen(sections, wanted)).toBe(opened);
  });

  it('is at its end, without a tick, once that is completed', () => {
    const done = { title: '', completed: true, active: false };
    expect(toTimelineItems([done, done])).toMatchObject([
      { isLastItem: false, isCompleted: true, isActive: false },
      { isLastItem: true, isCompleted: false, isActive: true },
    ]);
  });

  // 180 * 10 / 40 is 45; 50 of 40 would be 225 and is capped at 180; a total of 0 gives 0 without
  // a division.
  it.each([
    [10, 40, 45],
    [40, 40, 180],
    [50, 40, 180],
    [5, 0, 0],
  ])('with %i of %i points turns the needle by %i degrees', (totalPointsEarned, totalPoints, angle) => {
    expect(needleAngle({ totalPointsEarned, totalPoints })).toBe(angle);
  });

  it('gets one section for its points only when it has contents and no list of sections', () => {
    const learningContents = [{ id: 9, title: 'Milk', earnedPoints: 3, totalPoints: 4 }];
    const points = { totalPointsEarned: 3, totalPoints: 4, learningContents };
    expect(withSections(points, 'All').sections).toMatchObject([
      { title: 'All', earnedPoints: 3, totalPoints: 4, learningContents },
    ]);
    expect(withSections({ ...points, sections: [] }, 'All').sections).toEqual([]);
    expect(withSections({ ...points, learningContents: [] }, 'All').sections).toBeUndefined();
  });
});
