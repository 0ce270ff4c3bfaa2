/*
 * Draws the answers of a day as 24 stacked bars, correct ones below and wrong ones above. The
 * audience and the remembered time zone make up `filter`; `hours` loads the counts for it, and
 * `datasets` turns them into the two parts of the bars. The section receives the record itself,
 * while the chart exists only once there are datasets. The export builds its query from the same
 * two sources.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { ReportChartConfig, ReportDataset } from '../chart/chart-data';
import { ReportChartComponent } from '../chart/report-chart.component';
import { ReportingApiService } from '@app/core/rest/reporting-api.service';
import { liveText } from '@app/shared/text/live-text';
import { ExportFormat, saveExport, upperCase } from '../export/export-file';
import { ReportAudience } from '../filters/report-audience';
import { ReportPageComponent } from '../common/report-page.component';
import { ReportSectionComponent } from '../common/report-section.component';
import { ReportsExportBarComponent } from '../export/reports-export-bar.component';
import { TimeZoneSelectorComponent, rememberedTimeZone } from './time-zone-selector.component';

/**
 * Shared and constant, as only the datasets change. Both axes must be stacked for the parts to lie
 * on each other. The `index` mode shows both counts of an hour without hitting a bar exactly. The
 * empty `onClick` replaces Chart.js's own, which would hide a part and leave bars that no longer
 * show the total. With nothing but zeros, `suggestedMax` still gives an axis from 0 to 1, and
 * `precision` keeps its ticks whole.
 */
const CHART: ReportChartConfig = {
  type: 'bar',
  labels: Array.from({ length: 24 }, (_, hour) => String(hour)),
  options: {
    datasets: { bar: { categoryPercentage: 1, barPercentage: 0.8 } },
    interaction: { mode: 'index', intersect: false },
    plugins: { legend: { position: 'bottom', onClick: () => undefined } },
    scales: {
      x: { stacked: true, grid: { display: false }, ticks: { maxRotation: 0 } },
      y: { stacked: true, min: 0, suggestedMax: 1, border: { display: false }, ticks: { precision: 0 } },
    },
  },
};

/** At which hours of the day questions are answered, correctly or not. */
@Component({
  selector: 'trelva-quiz-usage-page',
  imports: [
    ReportChartComponent,
    ReportPageComponent,
    ReportSectionComponent,
    ReportsExportBarComponent,
    TimeZoneSelectorComponent,
    TranslatePipe,
  ],
  template: `
    @let heading = 'Quiz Usage (Number of correct and incorrect answers by time of day) [subtitle]';
    <trelva-report-page
      heading="Quiz Usage (Number of correct and incorrect answers by time of day) [title]"
      [audience]="audience"
    >
      @if (audience.query()) {
        <trelva-reports-export-bar actions [downloadClicked]="exportReport" />
      }
      <trelva-time-zone-selector filter [(zone)]="timeZone" />
      <trelva-report-section [heading]="heading" [record]="hours">
        @if (datasets(); as datasets) {
          <trelva-report-chart
            chartId="quizUsageChart"
            [label]="heading | translate"
            [chartConfig]="chart"
            [chartDataset]="datasets"
          />
        }
      </trelva-report-section>
    </trelva-report-page>
  `,
  styles: ':host { --report-state-height: 400px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizUsagePageComponent {
  private readonly reporting = inject(ReportingApiService).named;
  private readonly text = liveText();

  protected readonly audience = new ReportAudience();
  protected readonly timeZone = rememberedTimeZone();
  /**
   * Undefined without an audience query. The zone is part of the query because the server does the
   * counting by hour: another zone needs new counts, not just shifted labels.
   */
  private readonly filter = computed(
    () => this.audience.query() && { timeZone: this.timeZone(), ...this.audience.query() },
  );
  protected readonly hours = new LoadedRecord({
    query: this.filter,
    load: filter => this.reporting.getQuizHourOfDayAnswersCountUsingGET(filter),
  });

  protected readonly chart = CHART;
  /**
   * The place in the answer is the hour: the first entry goes to label 0. The server sends all
   * answers and the correct ones, so the wrong ones are the difference: 5 answers with 3 correct
   * give a bar of 3 and 2, whose height is again 5. Undefined until the hours have come.
   */
  protected readonly datasets = computed((): ReportDataset[] | undefined => {
    const hours = this.hours.value();
    return (
      hours && [
        {
          label: this.text('correct'),
          backgroundColor: '#6abb6a',
          data: hours.map(hour => hour.correctAnswersCount),
        },
        {
          label: this.text('wrong'),
          backgroundColor: '#ff7676',
          data: hours.map(hour => hour.answersCount - hour.correctAnswersCount),
        },
      ]
    );
  });

  /**
   * The query wants the format in capitals, the file name does not: `xlsx` asks for `XLSX` and
   * saves `quizzes_usage.xlsx`.
   */
  protected readonly exportReport = (format: ExportFormat) => {
    const query = { timeZone: this.timeZone(), ...this.audience.query(), format: upperCase(format) };
    const file = this.reporting.exportQuizHourOfDayAnswersCountUsingGET(query);
    return saveExport(file, `quizzes_usage.${format}`);
  };
}
