import { notTaken } from '@app/core/store/not-taken';
import { ReviewRatingDTO } from '@app/api/model/review-rating-dto';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { EntityState, createEntityAdapter } from '@ngrx/entity';
import { createReducer, on } from '@ngrx/store';
import { CoachingActions } from './coaching.actions';

/** The sent and the received list take turns in this slice. */
export interface CoachingState {
  reviews: EntityState<ReviewRatingDTO>;
  currentReviewsIds: number[];
  /** The page to ask for next. */
  page: number;
  isLoading: boolean;
  hasMore: boolean;
  hasFailed: boolean;
  /** The first page is on its way, and the ids are still those of an earlier order. */
  isSorting: boolean;
  /** Which of the two lists the ids belong to. */
  isSentList: boolean;
}

const { pageSize } = APP_CONSTANTS;
const adapter = createEntityAdapter<ReviewRatingDTO>();

const initialState: CoachingState = {
  reviews: adapter.getInitialState(),
  currentReviewsIds: [],
  page: 0,
  isLoading: false,
  hasMore: true,
  hasFailed: false,
  isSorting: false,
  isSentList: true,
};

function start(state: CoachingState, isSentList: boolean): CoachingState {
  // The cards stay while their own list is sorted anew; those of the other would lead to wrong pages.
  const currentReviewsIds = isSentList === state.isSentList ? state.currentReviewsIds : [];
  return {
    ...state,
    currentReviewsIds,
    isSentList,
    page: 0,
    isLoading: true,
    isSorting: true,
    hasFailed: false,
  };
}

function addPage(state: CoachingState, before: number[], reviews: ReviewRatingDTO[]): CoachingState {
  return {
    ...state,
    reviews: adapter.upsertMany(reviews, state.reviews),
    currentReviewsIds: [...new Set([...before, ...reviews.map(({ id }) => id)])],
    page: state.page + 1,
    isSorting: false,
    isLoading: false,
    hasMore: reviews.length > 0 && reviews.length % pageSize === 0,
  };
}

export const coachingReducer = createReducer(
  initialState,
  on(CoachingActions.sentListSort, state => start(state, true)),
  on(CoachingActions.receivedListSort, state => start(state, false)),
  on(CoachingActions.sentListSortSuccess, CoachingActions.receivedListSortSuccess, (state, { reviews }) =>
    addPage(state, [], reviews),
  ),
  on(CoachingActions.sentListNextPage, CoachingActions.receivedListNextPage, state => ({
    ...state,
    isLoading: true,
    hasFailed: false,
  })),
  on(
    CoachingActions.sentListNextPageSuccess,
    CoachingActions.receivedListNextPageSuccess,
    (state, { reviews }) => addPage(state, state.currentReviewsIds, reviews),
  ),
  on(
    CoachingActions.listFailure,
    ...notTaken(
      CoachingActions.sentListSortSuccess,
      CoachingActions.sentListNextPageSuccess,
      CoachingActions.receivedListSortSuccess,
      CoachingActions.receivedListNextPageSuccess,
    ),
    state => ({
      ...state,
      currentReviewsIds: state.isSorting ? [] : state.currentReviewsIds,
      isSorting: false,
      isLoading: false,
      hasFailed: true,
    }),
  ),
  on(CoachingActions.reviewDetailsUpdated, (state, { review }) => ({
    ...state,
    reviews: adapter.updateOne({ id: review.id, changes: review }, state.reviews),
  })),
  on(CoachingActions.reviewRatingDeleted, (state, { reviewRatingId }) => {
    const currentReviewsIds = state.currentReviewsIds.filter(id => id !== reviewRatingId);
    return {
      ...state,
      reviews: adapter.removeOne(reviewRatingId, state.reviews),
      currentReviewsIds,
      // On the server the following requests have moved up, one of them into a page already loaded.
      page: Math.min(state.page, Math.floor(currentReviewsIds.length / pageSize)),
      // A next page that was on its way is dropped.
      isLoading: state.isSorting,
    };
  }),
);
