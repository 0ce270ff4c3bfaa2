/*
 * Shows the quizzes of the category in the address, loaded page by page. Path and query parameters
 * are merged into one choice, which serves as the query of a paged list; that list gets its pages
 * from the injected source. Items appear as cards, and an empty result shows the empty view.
 */
import { ChangeDetectionStrategy, Component, InjectionToken, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { ModuleContentDTO } from '@app/api/model/module-content-dto';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { Observable, combineLatest, debounceTime, map, of, tap } from 'rxjs';
import { QuizContentListComponent } from '../ui/quiz-content-list.component';
import { QuizContentEmptyViewComponent } from './quiz-content-empty-view.component';

interface Choice {
  parentId: number;
  sortBy: string;
}

/** The server has no operation that lists contents by category, so every page is empty. */
export const QUIZ_PAGE_SOURCE = new InjectionToken<
  (page: number, choice: Choice) => Observable<ModuleContentDTO[]>
>('QUIZ_PAGE_SOURCE', { factory: () => () => of([]) });

@Component({
  selector: 'trelva-quiz-content-container',
  imports: [PagedListEndComponent, QuizContentEmptyViewComponent, QuizContentListComponent],
  template: `
    @if (contents.items().length) {
      <trelva-quiz-content-list [gameList]="contents.items()" [sortBy]="{ field: choice()?.sortBy ?? '' }" />
    } @else if (contents.isEmpty()) {
      <trelva-quiz-content-empty-view />
    }
    <trelva-paged-list-end [list]="contents" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizContentContainerComponent {
  private readonly route = inject(ActivatedRoute);
  private readonly source = inject(QUIZ_PAGE_SOURCE);
  /**
   * Undefined while there are no items, because the list component is created only with them.
   */
  private readonly list = viewChild(QuizContentListComponent);

  /**
   * A navigation can change both kinds of parameters, and the debounce turns that into a single
   * choice. Until it has passed the signal is undefined. The address /-2?sortBy=a_to_z gives
   * parentId -2 and that order; without sortBy the order is recommended.
   */
  protected readonly choice = toSignal(
    combineLatest([this.route.params, this.route.queryParams]).pipe(
      debounceTime(APP_CONSTANTS.debounceInMs),
      map(([{ parentId }, { sortBy }]): Choice => ({
        parentId: Number.parseInt(parentId, 10),
        sortBy: sortBy || 'recommended',
      })),
    ),
  );
  protected readonly contents = new PagedList({
    query: this.choice,
    // Page 0 begins a new list, so the view returns to the top. Later pages must not move the
    // reader.
    load: (page, choice) =>
      this.source(page, choice).pipe(tap(() => page === 0 && this.list()?.scrollListTop())),
    key: content => content.appId,
  });
}
