/*
 * Shows search, sorting, filtering, paged lists, an expansion panel and a numbered list, fed with
 * made-up data. The sort choice is read from the address's query parameters, and the filter's last
 * request is kept in a signal and printed by the template handed to the dropdown. Two paged lists
 * cover loading that works and loading that fails.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { delay, map, of, throwError } from 'rxjs';
import {
  ExpansionPanelComponent,
  ExpansionPanelFooterComponent,
  ExpansionPanelHeaderComponent,
} from '@app/shared/layout/expansion-panel/expansion-panel.component';
import { FilterDropdownComponent } from '@app/shared/pickers/filter-dropdown/filter-dropdown.component';
import { NumberListComponent } from '@app/shared/lists/number-list.component';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { SortByComponent, SortOption } from '@app/shared/lists/sort-by/sort-by.component';
import { TablePaginationButtonComponent } from '@app/shared/lists/table-pagination-button.component';
import { StateComponent } from '../state.component';

/**
 * The plain list has a limited height and scrolls, so it carries a tabindex that lets keyboard
 * users focus and scroll it. It prints the items of the working list, while the failing one is
 * shown only through its end marker.
 */
@Component({
  selector: 'trelva-lists-showcase',
  imports: [
    ExpansionPanelComponent,
    ExpansionPanelFooterComponent,
    ExpansionPanelHeaderComponent,
    FilterDropdownComponent,
    NumberListComponent,
    PagedListEndComponent,
    SearchBoxComponent,
    SortByComponent,
    StateComponent,
    TablePaginationButtonComponent,
  ],
  template: `
    <trelva-state name="search, sort, pages">
      <trelva-search-box [inputField]="search" />
      <trelva-sort-by hasSortOrder showIconOnMobile [sortBy]="sort()" [sortingList]="sorts" />
      <trelva-table-pagination-button [isPreviousAllowed]="false" [isNextAllowed]="true" />
    </trelva-state>
    <trelva-state name="filter">
      <trelva-filter-dropdown
        class="card"
        defaultType="TEAMS"
        height="360px"
        [filterTypes]="['TEAMS', 'USERS']"
        [placeholder]="{ TEAMS: 'Search and select a team', USERS: 'Search and select a user' }"
        [hasFailed]="false"
        [hasMore]="false"
        [filterListTemplate]="events"
        (loadMore)="lastEvent.set($event)"
      />
      <ng-template #events>
        @let event = lastEvent();
        {{ event?.event }}, {{ event?.type }}, {{ event?.searchValue }}
      </ng-template>
    </trelva-state>
    <trelva-state name="paged list">
      <ul tabindex="0" aria-label="paged list">
        @for (item of list.items(); track item) {
          <li>{{ item }}</li>
        }
      </ul>
      <trelva-paged-list-end [list]="list" />
      <trelva-paged-list-end [list]="brokenList" />
    </trelva-state>
    <trelva-state name="expansion panel">
      <trelva-expansion-panel>
        <trelva-expansion-panel-header><h3>Module outline</h3></trelva-expansion-panel-header>
        Three contents
        <trelva-expansion-panel-footer>More or less</trelva-expansion-panel-footer>
      </trelva-expansion-panel>
    </trelva-state>
    <trelva-state name="number list">
      <trelva-number-list [items]="['Greet the guest', 'Take the order', 'Say goodbye']">
        <ng-template #content let-step>{{ step }}</ng-template>
      </trelva-number-list>
    </trelva-state>
  `,
  styles: `
    trelva-search-box,
    ul,
    trelva-paged-list-end,
    trelva-expansion-panel {
      width: 100%;
    }

    ul {
      max-height: 200px;
      overflow: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ListsShowcase {
  protected readonly search = new FormControl('');
  /**
   * The first two options share a field and differ only in order, so an option is identified by
   * both values together.
   */
  protected readonly sorts: SortOption[] = [
    { displayText: 'Newest first', field: 'TIMESTAMP', order: 'DESC' },
    { displayText: 'Oldest first', field: 'TIMESTAMP', order: 'ASC' },
    { displayText: 'A to Z', field: 'TITLE', order: 'ASC' },
  ];
  /**
   * Missing parameters fall back to the newest first: no query gives TIMESTAMP and DESC, and
   * "?sortBy=TITLE&sortOrder=ASC" gives TITLE and ASC. Each default applies on its own, so
   * "?sortBy=TITLE" gives TITLE with DESC. Both inject and toSignal need an injection context,
   * which a field initialiser provides; toSignal also ends the subscription when the component is
   * destroyed.
   */
  protected readonly sort = toSignal(
    inject(ActivatedRoute).queryParams.pipe(
      map(({ sortBy = 'TIMESTAMP', sortOrder = 'DESC' }) => ({ field: sortBy, order: sortOrder })),
    ),
  );
  /**
   * Stays undefined until the dropdown first emits loadMore, which is why the template reads it
   * with optional access.
   */
  protected readonly lastEvent = signal<{ event: string; type?: string; searchValue: string } | undefined>(
    undefined,
  );

  protected readonly list = new PagedList({
    // Pages below 3 hold 20 numbers and later ones 5. Page 0 gives 0 to 19, page 2 gives 40 to 59
    // and page 3 gives 60 to 64, so no number occurs twice. The delay of 600 ms keeps the loading
    // state visible.
    load: page =>
      of(Array.from({ length: page < 3 ? 20 : 5 }, (_, index) => 20 * page + index)).pipe(delay(600)),
    // The numbers are unique across pages, so each can serve as its own key.
    key: item => item,
  });
  /**
   * The item type is spelled out because load emits no item from which it could be inferred.
   */
  protected readonly brokenList = new PagedList<number>({
    // Each subscription fails at once with a new 503 error, so trying again fails as well.
    load: () => throwError(() => new HttpErrorResponse({ status: 503 })),
    key: item => item,
  });
}
