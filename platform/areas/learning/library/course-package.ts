/*
 * Builds courses, modules and sections from three sheets that refer to each other by the codes in
 * their rows. The sheets are read from the top down, so that a module finds its course and a
 * section finds its module among the objects just made. These stay in local lists while errors
 * gather, and enter the learning state together once there are none.
 */
import type { Call } from '../../../core/call';
import { timeAgo } from '../../../core/company';
import { store } from '../../media';
import type { Course, Learning, Module, Section } from '../model';
import { learningOf } from '../state';
import { contentWithId } from './records';
import type { SheetPackage, SheetRow } from './sheet-package';

/**
 * The first four columns that courses and modules share are read by one function, so their names
 * must stay equal in both lists.
 */
const COURSE_COLUMNS = ['ID', 'Title', 'Provider', 'Description', 'Cover'] as const;
const MODULE_COLUMNS = ['Course ID', 'ID', 'Title', 'Description', 'Cover'] as const;
/** Days are written yyyy-MM-dd; `Contents` holds ids of the library's contents, with blanks between them. */
const SECTION_COLUMNS = ['Module ID', 'Title', 'Start', 'End', 'Contents'] as const;

/** Makes courses with unpublished modules that are shared with nobody, or nothing when anything is wrong. */
export async function importCourse({ company, me }: Call, sheets: SheetPackage): Promise<void> {
  const learning = learningOf(company);
  const courseRows = await sheets.rows('courses.csv', COURSE_COLUMNS);
  const moduleRows = await sheets.rows('modules.csv', MODULE_COLUMNS);
  const sectionRows = await sheets.rows('sections.csv', SECTION_COLUMNS);

  // Reads what courses and modules have in common. `kind` completes the error codes: COURSE gives
  // ERROR_MISSING_COURSE_ID.
  const read = (
    row: SheetRow<'ID' | 'Title' | 'Description' | 'Cover'>,
    kind: string,
    others: { code?: string }[],
  ) => {
    const code = row.required('ID', `ERROR_MISSING_${kind}_ID`);
    // Codes clash regardless of case, so "Abc" and "abc" cannot both exist. An empty code is left
    // to the check for required cells.
    if (code && others.some(other => other.code?.toLowerCase() === code.toLowerCase())) {
      row.refuse('ID', `ERROR_EXISTING_${kind}_ID`);
    }
    const cover = row.file('Cover');
    return {
      ...{ id: company.newId(), code, creatorId: me.userId, createdAt: timeAgo() },
      title: row.required('Title', `ERROR_MISSING_${kind}_TITLE`),
      description: row.text('Description'),
      logo: cover && store(company, cover),
      audience: { everybody: false, teamIds: [], userIds: [] },
    };
  };

  const courses: Course[] = [];
  for (const row of courseRows) {
    // Courses already read are passed along with the stored ones, which is how a repeated code
    // within the sheet is noticed.
    courses.push({
      ...read(row, 'COURSE', [...learning.courses.values(), ...courses]),
      provider: row.text('Provider'),
    });
  }
  const modules: Module[] = [];
  for (const row of moduleRows) {
    // Only courses of this package are searched, so a module cannot join a course that exists
    // already.
    const course =
      courses.find(({ code }) => code === row.text('Course ID')) ??
      row.refuse('Course ID', 'ERROR_MISSING_COURSE_ID');
    const module = read(row, 'MODULE', [...learning.modules.values(), ...modules]);
    modules.push({ ...module, courseId: course?.id, status: 'INACTIVE', sections: [], contentIds: [] });
  }
  for (const row of sectionRows) {
    const module =
      modules.find(({ code }) => code === row.text('Module ID')) ??
      row.refuse('Module ID', 'ERROR_MISSING_MODULE_ID');
    // When the module was not found, `?.` also skips the arguments: the section is not read and
    // its other cells report nothing.
    module?.sections.push({ id: company.newId(), ...readSection(learning, row) });
  }
  if (!sheets.errors.length) {
    courses.forEach(course => learning.courses.set(course.id, course));
    modules.forEach(module => learning.modules.set(module.id, module));
  }
}

function readSection(
  learning: Learning,
  row: SheetRow<(typeof SECTION_COLUMNS)[number]>,
): Omit<Section, 'id'> {
  const [startDate, endDate] = [row.text('Start'), row.text('End')];
  const isDay = (text: string) => /^\d{4}-\d\d-\d\d$/.test(text) && !Number.isNaN(Date.parse(text));
  // Either both days are given or neither. An end alone is reported at the start, a start alone at
  // the end. The same day for both is allowed, and text comparison suffices because yyyy-MM-dd
  // sorts in calendar order.
  if ((startDate || endDate) && !isDay(startDate)) {
    row.refuse('Start', 'ERROR_INVALID_SECTION_START_DATE');
  } else if (startDate && (!isDay(endDate) || endDate < startDate)) {
    row.refuse('End', 'ERROR_INVALID_SECTION_END_DATE');
  }
  // The days are left out entirely when there are none. Each unknown content id is refused and
  // adds nothing to the list, so one cell can report several ids.
  return {
    title: row.required('Title', 'ERROR_MISSING_SECTION_TITLE'),
    ...(startDate && { startDate, endDate }),
    contentIds: (row.text('Contents').match(/\S+/g) ?? []).flatMap(
      id =>
        contentWithId(learning, id)?.appId ?? row.refuse('Contents', 'ERROR_INVALID_LEARNING_CONTENT') ?? [],
    ),
  };
}
