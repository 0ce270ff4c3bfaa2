import { ModuleTimelineEntry } from '@app/api/model/learning-module-dto';
import { LearningSectionDTO } from '@app/api/model/learning-section-dto';
import { lacksZone, parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { differenceInDays, parseISO } from 'date-fns';

export interface TimelineItem extends ModuleTimelineEntry {
  isLastItem: boolean;
  isCompleted: boolean;
  isActive: boolean;
}

/** The last entry is the module's end: a place to arrive at, nothing to tick off. */
export function toTimelineItems(timeline: readonly ModuleTimelineEntry[] = []): TimelineItem[] {
  return timeline.map((entry, index) => {
    const isLastItem = index === timeline.length - 1;
    return {
      ...entry,
      isLastItem,
      isCompleted: !isLastItem && entry.completed,
      isActive: entry.active || (isLastItem && entry.completed),
    };
  });
}

/** Whole days, in weeks that are rounded up. */
export function weeksBetween(start: string, end: string): number {
  const read = (time: string) => (lacksZone(time) ? parseUtcTimestamp(time) : parseISO(time));
  return Math.ceil(differenceInDays(read(end), read(start)) / 7);
}

/** The one that was asked for, else the one that needs the learner most. */
export function sectionToOpen(sections: readonly LearningSectionDTO[], wantedId: number): number | undefined {
  const section =
    sections.find(({ id }) => id === wantedId) ??
    sections.find(({ behindSchedule }) => behindSchedule) ??
    sections.find(({ completed }) => !completed) ??
    sections[0];
  return section?.id;
}
