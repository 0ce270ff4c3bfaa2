/*
 * Keeps the quiz categories in the store and finds the chosen one. The load action reaches an
 * effect that builds the categories and answers with the success action, whose payload the reducer
 * stores for the selectors. The chosen id is not stored here but read from the route, so address
 * and selection cannot disagree.
 */
import { Injectable, inject } from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { selectRouteParams } from '@app/core/store';
import { Breadcrumb } from '@app/shared/layout/breadcrumbs.component';
import { Actions, createEffect, ofType, provideEffects } from '@ngrx/effects';
import { EntityState, createEntityAdapter } from '@ngrx/entity';
import {
  createAction,
  createFeatureSelector,
  createReducer,
  createSelector,
  on,
  props,
  provideState,
} from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';

export interface QuizCategory {
  categoryId: number;
  title: string;
  /** Otherwise it holds categories. */
  containsGames: boolean;
  logo?: MediaDTO;
  parents?: Breadcrumb[];
}

export interface QuizState {
  categories: EntityState<QuizCategory>;
}

/**
 * Also appears in the address, as in /game/category/all/-1. It must not be 0, which
 * selectQuizParentId treats as no choice.
 */
export const ALL_QUIZZES = -1;
const BOOKMARKED_QUIZZES = -2;

export const loadQuizCategories = createAction('[Quiz overview category list] load categories');
export const loadQuizCategoriesSuccess = createAction(
  '[Quiz Service API] load categories success',
  props<{ categories: QuizCategory[] }>(),
);

/**
 * The adapter would look for a field named id by default.
 */
const adapter = createEntityAdapter<QuizCategory>({ selectId: category => category.categoryId });

/**
 * Each load replaces the whole collection, so repeated loads leave neither duplicates nor old
 * entries.
 */
const reducer = createReducer<QuizState>(
  { categories: adapter.getInitialState() },
  on(loadQuizCategoriesSuccess, (state, { categories }) => ({
    categories: adapter.setAll(categories, state.categories),
  })),
);

@Injectable()
export class QuizCategoriesEffects {
  private readonly actions = inject(Actions);
  /**
   * Titles are translated while loading, so a change of language reaches them only with the next
   * load.
   */
  private readonly translate = inject(TranslateService);

  /** The server keeps no categories: there are only the client's own two. */
  readonly load = createEffect(() =>
    this.actions.pipe(
      ofType(loadQuizCategories),
      map(() => [
        { categoryId: ALL_QUIZZES, title: this.translate.instant('all_quizzes'), containsGames: true },
        {
          categoryId: BOOKMARKED_QUIZZES,
          title: this.translate.instant('bookmarked_quizzes'),
          containsGames: true,
        },
      ]),
      map(categories => loadQuizCategoriesSuccess({ categories })),
    ),
  );
}

export const provideQuizState = () => [provideState('quiz', reducer), provideEffects(QuizCategoriesEffects)];

/**
 * The feature name has to equal the one given to provideState. The adapter does not sort, so the
 * categories keep the order in which they were loaded.
 */
export const { selectAll: selectQuizCategories, selectEntities: selectQuizCategoryEntities } =
  adapter.getSelectors(createSelector(createFeatureSelector<QuizState>('quiz'), state => state.categories));

/**
 * The parameter '-2' gives -2. A missing or non-numeric one parses to NaN and becomes undefined,
 * as does 0.
 */
export const selectQuizParentId = createSelector(
  selectRouteParams,
  params => Number.parseInt(params['parentId'], 10) || undefined,
);

/**
 * A chosen id that is not loaded still gets a string, so undefined means that no category is
 * chosen.
 */
export const selectQuizCategoryTitle = createSelector(
  selectQuizCategoryEntities,
  selectQuizParentId,
  (categories, id) => (id === undefined ? undefined : (categories[id]?.title ?? '')),
);
