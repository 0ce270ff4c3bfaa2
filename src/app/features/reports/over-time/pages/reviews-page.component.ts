/*
 * Feeds the shared page for reports over time with two fixed lines, videos submitted and reviews
 * received. With nothing to choose from, it hands over no choices and no chooser, so the page
 * waits for the report's series alone.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReportingApiService } from '@app/core/rest/reporting-api.service';
import { liveText } from '@app/shared/text/live-text';
import { OverTimeReport } from '../data/over-time-report';
import { OverTimeLook, OverTimePageComponent } from '../ui/over-time-page.component';

/** How often people asked for a review, and how many they got. */
@Component({
  selector: 'trelva-reviews-page',
  imports: [OverTimePageComponent],
  template: `<trelva-over-time-page [report]="report" [look]="look" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReviewsPageComponent {
  private readonly api = inject(ReportingApiService).named;
  private readonly text = liveText();

  protected readonly look: OverTimeLook = {
    heading: 'video_review_counts',
    chartTitle: 'videos_submitted_vs_reviews_received',
    description: 'reports_reviews_description',
    binningLabel: 'sum_up_values',
    valueAxis: { label: 'Count', isCount: true },
  };
  protected readonly report = new OverTimeReport({
    // The chart finds the points of a line by its key, so a key that the data lacks gives a legend
    // entry without a curve. The names are looked up at each call.
    lines: () => [
      { key: 'videosSubmitted', name: this.text('videos_submitted'), color: '#2F9ABD' },
      { key: 'reviewsReceived', name: this.text('reviews_received'), color: '#C7314D' },
    ],
    // The keys of the lines are ignored here and in the export, since both lines are fixed and the
    // query alone decides what is fetched.
    load: (_, query) => this.api.getReviewCountsOverTimeUsingGET(query),
    fetchExport: (_, query) => this.api.exportReviewCountsOverTimeUsingGET(query),
    fileName: 'review_counts_over_time',
  });
}
