/*
 * Lists quizzes by how many answers they have, twenty to a page, with the audience as the only
 * filter. The same fixed ranking goes into the list's request and the export's, so both ask for
 * the same quizzes in the same order. No opened quiz is handed to the ranking, so its titles open
 * nothing, and the single export button stands beside the page's title instead of in the ranking.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReportingApiService } from '@app/core/rest/reporting-api.service';
import { ExportFormat, saveExport, upperCase } from '../export/export-file';
import { PagedReport } from '../common/paged-report';
import { ReportAudience } from '../filters/report-audience';
import { ReportPageComponent } from '../common/report-page.component';
import { ReportsExportBarComponent } from '../export/reports-export-bar.component';
import { QuizRankingComponent } from './quiz-ranking.component';

/**
 * Spread after the audience's query, so these values win over any of the same name. The minimum of
 * 1 is fixed and independent of the one remembered for the other reports.
 */
const RANKING = { minAnswers: 1, sortCriteria: 'answersCount', order: 'DESC' } as const;

/** The quizzes by their number of answers. */
@Component({
  selector: 'trelva-quiz-popularity-page',
  imports: [QuizRankingComponent, ReportPageComponent, ReportsExportBarComponent],
  template: `
    <trelva-report-page heading="Quiz Popularity (Number of answers) [title]" [audience]="audience">
      <!-- It stays while a list loads: on phones the filter would jump. -->
      @if (audience.query() && list.record.value()?.results?.length !== 0) {
        <trelva-reports-export-bar actions [downloadClicked]="exportList" />
      }
      <trelva-quiz-ranking
        heading="Quiz Popularity (Number of answers) [subtitle]"
        scale="count"
        [list]="list"
        [barOf]="barOf"
      />
    </trelva-report-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizPopularityPageComponent {
  private readonly reporting = inject(ReportingApiService).named;

  protected readonly audience = new ReportAudience();
  /**
   * The audience's query serves as the filter directly, as there is nothing to combine it with.
   */
  protected readonly list = new PagedReport({
    filter: this.audience.query,
    pageSize: 20,
    load: (whom, page, pageSize) =>
      this.reporting.getQuizzesAnswersCountsUsingGET({ ...whom, ...RANKING, page, pageSize }),
  });

  /**
   * The value is a plain count, not a ratio from 0 to 1, so the template has to set `scale` to
   * "count", and `ratioBar()` would write it wrongly as a percentage.
   */
  protected readonly barOf = ({ answersCount }: { answersCount: number }) => ({
    value: answersCount,
    text: String(answersCount),
  });

  /**
   * Page and page size are left out, so the request is not tied to the page on view.
   */
  protected readonly exportList = (format: ExportFormat) => {
    const query = { ...this.audience.query(), ...RANKING, format: upperCase(format) };
    const file = this.reporting.exportQuizzesAnswersCountsUsingGET(query);
    return saveExport(file, `quizzes_answers_count.${format}`);
  };
}
