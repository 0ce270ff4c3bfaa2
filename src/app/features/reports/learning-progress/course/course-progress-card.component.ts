/*
 * Shows the progress in a course as a table of modules or of users, whichever tab is selected; for
 * one user there is no second tab. The searches live in the shared report and would outlast this
 * card, so each new card clears them.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReportCardComponent } from '../../details/report-card.component';
import { CourseReport } from './course-report';
import { LearningProgressUsersTableComponent } from './learning-progress-users-table.component';
import { ModuleProgressTableComponent } from './module-progress-table.component';

/** It is made anew for each audience. */
@Component({
  selector: 'trelva-course-progress-card',
  imports: [LearningProgressUsersTableComponent, ModuleProgressTableComponent, ReportCardComponent],
  template: `
    <trelva-report-card
      #card
      heading="progress_title"
      [tabs]="report.isAboutOneUser() ? ['modules'] : ['modules', 'users']"
    >
      @if (card.tab() === 'users') {
        <trelva-learning-progress-users-table />
      } @else {
        <trelva-module-progress-table />
      }
    </trelva-report-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CourseProgressCardComponent {
  protected readonly report = inject(CourseReport);

  /**
   * This runs before the template creates a table, so the first query already goes out with empty
   * searches.
   */
  constructor() {
    this.report.clearSearches();
  }
}
