/*
 * Builds the code and title columns of a module table, each tied to its search control.
 */
import { FormControl } from '@angular/forms';
import { CourseModuleProgressDTO } from '@app/api/model/course-module-progress-dto';
import { ReportColumn, codeColumn, titleColumn } from '../tables/report-column';

/** How every table of modules begins. */
export function moduleColumns(
  searches: Record<'moduleId' | 'moduleTitle', FormControl<string>>,
): ReportColumn<CourseModuleProgressDTO>[] {
  // A title carries its link parts too: module 9 gives 'learning-progress', 'module', 9.
  return [
    codeColumn('MODULE_ID', row => row.moduleCode, searches.moduleId),
    titleColumn(
      'MODULE_TITLE',
      row => [row.moduleTitle, 'learning-progress', 'module', row.moduleId],
      searches.moduleTitle,
    ),
  ];
}
