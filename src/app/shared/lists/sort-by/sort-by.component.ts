import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatMenu, MatMenuItem, MatMenuTrigger } from '@angular/material/menu';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

export interface SortOption {
  /** Translation key. */
  displayText: string;
  field: string;
  order?: 'ASC' | 'DESC';
}

/**
 * The "Sort by" menu of a list page. It only writes the choice into the page's address (`sortBy` and
 * `sortOrder`); the page reads it there, sorts, and hands the current sort back.
 */
@Component({
  selector: 'trelva-sort-by',
  imports: [MatButton, MatIconButton, MatMenu, MatMenuItem, MatMenuTrigger, SvgIconComponent, TranslatePipe],
  templateUrl: './sort-by.component.html',
  styleUrl: './sort-by.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SortByComponent {
  private readonly router = inject(Router);

  readonly sortBy = input<Pick<SortOption, 'field' | 'order'> | null>();
  readonly sortingList = input<readonly SortOption[]>([]);
  readonly hasSortOrder = input(false, { transform: booleanAttribute });
  readonly showIconOnMobile = input(false, { transform: booleanAttribute });

  /** For another trigger on the page. */
  readonly menu = viewChild.required(MatMenu);

  protected readonly current = computed(() => {
    const sort = this.sortBy();
    return this.sortingList().find(
      ({ field, order }) => field === sort?.field && (!this.hasSortOrder() || order === sort.order),
    );
  });

  protected sort({ field, order }: SortOption): void {
    void this.router.navigate([], {
      queryParams: { sortBy: field, ...(this.hasSortOrder() && { sortOrder: order }) },
      queryParamsHandling: 'merge',
      preserveFragment: true,
      replaceUrl: true,
    });
  }
}
