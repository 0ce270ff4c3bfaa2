/*
 * Lists stream categories in a paged and sortable table with filters for title and parent, and
 * deletes them after a confirmation. TablePage receives the filter form, the initial sort and a
 * loader that turns page, sort and filters into one request. When a deletion reports back, the
 * same table is reloaded.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NonNullableFormBuilder } from '@angular/forms';
import { StreamCategoryDTO } from '@app/api/model/stream-category-dto';
import { StreamCategoriesApiService } from '@app/api/stream-categories/stream-categories-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { parentOf } from '../category-tree';
import { ADMIN_TABLE_PARTS } from './admin-table';

/** All categories of streams, whatever their level. */
@Component({
  selector: 'trelva-streams-categories-page',
  imports: [ADMIN_TABLE_PARTS],
  templateUrl: './streams-categories-page.component.html',
  styleUrl: './admin-table.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsCategoriesPageComponent {
  private readonly api = inject(StreamCategoriesApiService);
  private readonly rowActions = inject(RowActionService);

  /**
   * Templates reach class members but not imports, so the function is exposed as a field.
   */
  protected readonly parentOf = parentOf;
  protected readonly columns = ['avatar', 'TITLE', 'PARENT', 'actions'];
  protected readonly filters = inject(NonNullableFormBuilder).group({ title: '', parentCategory: '' });
  protected readonly categories = new TablePage({
    sort: { active: 'TITLE', direction: 'asc' },
    filters: this.filters,
    // Any sort column other than PARENT falls back to TITLE. Material reports an empty direction
    // when sorting is cleared, and this becomes ASC.
    load: ({ page, sort, query }) =>
      this.api.named.getStreamCategoriesUsingGET({
        titleFilter: query.title,
        parentFilter: query.parentCategory,
        sortField: sort.active === 'PARENT' ? 'PARENT' : 'TITLE',
        order: sort.direction === 'desc' ? 'DESC' : 'ASC',
        page,
        pageSize: APP_CONSTANTS.pageSize,
      }),
    key: category => category.categoryId,
  });

  protected deleteCategory({ categoryId }: StreamCategoryDTO): void {
    this.rowActions
      .run({
        once: `delete stream category ${categoryId}`,
        confirmDeletion: {
          title: 'category_delete',
          message: 'delete_stream_category_warning_message',
          showCheckbox: true,
        },
        // Wrapped in a function, so building these options does not yet call the API.
        request: () => this.api.deleteStreamCategoryUsingDELETE(categoryId),
      })
      .subscribe(() => this.categories.reload());
  }
}
