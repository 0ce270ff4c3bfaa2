/*
 * Lays out the quiz area, with the categories in one pane and the router outlet for the chosen
 * category in the other. Route parameters trigger the loading of categories, which come back
 * through store selectors. Small screens show one pane at a time, depending on whether the chosen
 * category has contents. A large screen with no choice moves on to all quizzes.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterOutlet } from '@angular/router';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { BreadcrumbsComponent } from '@app/shared/layout/breadcrumbs.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { ALL_QUIZZES, loadQuizCategories, selectQuizCategories, selectQuizParentId } from '../state';
import { QuizCategoryListComponent } from '../ui/quiz-category-list.component';

/** Categories beside the contents of the chosen one; on small screens one after the other. */
@Component({
  selector: 'trelva-quiz-overview',
  imports: [BreadcrumbsComponent, QuizCategoryListComponent, RouterOutlet, TranslatePipe],
  template: `
    <section class="page">
      <h1 class="visually-hidden">{{ 'quiz' | translate }}</h1>
      <div class="side" [hidden]="!isLarge() && hasContents()">
        @if (categories()[0]; as first) {
          <trelva-breadcrumbs
            mainTitle="main_categories"
            mainUrlSegment="/game"
            subUrlSegment="/game/category"
            [parents]="first.parents ?? []"
          />
          <trelva-quiz-category-list [categories]="categories()" [selectedParentId]="parentId()" />
        }
      </div>
      <div class="contents" [hidden]="!isLarge() && !hasContents()"><router-outlet /></div>
    </section>
  `,
  styles: `
    @use '../../ui/learn';

    .page {
      @include learn.stack(24px);

      @media #{learn.$large} {
        grid-template-columns: 344px minmax(0, 1fr);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizOverviewComponent {
  private readonly store = inject(Store);
  private readonly route = inject(ActivatedRoute);
  private readonly history = inject(LearnersRouteHistoryService);

  protected readonly isLarge = isLargeScreen();
  protected readonly categories = this.store.selectSignal(selectQuizCategories);
  protected readonly parentId = this.store.selectSignal(selectQuizParentId);
  /**
   * True only if the chosen id belongs to a loaded category that holds games. Before loading, or
   * for a category of categories, a small screen therefore stays with the category list.
   */
  protected readonly hasContents = computed(() =>
    this.categories().some(
      ({ categoryId, containsGames }) => categoryId === this.parentId() && containsGames,
    ),
  );

  constructor() {
    // Fires on entry and when categoryId changes. The chosen parentId belongs to the child route,
    // so picking a category does not load again.
    this.route.params.pipe(takeUntilDestroyed()).subscribe(() => this.store.dispatch(loadQuizCategories()));
    effect(() => {
      // Waits until the category to move to is in the store.
      if (this.categories().some(({ categoryId }) => categoryId === ALL_QUIZZES)) {
        // Only the categories may trigger this. If the effect also tracked the screen size and the
        // chosen id, widening the window or clearing the choice would navigate too.
        untracked(() => this.fillEmptyPane());
      }
    });
  }

  private fillEmptyPane(): void {
    if (this.isLarge() && !this.parentId()) {
      // Relative to this route, /game/category/all turns into /game/category/all/-1.
      void this.history.replaceUrl(String(ALL_QUIZZES), { relativeTo: this.route });
    }
  }
}
