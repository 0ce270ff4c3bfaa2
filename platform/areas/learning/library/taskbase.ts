/*
 * Serves a fixed list of practice material in place of an outside platform. Each request builds
 * the list for its type, filters it by title and returns one page.
 */
import type { TaskbaseContentDTO } from '../../../../src/app/api/model/taskbase-content-dto';
import { taskbaseOperations } from '../../../../src/app/api/taskbase/taskbase.operations';
import { answer, type Route } from '../../../core/area';
import { matches } from '../../../core/query';
import { refuse } from '../../../core/refusal';

const SUBJECTS = [
  'Brew ratios',
  'Counting change',
  'Discounts and vouchers',
  'Ordering stock',
  'Planning shifts',
  'Reading a delivery note',
  'Scaling recipes',
  'Writing to guests',
];
/**
 * Eight subjects in three stages give 24 entries. Ids and statuses follow from the position: for
 * SESSION, "Counting change: practice" has index 4, so it is session-5 and a draft.
 */
const STAGES = ['', ': practice', ': advanced'];

/** What the outside platform would list. */
const materialOf = (type: TaskbaseContentDTO['type']): TaskbaseContentDTO[] =>
  SUBJECTS.flatMap(subject => STAGES.map(stage => subject + stage)).map((title, index) => ({
    id: `${type.toLowerCase()}-${index + 1}`,
    title,
    type,
    status: index % 5 === 4 ? 'draft' : 'published',
  }));

export const taskbaseRoutes: Route[] = answer(taskbaseOperations, {
  getTaskbaseContentsUsingGET: ({ needs, query }) => {
    needs('manage:apps');
    const type = query.text('type');
    // Any other type, or none, ends in 400.
    const material = type === 'SESSION' || type === 'TASK' ? materialOf(type) : refuse(400);
    return query.page(material.filter(({ title }) => matches(query.text('filter'), title)));
  },
});
