/*
 * Shows news posts in a paged table, valued by likes or comments and either as counts or as
 * percentages. The two choices are signals that join into one measure string, which is the query
 * of the `TablePage`; a change of either therefore leads through `fetchData` to a new request. The
 * export reads the same measure but sends neither page nor order. A failed load is also announced
 * by a snack bar.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { TranslatePipe } from '@ngx-translate/core';
import { from } from 'rxjs';
import { TextKey } from '@app/core/language/text-key';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { TablePage, TablePageRequest } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { ReportingApiService } from '@app/core/rest/reporting-api.service';
import { ReportNewsPopularityConfig } from '@app/core/util/app-config';
import { ExportFormat, saveExport, upperCase } from '../export/export-file';
import { ReportPageComponent } from '../common/report-page.component';
import { ReportSelectComponent } from '../filters/report-select.component';
import { ReportsExportBarComponent } from '../export/reports-export-bar.component';
import { writePercent } from '../percent';

type Metric = 'LIKES' | 'COMMENTS';
type MetricType = 'COUNT' | 'PERCENT';

const METRICS: Record<Metric, TextKey> = { LIKES: 'likes', COMMENTS: 'comments' };
const METRIC_TYPES: Record<Metric, Record<MetricType, TextKey>> = {
  LIKES: { COUNT: 'number_of_likes', PERCENT: 'percentage_of_likes' },
  COMMENTS: { COUNT: 'number_of_comments', PERCENT: 'percentage_of_comments' },
};

interface Row {
  title: string;
  timestamp: string;
  value: number;
  /** What the value measures. */
  measure: string;
}

/** The news posts, ranked by their likes or comments. */
@Component({
  selector: 'trelva-news-popularity-page',
  imports: [
    AsyncPipe,
    MatSortHeader,
    MatTableModule,
    NgxDatePipe,
    ReportPageComponent,
    ReportSelectComponent,
    ReportsExportBarComponent,
    TablePageComponent,
    TableRowsDirective,
    TranslatePipe,
  ],
  templateUrl: './news-popularity-page.component.html',
  styleUrl: './news-popularity-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsPopularityPageComponent {
  private readonly api = inject(ReportingApiService).named;

  protected readonly writePercent = writePercent;
  protected readonly metrics = METRICS;
  protected readonly metricTypes = METRIC_TYPES;
  protected readonly columns = ['title', 'timestamp', 'value'];

  protected readonly metric = signal<Metric>('LIKES');
  protected readonly metricType = signal<MetricType>('COUNT');
  /**
   * The server's name for both choices at once: `LIKES` and `PERCENT` give `LIKES_PERCENT`. The
   * table and the export send it as their `metric`.
   */
  protected readonly measure = computed(() => `${this.metric()}_${this.metricType()}`);
  protected readonly isPercentage = computed(() => this.metricType() === 'PERCENT');
  protected readonly valueColumnTitle = computed((): TextKey =>
    this.isPercentage() ? 'percentage_of_users' : METRIC_TYPES[this.metric()].COUNT,
  );

  protected readonly posts = new TablePage({
    sort: { active: '', direction: '' },
    query: this.measure,
    load: (request: TablePageRequest<string>) => from(this.fetchData(request)),
    // A row has no id, so its time and title together have to tell it from the others.
    key: ({ timestamp, title }: Row) => `${timestamp} ${title}`,
    pageSize: ReportNewsPopularityConfig.pageSize,
    keepsPage: true,
  });
  /**
   * What a full bar stands for. With the counts 40 and 10 it is 40, so the second bar fills a
   * quarter; as percentages they are held against 100. The 1 keeps the result above zero when the
   * page is empty, where `Math.max()` alone would give `-Infinity`, or when its counts are all 0.
   */
  protected readonly maxValue = computed(() =>
    this.isPercentage() ? 100 : Math.max(1, ...this.posts.rows().map(({ value }) => value)),
  );

  constructor() {
    // Below, `untracked` keeps signals that the notice may read from becoming triggers of the
    // effect, so it runs again for `hasFailed` alone.
    const notices = inject(SnackBarNotificationService);
    // The table says so too, but below twenty rows.
    effect(() => this.posts.hasFailed() && untracked(() => notices.error('server_error')));
  }

  protected readonly exportReport = (format: ExportFormat) => {
    const file = this.api.exportNewsPopularityUsingGET({ format: upperCase(format), metric: this.measure() });
    return saveExport(file, `news_popularity.${format}`);
  };

  /**
   * An empty sort field or direction becomes `undefined`, so until a header is pressed the request
   * names no order.
   */
  private async fetchData({ page, sort, query: measure }: TablePageRequest<string>): Promise<Row[]> {
    const rows = await this.api.getNewsPopularityUsingGET({
      metric: measure,
      sortField: sort.active || undefined,
      order: sort.direction || undefined,
      page,
      pageSize: ReportNewsPopularityConfig.pageSize,
    });
    // The measure comes from the request and not from the signal, which may have moved on while
    // the answer was under way.
    return rows.map(row => ({ ...row, measure }));
  }
}
