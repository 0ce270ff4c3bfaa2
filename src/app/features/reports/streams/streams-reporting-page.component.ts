/*
 * Shows one table row per stream with its counts, paged and sorted by the server. `COUNTS` is the
 * one list behind the number columns: its ids become column names, and the name of the sorted
 * column travels through `TablePage` and `toPageQuery` into the request as `sortField`. An id that
 * the server doesn't know would therefore break sorting, not just the display.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { StreamMetricsDTO } from '@app/api/model/stream-metrics-dto';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { TextKey } from '@app/core/language/text-key';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { toPageQuery } from '../tables/report-table';

/** The ids are what the server sorts by. */
const COUNTS: { id: string; header: TextKey; field: keyof StreamMetricsDTO }[] = [
  { id: 'NUMBER_OF_SUBSCRIBERS', header: 'subscribers', field: 'numberOfSubscribers' },
  { id: 'NUMBER_OF_POSTS', header: 'posts', field: 'numberOfPosts' },
  { id: 'NUMBER_OF_LIKES', header: 'likes', field: 'numberOfLikes' },
  { id: 'NUMBER_OF_COMMENTS', header: 'comments', field: 'numberOfComments' },
];

/** How much goes on in each stream. */
@Component({
  selector: 'trelva-streams-reporting-page',
  imports: [
    AvatarComponent,
    MatSortHeader,
    MatTableModule,
    RouterLink,
    TablePageComponent,
    TableRowsDirective,
    TranslatePipe,
  ],
  templateUrl: './streams-reporting-page.component.html',
  styles: `
    .mat-column-TITLE {
      min-width: 160px;
      overflow-wrap: anywhere;
    }

    .number {
      font-variant-numeric: tabular-nums;
      text-align: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsReportingPageComponent {
  private readonly api = inject(ReportingApiService).named;

  protected readonly counts = COUNTS;
  /**
   * Gives six columns: the picture, the title and the four counts. A new entry in `COUNTS` joins
   * at the end by itself.
   */
  protected readonly displayedColumns = ['avatar', 'TITLE', ...COUNTS.map(({ id }) => id)];
  protected readonly streams = new TablePage({
    sort: { active: 'TITLE', direction: 'asc' },
    // The first request asks for page 0 by TITLE, ascending; filters play no part here, so paging
    // and sorting are all that is sent.
    load: request => this.api.getStreamMetricsUsingGET(toPageQuery(request)),
    // Rows are told apart by id, since two streams may bear the same title.
    key: (stream: StreamMetricsDTO) => stream.streamId,
  });
}
