/*
 * Holds the state of the quiz performance page and derives its requests from it. Audience and
 * content make up `scope`, which feeds the overview and, together with the mode, the paged
 * details. A segment chosen from the details feeds a third list, `segmentDetails`, and is dropped
 * as soon as the rows change. Sections change the state through `showDetailsBy`, `choose` and
 * `turnDetailsBy`, which also keep the page visible while lists reload. The exports read the same
 * signals, so a file matches the filters at the moment of the click.
 */
import { Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { map, switchMap, timer } from 'rxjs';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { ReportingApiService } from '@app/core/rest/reporting-api.service';
import { AppConfig } from '@app/core/util/app-config';
import { ExportFormat, saveExport } from '../export/export-file';
import { PagedReport } from '../common/paged-report';
import { AudienceQuery, ReportAudience } from '../filters/report-audience';
import { ContentChoice, ContentQuery, contentQuery } from '../quiz-filter/content-choice';
import { DetailsRow, MetricType, Segment, SegmentDetailsRow, Subject, totalsOf } from './performance';

type Scope = AudienceQuery & ContentQuery;
/**
 * Pages count from 0.
 */
interface Paging {
  page: number;
  pageSize: number;
}

const asQuiz = ({ id, title }: { id: number; title: string }): Subject => ({ id, label: title });
const asUser = (user: { userId: number; screenName: string }): Subject => ({
  id: user.userId,
  label: user.screenName,
});

/**
 * A date that the server leaves out stays undefined.
 */
const datesOf = (row: { lastActivityDateTime?: string; firstSuccessfulAttemptDateTime?: string }) => ({
  lastActivityDate: row.lastActivityDateTime,
  firstSuccessfulAttemptDate: row.firstSuccessfulAttemptDateTime,
});

/**
 * Keeps `total`, which counts more than the rows of this page. If `rowOf` throws, as `totalsOf`
 * does for a lacking type, the whole page is rejected.
 */
async function mapRows<Sent, Row>(
  answer: Promise<{ total: number; results: Sent[] }>,
  rowOf: (sent: Sent) => Row,
) {
  const { total, results } = await answer;
  return { total, results: results.map(rowOf) };
}

/** The filters, figures and exports of the performance page, which provides it for its three sections. */
@Injectable()
export class QuizPerformanceReport {
  private readonly reporting = inject(ReportingApiService).named;

  readonly audience = new ReportAudience();
  readonly content = signal<ContentChoice | undefined>(undefined);
  /**
   * Undefined as long as the audience has no query. A change of either filter makes a new object,
   * and `details` relies on that identity to tell a new filter from a new mode.
   */
  private readonly scope = computed((): Scope | undefined => {
    const whom = this.audience.query();
    return whom && { ...whom, ...contentQuery(this.content()) };
  });
  /**
   * Kept out of `scope`, so that a switch between contents and users does not ask for the overview
   * again.
   */
  private readonly mode = signal<MetricType>('quiz');
  readonly metricType = this.mode.asReadonly();

  readonly overview = new LoadedRecord({
    query: this.scope,
    // The request is made when the timer fires, not before. A throw of `totalsOf` inside `map`
    // becomes an error of the stream, just like a failed request.
    load: scope =>
      timer(AppConfig.debounceInMs).pipe(
        switchMap(() => this.reporting.getQuizPerformanceCountUsingGET(scope)),
        map(answer => totalsOf(answer.quizPerformanceDataPoints)),
      ),
  });

  readonly details = new PagedReport({
    filter: computed(() => this.scope() && { scope: this.scope(), mode: this.mode() }),
    pageSize: 10,
    // The same scope object means that just the mode or page has changed, by a single click, so
    // nothing is gained by waiting. The first load has no `before` and waits.
    delay: ({ scope }, before) => (scope === before?.scope ? 0 : AppConfig.debounceInMs),
    load: ({ scope }, page, pageSize) => this.loadDetails({ ...scope, page, pageSize }),
  });

  /** It ends with the bars that it was chosen from. */
  readonly segment = linkedSignal({
    source: this.details.rows,
    // Runs again whenever the rows change and so clears the choice, whatever `choose` had set.
    computation: (): Segment | undefined => undefined,
  });
  readonly segmentDetails = new PagedReport({
    filter: this.segment,
    pageSize: AppConfig.pageSize,
    // A segment's `id` is that of a content or of a user; only the current mode tells which.
    load: (segment, page, pageSize) => this.loadSegment(segment, { page, pageSize }),
  });

  /**
   * True once the visitor has used the details, and false again with each new scope. Without it,
   * every turned page would replace the whole report by the spinner.
   */
  private readonly isBrowsing = linkedSignal({ source: this.scope, computation: () => false });
  /** After a change of filter, overview and details appear together. */
  readonly isLoading = computed(
    () => !this.isBrowsing() && (this.overview.isLoading() || this.details.record.isLoading()),
  );

  showDetailsBy(mode: MetricType): void {
    this.isBrowsing.set(true);
    this.mode.set(mode);
  }

  choose(segment: Segment | undefined): void {
    this.isBrowsing.set(true);
    this.segment.set(segment);
  }

  /**
   * The segment goes first, since its bar is on the page being left. `choose` also marks the
   * visitor as browsing, so the overview stays in view.
   */
  turnDetailsBy(step: 1 | -1): void {
    this.choose(undefined);
    this.details.turnBy(step);
  }

  /**
   * An arrow function, so that it keeps `this` when it is handed on as a callback.
   */
  readonly exportOverview = (format: ExportFormat) => {
    const file = this.reporting.exportQuizPerformanceOverviewUsingGET({ ...this.scope(), format });
    return saveExport(file, `performance-overview.${format}`);
  };

  readonly exportDetails = (format: ExportFormat) => {
    const query = { ...this.scope(), format };
    const file =
      this.mode() === 'quiz'
        ? this.reporting.exportQuizPerformanceDetailsByQuizUsingGET(query)
        : this.reporting.exportQuizPerformanceDetailsByUserUsingGET(query);
    return saveExport(file, `performance-details-by-${this.mode()}.${format}`);
  };

  /**
   * Takes the segment first and returns the function that takes the format, the same shape as the
   * other two exports.
   */
  readonly exportSegment = (segment: Segment) => (format: ExportFormat) => {
    const file =
      this.mode() === 'quiz'
        ? this.reporting.exportQuizPerformanceActivityByQuizUsingGET({ ...this.ofQuiz(segment), format })
        : this.reporting.exportQuizPerformanceActivityByUserUsingGET({ ...this.ofUser(segment), format });
    return saveExport(file, `performance-activity-by-${this.mode()}.${format}`);
  };

  private loadDetails(query: Scope & Paging) {
    return this.mode() === 'quiz'
      ? mapRows(this.reporting.getQuizPerformanceDetailsByQuizUsingGET(query), (row): DetailsRow => ({
          ...asQuiz(row.quizMetricDTO),
          totals: totalsOf(row.quizPerformanceDetails),
        }))
      : mapRows(this.reporting.getQuizPerformanceDetailsByUserUsingGET(query), (row): DetailsRow => ({
          ...asUser(row.userMetricDTO),
          totals: totalsOf(row.userPerformanceDetails),
        }));
  }

  /**
   * Lists the opposite of the bars: users behind a content, contents behind a user. In quiz mode a
   * segment of content 100 may list Bob; in user mode Bob's segment may list "Bread 0".
   */
  private loadSegment(segment: Segment, paging: Paging) {
    return this.mode() === 'quiz'
      ? mapRows(
          this.reporting.getQuizPerformanceActivityByQuizUsingGET({ ...this.ofQuiz(segment), ...paging }),
          (row): SegmentDetailsRow => ({ ...asUser(row.userMetricDTO), ...datesOf(row) }),
        )
      : mapRows(
          this.reporting.getQuizPerformanceActivityByUserUsingGET({ ...this.ofUser(segment), ...paging }),
          (row): SegmentDetailsRow => ({ ...asQuiz(row.quizMetricDTO), ...datesOf(row) }),
        );
  }

  /**
   * Keeps the whole scope, team included: a content's segment counts only the people of the chosen
   * audience.
   */
  private ofQuiz({ id, type }: Segment) {
    return { ...this.scope(), quizId: id, quizPerformanceType: type };
  }

  /** One person needs no team. */
  private ofUser({ id, type }: Segment) {
    return { ...contentQuery(this.content()), userId: id, quizPerformanceType: type };
  }
}
