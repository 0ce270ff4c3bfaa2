/*
 * Defines the messages between the coaching lists, the effects and the reducer. A sort or
 * next-page action carries the sort order and starts a request. Its success counterpart brings
 * back the loaded reviews, while both lists share one failure action without a payload. The last
 * two actions change a single stored review and involve no list request.
 */
import { ReviewRatingDTO } from '@app/api/model/review-rating-dto';
import { ReviewSortOrder } from '@app/api/reviews/reviews.operations';
import { createAction, props } from '@ngrx/store';

const order = props<{ sortBy: ReviewSortOrder }>();
/**
 * Holds just the reviews that were loaded: the reducer works out the page number and whether more
 * follow.
 */
const page = props<{ reviews: ReviewRatingDTO[] }>();

export const CoachingActions = {
  sentListSort: createAction('[Coaching Review Sent list] sort list', order),
  sentListSortSuccess: createAction('[Coaching Service API] sort list success', page),
  sentListNextPage: createAction('[Coaching Review Sent list] next page', order),
  sentListNextPageSuccess: createAction('[Coaching Service API] next review sent page success', page),

  receivedListSort: createAction('[Coaching reviews received list] sort reviews received list', order),
  receivedListSortSuccess: createAction('[Coaching Service API] sort reviews received list success', page),
  receivedListNextPage: createAction('[Coaching reviews received list] next reviews received page', order),
  receivedListNextPageSuccess: createAction(
    '[Coaching Service API] next reviews received page success',
    page,
  ),

  listFailure: createAction('[Coaching Service API] list failure'),
  reviewDetailsUpdated: createAction(
    '[Coaching Service API] update review details',
    props<{ review: ReviewRatingDTO }>(),
  ),
  reviewRatingDeleted: createAction(
    '[Coaching review detail page] delete review',
    props<{ reviewRatingId: number }>(),
  ),
};
