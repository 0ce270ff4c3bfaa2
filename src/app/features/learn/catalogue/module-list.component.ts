/*
 * Feeds the start page of the learn area from two independent requests. The sort order comes from
 * the address, becomes the query of the paged module list and is sent along with each page
 * request. The upcoming events are fetched once, and their failure is swallowed so that the
 * modules still appear.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { queryParameter } from '@app/shared/layout/route-data';
import { OutdatedDirective } from '@app/shared/lists/outdated.directive';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { SortByComponent, SortOption } from '@app/shared/lists/sort-by/sort-by.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, catchError, map } from 'rxjs';
import { EventCardComponent } from '../events/ui/event-card.component';
import { ModuleCardComponent } from './module-card.component';

const { pageSize } = APP_CONSTANTS;
/**
 * Cuts the answer after it has arrived, since the request itself asks for a whole page. A failed
 * request leaves the events undefined, unlike an empty list, so the page can tell no answer from
 * no events.
 */
const EVENTS_SHOWN = 2;

/**
 * The first entry is the default order, so moving it changes what the page shows without a sortBy.
 * The field values serve both in the address and in the request.
 */
const SORTS = [
  { displayText: 'start_date_asc', field: 'START_DATE_ASC' },
  { displayText: 'start_date_desc', field: 'START_DATE_DESC' },
  { displayText: 'not_completed_first', field: 'NOT_COMPLETED_FIRST' },
  { displayText: 'completed_first', field: 'COMPLETED_FIRST' },
  { displayText: 'title_asc', field: 'TITLE_A_Z' },
  { displayText: 'title_desc', field: 'TITLE_Z_A' },
] as const satisfies SortOption[];

/** The first page of the area: the next events and all modules of the learner. */
@Component({
  selector: 'trelva-module-list',
  imports: [
    EmptyViewComponent,
    EventCardComponent,
    ModuleCardComponent,
    OutdatedDirective,
    PagedListEndComponent,
    RouterLink,
    SortByComponent,
    TranslatePipe,
  ],
  templateUrl: './module-list.component.html',
  styleUrl: './module-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleListComponent {
  private readonly api = inject(LearningApiService);
  private readonly sortBy = queryParameter('sortBy');

  protected readonly sortingList = SORTS;
  /**
   * With ?sortBy=TITLE_Z_A this is the last entry; a missing or unknown value gives the first. The
   * result is an object from the constant, so going from no value to an unknown one is no change
   * to the signal.
   */
  protected readonly sort = computed(() => SORTS.find(({ field }) => field === this.sortBy()) ?? SORTS[0]);
  protected readonly modules = new PagedList({
    query: this.sort,
    // Page and order travel together, as a page number means nothing without the order it was
    // counted in.
    load: (page, { field }) => this.api.getUserLearningModulesUsingGET(field, page, pageSize),
    key: module => module.id,
  });
  /** The page is about its modules: without an answer it does without the events. */
  protected readonly events = toSignal(
    this.api.getAllLearningModuleEventsUsingGET('UPCOMING_EVENT', 0, pageSize).pipe(
      map(events => events.slice(0, EVENTS_SHOWN)),
      catchError(() => EMPTY),
    ),
  );
}
