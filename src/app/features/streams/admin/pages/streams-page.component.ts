/*
 * Fills a table with one page of streams at a time and lets a row delete its stream. The filter
 * form, the sort state and the page number meet in `load`, which turns them into a single server
 * request. `TablePage` holds the rows, and a delete ends by asking it to reload, so the table
 * shows what the server has then and not a locally edited list.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NonNullableFormBuilder } from '@angular/forms';
import { StreamDTO } from '@app/api/model/stream-dto';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { selectCanCreateStreams } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { LimitItemsToPipe } from '@app/shared/text/pipes/limit-items-to.pipe';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { Store } from '@ngrx/store';
import { ADMIN_TABLE_PARTS } from './admin-table';

/** All streams of the company, for those who keep them. */
@Component({
  selector: 'trelva-streams-page',
  imports: [ADMIN_TABLE_PARTS, AsyncPipe, LimitItemsToPipe, NgxDatePipe],
  templateUrl: './streams-page.component.html',
  styleUrl: './admin-table.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsPageComponent {
  private readonly api = inject(StreamsApiService);
  private readonly rowActions = inject(RowActionService);

  protected readonly canCreate = inject(Store).selectSignal(selectCanCreateStreams);
  /**
   * 'TITLE' doubles as the first sort's `active` value, which goes to the server unchanged as
   * `sortField`, so renaming it here changes the request too.
   */
  protected readonly columns = ['avatar', 'TITLE', 'CREATOR', 'DATE', 'CATEGORIES', 'actions'];
  protected readonly filters = inject(NonNullableFormBuilder).group({
    title: '',
    creator: '',
    categories: '',
  });
  protected readonly streams = new TablePage({
    sort: { active: 'TITLE', direction: 'asc' },
    filters: this.filters,
    // Any direction other than 'desc' is sent as ASC, an empty one included. The first sort, TITLE
    // with 'asc', thus gives `sortField: 'TITLE'` and `order: 'ASC'`.
    load: ({ page, sort, query: { title, creator, categories } }) =>
      this.api.named.getStreamsUsingGET({
        title,
        creator,
        category: categories,
        order: sort.direction === 'desc' ? 'DESC' : 'ASC',
        sortField: sort.active,
        filterStreams: 'NONE',
        onlyOwnStream: false,
        page,
        pageSize: APP_CONSTANTS.pageSize,
      }),
    key: stream => stream.id,
  });

  /**
   * The default covers a stream whose `categories` is undefined, which then gives an empty list.
   * It would not cover null.
   */
  protected categoryTitles({ categories = [] }: StreamDTO): string[] {
    return categories.map(({ title }) => title);
  }

  protected deleteStream({ id }: StreamDTO): void {
    // The id is part of the `once` name, so streams 7 and 8 have separate names.
    this.rowActions
      .run({
        once: `delete stream ${id}`,
        confirmDeletion: {
          title: 'delete_stream',
          message: 'delete_stream_warning_message',
          showCheckbox: true,
        },
        request: () => this.api.deleteStreamUsingDELETE(id),
      })
      .subscribe(() => this.streams.reload());
  }
}
