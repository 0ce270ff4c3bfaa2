/*
 * Shows the deleted news posts in a paged, sortable table and lets a manager bring one back. The
 * table holder gets a load function that turns its page and sort into a request to the server. A
 * restore goes through the row action service, and a value coming back from it reloads the list,
 * so that the table shows what the server now counts as deleted.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { MatIconButton } from '@angular/material/button';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { MatTooltip } from '@angular/material/tooltip';
import { RouterLink } from '@angular/router';
import { NewsDTO } from '@app/api/model/news-dto';
import { NewsFilterDTO } from '@app/api/model/news-filter-dto';
import { NewsApiService } from '@app/api/news/news-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { ifDone } from '@app/core/util/error-code';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { sortOrder } from '../../data/sort-order';

/** The deleted posts, until the server removes them for good. */
@Component({
  selector: 'trelva-news-post-archive-container',
  imports: [
    AsyncPipe,
    AvatarComponent,
    MatIconButton,
    MatSortHeader,
    MatTableModule,
    MatTooltip,
    NgxDatePipe,
    RouterLink,
    SvgIconComponent,
    TablePageComponent,
    TableRowsDirective,
    TranslatePipe,
  ],
  templateUrl: './news-post-archive-container.component.html',
  styleUrl: '../../text-table.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsPostArchiveContainerComponent {
  private readonly newsApi = inject(NewsApiService);
  private readonly rowActions = inject(RowActionService);

  protected readonly columns = [
    'avatar',
    'author',
    'title',
    'deletedon',
    'deletedby',
    'deletedfinal',
    'actions',
  ];
  protected readonly posts = new TablePage({
    sort: { active: 'deletedfinal', direction: 'asc' },
    filters: new FormGroup({}),
    // The active column's name goes to the server unchanged as its sort field. The cast only
    // quiets the type checker, so a column that can be sorted must bear a name the server knows,
    // as deletedfinal has to for the first load.
    load: ({ page, sort }) =>
      this.newsApi.named.listDeletedManagedNewsUsingGET({
        sortField: sort.active as NewsFilterDTO['sortField'],
        order: sortOrder(sort),
        page,
        pageSize: APP_CONSTANTS.pageSize,
      }),
    key: post => post.messageId,
  });

  /**
   * The key holds the id, so restoring post 7 and restoring post 8 are two different actions.
   */
  protected restoreArchiveNews({ messageId }: NewsDTO): void {
    this.rowActions
      .run({
        once: `restore post ${messageId}`,
        confirm: {
          title: 'restore_news_post',
          message: 'restore_news_post_confirm_message',
          primaryButtonText: 'restore',
        },
        // The second call reads the post afresh and maps it to true when deletedOn is empty, to
        // false while it still holds a value. That tells ifDone whether the restore took effect,
        // apart from what the first call answered.
        request: () =>
          ifDone(
            this.newsApi.undeleteManagedNewsUsingPOST(messageId),
            this.newsApi.getDetailsUsingGET(messageId).pipe(map(({ deletedOn }) => !deletedOn)),
          ),
        success: 'news_successfully_restored',
      })
      .subscribe(() => this.posts.reload());
  }
}
