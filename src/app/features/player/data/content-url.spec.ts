/*
 * Checks which content follows content 2 in different outlines, including empty and missing ones.
 */
import { ModuleOutlineEntry, ModuleSidebarDTO } from '@app/api/model/module-sidebar-dto';
import { findNextContentId } from './content-url';

/**
 * Only appId matters to the search; the other fields just satisfy the type.
 */
const entries = (...ids: number[]): ModuleOutlineEntry[] =>
  ids.map(appId => ({ appId, title: '', isBonusContent: false, playStatus: 'START' }));
const section = (...ids: number[]) => ({
  section: { id: 1, title: '', behindSchedule: false },
  content: entries(...ids),
});

// In the first case the sections give 1, 2, 3, so 3 follows 2, and the 9 in the flat list is
// ignored. For 4, 5 the index of 2 is -1, and adding one gives the first entry.
it.each<[string, ModuleSidebarDTO | undefined, number | undefined]>([
  ['in the next section', { sections: [section(1, 2), section(), section(3)], content: entries(2, 9) }, 3],
  ['in a module without sections', { sections: [], content: entries(2, 9) }, 9],
  ['none after the last', { sections: [section(1, 2)], content: [] }, undefined],
  ['the first, for a content outside the outline', { sections: [section(4, 5)], content: [] }, 4],
  ['none without an outline', undefined, undefined],
])('the next content: %s', (_, sidebar, next) => {
  expect(findNextContentId(sidebar, 2)).toBe(next);
});
