/*
 * Shows the completion rate of a course, two counts, and a card with the tables of modules and
 * users. The page provides its own CourseReport, which the card and its tables inject too, so they
 * share one audience and one set of filters. The content is drawn only while the figures have a
 * value: when they lose it, the card is destroyed, and the next result builds a new one. The
 * caption under the rate depends on whether the audience is one user.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RatePipe } from '../../percent';
import { DetailPageComponent } from '../../details/detail-page.component';
import { ReportMetricCardComponent } from '../../filters/report-metric-card.component';
import { CourseProgressCardComponent } from './course-progress-card.component';
import { CourseReport } from './course-report';

/** How far the learners of one course have got. */
@Component({
  selector: 'trelva-course-level-reporting-page',
  imports: [
    CourseProgressCardComponent,
    DetailPageComponent,
    RatePipe,
    ReportMetricCardComponent,
    TranslatePipe,
  ],
  providers: [CourseReport],
  template: `
    <trelva-report-detail-page [report]="report">
      @if (report.figures.value(); as course) {
        @let caption =
          report.isAboutOneUser()
            ? 'modules_completed_by_this_user'
            : 'users_completed_all_modules_in_course';
        <div class="summary">
          <trelva-report-metric-card
            isLarge
            [primaryMetricValue]="course.courseCompletionRate | rate"
            [metricName]="caption | translate"
          />
          <dl class="card">
            <dt>{{ 'modules_shared' | translate }}</dt>
            <dd>{{ course.modulesShared }}</dd>
            <dt>{{ 'completed_modules' | translate }}</dt>
            <dd>{{ course.completedModules }}</dd>
          </dl>
        </div>
        <trelva-course-progress-card />
      }
    </trelva-report-detail-page>
  `,
  styles: `
    .summary {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(280px, 1fr));
      gap: 16px;
    }

    dl.card {
      display: grid;
      grid-template-columns: 1fr auto;
      align-content: center;
      gap: 6px 16px;
      margin: 0;
      padding-block: 16px;
    }

    dd {
      margin: 0;
      font: var(--mat-sys-title-small);
      text-align: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CourseLevelReportingPageComponent {
  /**
   * It comes from this component's own providers, so its filters start empty with each new page
   * component and go away with it.
   */
  protected readonly report = inject(CourseReport);
}
