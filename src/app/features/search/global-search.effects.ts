/*
 * Turns performGlobalSearch actions into a success or failure action, asking the search API if the
 * text has at least 3 characters.
 */
import { Injectable, inject } from '@angular/core';
import { GlobalSearchResult } from '@app/api/model/global-search-result';
import { SearchApiService } from '@app/api/search/search-api.service';
import { GlobalSearchActions } from '@app/core/store';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, map, of, switchMap } from 'rxjs';

/** Shorter texts find nothing, without asking the server. */
export const MIN_SEARCH_LENGTH = 3;

/**
 * Passes through the same map as a real answer, so a short text also ends in
 * performGlobalSearchSuccess.
 */
const NOTHING: GlobalSearchResult = { allHighlightedTerms: [], channels: [], items: [] };

/**
 * Errors are caught inside the switchMap, so a failed request ends its own inner stream and later
 * searches are still heard.
 */
@Injectable()
export class GlobalSearchEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(SearchApiService);

  /** The latest search wins, also when it is too short for a request. */
  readonly performGlobalSearch$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GlobalSearchActions.performGlobalSearch),
      switchMap(({ searchString }) =>
        (searchString.length < MIN_SEARCH_LENGTH ? of(NOTHING) : this.api.searchUsingGET(searchString)).pipe(
          map(searchResult => GlobalSearchActions.performGlobalSearchSuccess({ searchResult })),
          catchError(() => of(GlobalSearchActions.performGlobalSearchFailure())),
        ),
      ),
    ),
  );
}
