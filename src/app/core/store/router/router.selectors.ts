/*
 * Reads the router slice through one shared selector; before the first navigation has ended, the
 * address and header data are undefined, while the parameters are an empty record.
 */
import { Params } from '@angular/router';
import { RouterReducerState } from '@ngrx/router-store';
import { createFeatureSelector, createSelector } from '@ngrx/store';
import { MergedRouterState } from './merged-router-state';

/**
 * One shared object, so that the fallback keeps its identity.
 */
const NO_PARAMS: Params = {};

// The slice is empty until the first navigation has ended.
const selectRouterState = createSelector(
  createFeatureSelector<RouterReducerState<MergedRouterState> | undefined>('router'),
  router => router?.state,
);

export const selectRouteParams = createSelector(
  selectRouterState,
  state => state?.snapshot.params ?? NO_PARAMS,
);
export const selectRouterUrl = createSelector(selectRouterState, state => state?.url);
export const selectMobileHeaderData = createSelector(selectRouterState, state => state?.mobileHeaderData);
