/*
 * Reads the coaching slice for the views. The current list is put together from ordered ids and
 * the entity map, and the selected review from the route's id and the same map.
 */
import { selectRouteParams } from '@app/core/store';
import { createFeatureSelector, createSelector } from '@ngrx/store';
import { inCriteriaOrder } from '../data/criteria-order';
import { CoachingState } from './coaching.reducer';

export const selectCoachingState = createFeatureSelector<CoachingState>('coaching');
export const selectReviewEntities = createSelector(selectCoachingState, state => state.reviews.entities);
export const selectCoachingPage = createSelector(selectCoachingState, state => state.page);
export const selectCoachingHasMore = createSelector(selectCoachingState, state => state.hasMore);
export const selectCoachingIsLoading = createSelector(selectCoachingState, state => state.isLoading);
export const selectCoachingIsSorting = createSelector(selectCoachingState, state => state.isSorting);
export const selectCoachingHasFailed = createSelector(selectCoachingState, state => state.hasFailed);
const selectCurrentIds = createSelector(selectCoachingState, state => state.currentReviewsIds);

/**
 * Keeps the order of the ids and leaves out those without an entity: ids 3 and 7 with just 3
 * stored give one review.
 */
export const selectCurrentReviews = createSelector(selectCurrentIds, selectReviewEntities, (ids, entities) =>
  ids.flatMap(id => entities[id] ?? []),
);

/**
 * A missing or non-numeric parameter parses to NaN, which becomes undefined, as does 0.
 */
export const selectSelectedReviewRatingId = createSelector(
  selectRouteParams,
  params => parseInt(params?.['reviewRatingId'], 10) || undefined,
);

export const selectSelectedReviewDetails = createSelector(
  selectSelectedReviewRatingId,
  selectReviewEntities,
  (id, entities) => {
    // Looks in the entity map, not the current ids, so emptying the list for a sort keeps the
    // details.
    const request = id ? entities[id] : undefined;
    return request && inCriteriaOrder(request);
  },
);
