import { Injectable, Signal, computed, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { Observable, forkJoin, map, tap } from 'rxjs';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { settledValue } from '@app/shared/forms/field/settled-value';
import { LoadedRecord, isUnavailable } from '@app/shared/lists/loaded-record/loaded-record';
import { goneAudience } from '../../filters/gone-audience';
import { Period, createPeriodForm, toDays } from '../../filters/report-period.component';
import { ShareTargetFilter, createShareTargetFilter, reportLimits } from '../../filters/share-target-filter';
import {
  CompareModeData,
  EngagementReportData,
  MetricsCardData,
  NO_COMPARISON,
  ReportGranularity,
} from './engagement';

interface Filters {
  shareTargetFilter: ShareTargetFilter;
  granularityFilter: ReportGranularity;
  dateRangeFilter: Period;
  compareModeData: CompareModeData;
}

const DAYS_BACK = 30;

/** What the three cards show first. */
const OVERVIEW: MetricsCardData = {
  metrics: ['LEARNING_TIME_SPENT', 'CHAT_MESSAGES_SENT', 'ENGAGEMENT_SCORE_ACHIEVED'],
  calculationMode: 'TOTAL',
};

/** The period as the report and its export send it. A team always counts with the teams below it. */
export const engagementQuery = (period: Period) => ({
  ...toDays(period),
  timeZone: Intl.DateTimeFormat().resolvedOptions().timeZone,
  teamHierarchy: true,
});

function audiencesOf({ shareTargetFilter, compareModeData }: Filters): { teamId?: number; name?: string }[] {
  const { targetAudience1: first, targetAudience2: second } = compareModeData;
  return first && second ? [first, second] : [{ teamId: shareTargetFilter.id ?? undefined }];
}

/** The filters of the engagement page, and all that is loaded by them. The page provides it. */
@Injectable()
export class EngagementReportService {
  private readonly api = inject(ReportingApiService).named;
  private readonly onlyReports = reportLimits().onlyReports;

  readonly form = new FormGroup({
    shareTargetFilter: createShareTargetFilter('all_users'),
    granularityFilter: new FormControl<ReportGranularity>('DAILY', { nonNullable: true }),
    dateRangeFilter: createPeriodForm(DAYS_BACK),
    compareModeData: new FormControl(NO_COMPARISON, { nonNullable: true }),
  });

  private readonly filters = settledValue(this.form, ({ valid }) => valid);
  readonly granularity = computed(() => this.filters().granularityFilter);
  readonly overview = new LoadedRecord({
    query: () => [this.filters(), this.onlyReports()],
    load: () => this.load(OVERVIEW),
  });

  private readonly whenRefused = goneAudience({
    source: () => ['ENGAGEMENT'],
    chosen: () => {
      const { shareTargetFilter, compareModeData } = this.form.getRawValue();
      const compared = Object.values(compareModeData).filter(audience => !!audience);
      return compared.length
        ? compared.map(({ teamId = null, name }) => ({ type: 'TEAM', id: teamId, name }))
        : [shareTargetFilter];
    },
    drop: () => {
      const { shareTargetFilter, compareModeData } = this.form.controls;
      if (compareModeData.value.targetAudience1) {
        compareModeData.setValue(NO_COMPARISON);
      } else {
        shareTargetFilter.reset();
      }
    },
  });

  /** Another audience is named on screen than the one that was asked for. */
  readonly isOutdated = controlSignal(
    () => this.form,
    form => {
      const [shown, asked] = [form.getRawValue(), this.filters()].map(audiencesOf);
      return shown?.length !== asked?.length || shown?.some(({ teamId }, i) => teamId !== asked?.[i]?.teamId);
    },
  );

  /**
   * The figures of one card: the overview's until it asks for others. Each card waits for its own answer,
   * and goes with the overview, so nothing outlasts the filters. Call it where `inject()` works.
   */
  figuresOf(wanted: Signal<MetricsCardData | undefined>) {
    const request = new LoadedRecord({ query: wanted, load: metrics => this.load(metrics) });
    return { request, data: computed(() => (wanted() ? request.value() : this.overview.value())) };
  }

  private load({ metrics, calculationMode }: MetricsCardData): Observable<EngagementReportData> {
    const filters = this.filters();
    const audiences = audiencesOf(filters);
    const query = {
      ...engagementQuery(filters.dateRangeFilter),
      binningMode: filters.granularityFilter,
      onlyReports: this.onlyReports(),
      metrics,
      calculationMode,
    };
    return forkJoin(
      audiences.map(({ teamId }) => this.api.getEngagementDetailsUsingGET({ ...query, teamId })),
    ).pipe(
      tap({ error: (failure: unknown) => isUnavailable(failure) && this.whenRefused() }),
      map(answers =>
        Object.fromEntries(
          // A series that is missing is empty: the other audience keeps its place and colour.
          metrics.map(metric => [
            metric,
            answers.map(({ data }, place) => ({
              dataPoints: data[metric]?.dataPoints ?? [],
              total: data[metric]?.total,
              teamName: audiences[place]?.name,
            })),
          ]),
        ),
      ),
    );
  }
}
