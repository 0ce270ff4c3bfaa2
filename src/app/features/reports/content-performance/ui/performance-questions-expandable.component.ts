/*
 * Loads the answers to a content's questions and shows their average rate, followed by a table for
 * each level. The request takes its query from the `ContentReport` that is shared with the rest of
 * the page, so it is about the same content and audience. The record holds the state of loading,
 * which is shown above the figures, and the figures appear once it has a value. An empty text for
 * the average is replaced by a dash.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { RatePipe } from '../../percent';
import { ReportMetricCardComponent } from '../../filters/report-metric-card.component';
import { ScoreComponent } from '../../tables/rate-views';
import { ReportPanelComponent } from '../../tables/report-panel.component';
import { ContentReport } from '../data/content-report';

/** How often the questions of a quiz were answered right, in a panel for each level. */
@Component({
  selector: 'trelva-performance-questions-expandable',
  imports: [
    RatePipe,
    RecordStateComponent,
    ReportMetricCardComponent,
    ReportPanelComponent,
    ScoreComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-record-state [record]="questions" />
    @if (questions.value(); as answer) {
      <trelva-report-metric-card
        [primaryMetricValue]="(answer.averageCorrectResponseRate | rate) || '-'"
        [metricName]="'average_correct_response_rate' | translate"
      />
      <div class="levels">
        @for (level of answer.learningContentPerformanceLevel; track $index) {
          <trelva-report-panel>
            <h3>{{ level.levelTitle }}</h3>
            <table>
              <thead>
                <tr>
                  <th>{{ 'Question' | translate }}</th>
                  <th>% {{ 'correct' | translate }}</th>
                </tr>
              </thead>
              <tbody>
                @for (question of level.learningContentPerformanceLevelQuestion; track $index) {
                  <tr>
                    <td>{{ question.questionTitle }}</td>
                    <td><trelva-score [rate]="question.correctResponseRate" /></td>
                  </tr>
                }
              </tbody>
            </table>
          </trelva-report-panel>
        }
      </div>
    }
  `,
  styleUrl: '../../tables/panel-table.scss',
  styles: '.levels:not(:empty) { margin-block-start: 16px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceQuestionsExpandableComponent {
  private readonly reporting = inject(ReportingApiService).named;
  /**
   * Must come from a provider further up, as this component provides none: a report of its own
   * would have its own audience filter.
   */
  private readonly report = inject(ContentReport);

  protected readonly questions = new LoadedRecord({
    load: () => this.reporting.getLearningContentQuestionsDetailsUsingGET(this.report.query()),
  });
}
