/*
 * Feeds the shared page for reports over time with rating averages on an axis from 1 to 5. The
 * criteria come from the server and are offered in sorted order in the chooser, whose two-way
 * selection becomes the lines of the report. The shared page does the drawing.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { ReportingApiService } from '@app/core/rest/reporting-api.service';
import { ReviewRatingCriteriaApiService } from '@app/core/rest/review-rating-criteria-api.service';
import { OverTimeReport, colouredByPlace } from '../data/over-time-report';
import { TickChooserComponent } from '../../filters/tick-chooser.component';
import { OverTimeLook, OverTimePageComponent } from '../ui/over-time-page.component';

/** The average ratings that people received, criterion by criterion. */
@Component({
  selector: 'trelva-ratings-page',
  imports: [TickChooserComponent, OverTimePageComponent],
  template: `
    <trelva-over-time-page [report]="report" [look]="look" [choices]="criteria">
      <trelva-tick-chooser
        label="select_ranking_criteria"
        [options]="sortedCriteria()"
        [max]="maxNrOfSelectedCriteria"
        [(selected)]="selectedCriteria"
      />
    </trelva-over-time-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RatingsPageComponent {
  private readonly ratingCriteria = inject(ReviewRatingCriteriaApiService);
  private readonly api = inject(ReportingApiService).named;

  protected readonly look: OverTimeLook = {
    heading: 'video_ratings',
    description: 'reports_ratings_description',
    binningLabel: 'average_values',
    valueAxis: { label: 'rating', min: 1, max: 5 },
  };
  protected readonly maxNrOfSelectedCriteria = 5;
  protected readonly criteria = new LoadedRecord({ load: () => this.ratingCriteria.getCriteriaUsingGET1() });
  /**
   * Empty until the criteria have loaded, so the signals built on it need no check of their own. A
   * criterion without a sort index counts as 0.
   */
  private readonly availableCriteria = computed(() =>
    (this.criteria.value() ?? []).map(({ id, title = '', sortIndex = 0 }) => ({
      key: id,
      name: title,
      sortIndex,
    })),
  );
  /**
   * Sorts a copy, because sorting in place would reorder the array that the computed signal caches
   * and the selection also reads. Indexes 2, 0, 1 come out as 0, 1, 2.
   */
  protected readonly sortedCriteria = computed(() =>
    [...this.availableCriteria()].sort((a, b) => a.sortIndex - b.sortIndex),
  );
  /**
   * The chooser can write to it, but a new list of criteria replaces the user's choice with a
   * default of at most five.
   */
  protected readonly selectedCriteria = linkedSignal(() =>
    this.availableCriteria().slice(0, this.maxNrOfSelectedCriteria),
  );
  protected readonly report = new OverTimeReport<number>({
    // A function rather than a list, so that the selection is read at each call and not just once
    // at construction.
    lines: () => colouredByPlace(this.selectedCriteria()),
    load: async (criteriaIds, query) =>
      (await this.api.getRatingCriteriaOverTimeUsingGET({ criteriaIds, ...query })).ratingsCriteriaOverTime,
    fetchExport: (criteriaIds, query) =>
      this.api.exportRatingCriteriaOverTimeUsingGET({ criteriaIds, ...query }),
    fileName: 'ratings_criteria_over_time',
  });
}
