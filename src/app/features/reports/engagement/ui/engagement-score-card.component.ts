/*
 * Draws the engagement score over time from the overview that the report service holds. The card
 * requests nothing itself and has no choice of mode.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { EngagementReportService } from '../data/engagement-report.service';
import { CardTexts } from './card-texts';
import { EngagementCardComponent } from './engagement-card.component';
import { EngagementChartComponent, linesOf } from './engagement-chart.component';

@Component({
  selector: 'trelva-engagement-score-card',
  imports: [EngagementCardComponent, EngagementChartComponent],
  template: `
    <trelva-engagement-card heading="engagement_score" help="engagement_score_tooltip">
      <trelva-engagement-chart
        chartId="engagementScoreChart"
        [label]="texts.of('engagement_score')"
        [lines]="lines()"
      />
    </trelva-engagement-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EngagementScoreCardComponent {
  /**
   * Shared with whatever else reads the service's overview, so this card follows its reloads.
   */
  private readonly overview = inject(EngagementReportService).overview;
  protected readonly texts = new CardTexts();

  /**
   * Without a value the series is undefined and linesOf returns an empty list, so the chart stands
   * there without lines until the overview arrives. Reading the text inside the computation
   * renames the line when the language changes.
   */
  protected readonly lines = computed(() =>
    linesOf(this.texts.of('score'), this.overview.value()?.ENGAGEMENT_SCORE_ACHIEVED),
  );
}
