/*
 * Puts the filters and three sections on one page and gives them a shared `QuizPerformanceReport`.
 * The content filter writes into the report's `content` signal, and resetting it writes
 * `undefined`; the requests follow from there. While `isLoading()` holds, the spinner takes the
 * place of all three sections, so they are created anew once the figures have come. What must
 * outlive that belongs in the report, not in a section.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { ReportPageComponent } from '../common/report-page.component';
import { ReportsQuizFilterComponent } from '../quiz-filter/reports-quiz-filter.component';
import { PerformanceDetailsTableComponent } from './performance-details-table.component';
import { PerformanceDetailsComponent } from './performance-details.component';
import { PerformanceOverviewComponent } from './performance-overview.component';
import { QuizPerformanceReport } from './quiz-performance-report';

/** How far the learners have come: overall, by content or user, and who or what is behind one figure. */
@Component({
  selector: 'trelva-quiz-performance-page',
  imports: [
    LoadingSpinnerComponent,
    PerformanceDetailsComponent,
    PerformanceDetailsTableComponent,
    PerformanceOverviewComponent,
    ReportPageComponent,
    ReportsQuizFilterComponent,
  ],
  providers: [QuizPerformanceReport],
  template: `
    <trelva-report-page heading="performance_overview_title" [audience]="report.audience">
      <trelva-reports-quiz-filter
        filter
        (itemSelected)="report.content.set($event)"
        (resetFilter)="report.content.set(undefined)"
      />
      @if (report.isLoading()) {
        <trelva-loading-spinner hideText />
      } @else {
        <trelva-performance-overview />
        <trelva-performance-details />
        <trelva-performance-details-table />
      }
    </trelva-report-page>
  `,
  styles: 'trelva-loading-spinner { padding: 48px 24px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizPerformancePageComponent {
  /**
   * The instance from `providers` above: it begins with the page and ends with it, so filters held
   * here do not leak into a later visit.
   */
  protected readonly report = inject(QuizPerformanceReport);
}
