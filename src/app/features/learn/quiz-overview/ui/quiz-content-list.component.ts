/*
 * Shows the quizzes of a category as cards under a header with title and sort control. Contents
 * and order come in through inputs, the title from the store. On small screens the control is
 * hidden, and a sort event on the bus opens its menu instead. The container calls scrollListTop
 * when a first page arrives.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatMenuTrigger } from '@angular/material/menu';
import { ModuleContentDTO } from '@app/api/model/module-content-dto';
import { EventBusService } from '@app/core/events/event-bus.service';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { SortByComponent, SortOption } from '@app/shared/lists/sort-by/sort-by.component';
import { Store } from '@ngrx/store';
import { selectQuizCategoryTitle } from '../state';
import { QuizCardComponent } from './quiz-card.component';

/**
 * The fields are the sortBy values used in the address, and recommended is what the container
 * falls back to.
 */
const SORTS: SortOption[] = [
  { displayText: 'recommended_order', field: 'recommended' },
  { displayText: 'newest_first', field: 'newest_first' },
  { displayText: 'unplayed_first', field: 'unplayed_first' },
  { displayText: 'less_accurate_first', field: 'best_rated_last' },
  { displayText: 'A_Z', field: 'a_to_z' },
];

/**
 * The sort control is hidden, not removed, on small screens: the trigger beside it opens the menu
 * that belongs to the control and needs it to exist.
 */
@Component({
  selector: 'trelva-quiz-content-list',
  imports: [MatMenuTrigger, QuizCardComponent, SortByComponent],
  template: `
    <header class="sticky-header">
      <h2 class="ellipsis">{{ title() }}</h2>
      <div [hidden]="!isLarge()">
        <trelva-sort-by #sort [sortBy]="sortBy()" [sortingList]="sortingList" />
      </div>
      <!-- Where the menu opens when the bar above the page asks for it. -->
      <span aria-hidden="true" [matMenuTriggerFor]="sort.menu()"></span>
    </header>
    @for (content of gameList(); track content.appId) {
      <trelva-quiz-card [content]="content" />
    }
  `,
  styles: `
    @use '../../ui/learn';

    :host {
      @include learn.stack(12px);
    }

    header {
      display: flex;
      align-items: center;
      min-height: 40px;
    }

    h2 {
      flex: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizContentListComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly gameList = input.required<readonly ModuleContentDTO[]>();
  readonly sortBy = input.required<Pick<SortOption, 'field'>>();

  protected readonly title = inject(Store).selectSignal(selectQuizCategoryTitle);
  protected readonly isLarge = isLargeScreen();
  protected readonly sortingList = SORTS;
  /**
   * Finds the trigger in this template; a view query does not look into the templates of child
   * components.
   */
  private readonly sortMenu = viewChild(MatMenuTrigger);

  constructor() {
    // takeUntilDestroyed without an argument works only in an injection context, so the
    // subscription is made in the constructor. An event that comes before the view exists does
    // nothing.
    inject(EventBusService)
      .on('sort')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.sortMenu()?.openMenu());
  }

  /**
   * The scrolling element is an ancestor outside this component, hence the search upwards from the
   * host. Without such an ancestor the call has no effect.
   */
  scrollListTop(): void {
    this.host.closest('.page-area')?.scrollTo({ top: 0 });
  }
}
