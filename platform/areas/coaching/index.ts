/*
 * Runs the exchange between somebody who asks for feedback on a file and the colleagues who rate
 * it. A request makes one review and one open rating per reviewer, a submitted rating closes its
 * part, and the other side is told each time. Reviews are stored nowhere but inside their ratings,
 * so every lookup goes through the ratings, and a review is gone once its last rating is. People
 * see a rating only as its author or its reviewer.
 */
import type { NewReview } from '../../../src/app/api/model/review-dto';
import type { ReviewRatingDTO } from '../../../src/app/api/model/review-rating-dto';
import { reviewsOperations } from '../../../src/app/api/reviews/reviews.operations';
import { answer, type Area } from '../../core/area';
import type { Call } from '../../core/call';
import { timeAgo } from '../../core/company';
import { card, summary } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { record } from '../media';
import { notify } from '../notifications';
import { markUnread } from '../unread';
import { criteriaRoutes, toCriterion } from './criteria';
import { coachingOf, reviewersOf, type Rating, type Review } from './state';

const reviewRoutes = answer(reviewsOperations, {
  createReviewUsingPOST: call => {
    const { company, me } = call;
    const {
      title,
      description,
      media,
      shareable = true,
      ratingCriteria = [],
      teamIds = [],
      userIds = [],
    } = call.body<NewReview>();
    const { criteria, ratings } = coachingOf(company);
    // At least one team or person must be named, besides title, description and file.
    if (!title || !description || !media?.mediaUUID || !(teamIds.length || userIds.length)) {
      refuse(400);
    }
    // The first criterion is part of each review whether chosen or not. The others keep the
    // company's order, not that of the request.
    const review: Review = {
      id: company.newId(),
      authorId: me.userId,
      title,
      description,
      media: record(company, media.mediaUUID),
      shareable,
      criteria: criteria.filter((one, place) => !place || ratingCriteria.some(({ id }) => id === one.id)),
      requestTime: timeAgo(),
    };
    const reviewers = reviewersOf(company, me.userId, teamIds, userIds);
    // With nobody left, for instance when authors name only themselves, this refuses before any
    // rating is stored.
    for (const reviewerId of reviewers.length ? reviewers : refuse(400)) {
      // All ratings of a request share the same review object. Deleting a review compares by that
      // identity.
      const rating = { id: company.newId(), review, reviewerId, scores: [] };
      ratings.push(rating);
      tell(call, reviewerId, 'NEW_REVIEW_REQUEST', rating);
    }
  },
  rateReviewUsingPOST: call => {
    const rating = found(call, 'reviewer');
    const { ratingScores = [], comment } = call.body<ReviewRatingDTO>();
    // Brings the scores into the order of the review's criteria, whatever order they were sent in.
    // A missing one becomes 0, which the check below turns down: [4, 0, 5] is refused as a whole.
    const scores = rating.review.criteria.map(
      ({ id }) => ratingScores.find(({ ratingCriteria }) => ratingCriteria.id === id)?.score ?? 0,
    );
    // A rating can be submitted once, with whole scores from 1 to 5.
    if (rating.submitTime || scores.some(score => ![1, 2, 3, 4, 5].includes(score))) {
      refuse(400);
    }
    Object.assign(rating, { scores, comment, submitTime: timeAgo() });
    tell(call, rating.review.authorId, 'REVIEW_REQUEST_COMPLETED', rating);
    return toRequest(call, rating);
  },
  // Takes the request back from one reviewer, while the next route removes the review for all of
  // them.
  deleteReviewUsingPOST1: call => {
    const rating = found(call, 'author');
    const { ratings } = coachingOf(call.company);
    // The refusal comes while the arguments are worked out, so a submitted rating stays in the
    // list.
    ratings.splice(rating.submitTime ? refuse(400) : ratings.indexOf(rating), 1);
    return toRequest(call, rating);
  },
  deleteReviewUsingPOST: call => {
    const state = coachingOf(call.company);
    const review = ownReview(call);
    state.ratings = state.ratings.filter(rating => rating.review !== review);
  },

  getReviewUsingGET: call => toReview(call, ownReview(call)),
  getReviewRequestUsingGET: call => toRequest(call, found(call, 'author', 'reviewer')),
  listReviewsUsingGET: call => list(call, 'author'),
  listPendingReviewsToRateUsingGET: call => list(call, 'reviewer'),
});

export const coaching: Area = { routes: [...criteriaRoutes, ...reviewRoutes] };

type Side = 'author' | 'reviewer';
const personOn = (side: Side, rating: Rating) =>
  side === 'author' ? rating.review.authorId : rating.reviewerId;

/**
 * Both ids must belong together, otherwise it is a 404. A rating that exists but has the caller on
 * none of the given sides is a 403.
 */
function found({ company, me, id }: Call, ...sides: Side[]): Rating {
  const rating =
    coachingOf(company).ratings.find(
      one => one.id === id('reviewRatingId') && one.review.id === id('reviewId'),
    ) ?? refuse(404);
  return sides.some(side => personOn(side, rating) === me.userId) ? rating : refuse(403);
}

function ownReview({ company, me, id }: Call): Review {
  const { review } = coachingOf(company).ratings.find(one => one.review.id === id('reviewId')) ?? refuse(404);
  return review.authorId === me.userId ? review : refuse(403);
}

function list(call: Call, side: Side): ReviewRatingDTO[] {
  const { company, me, query } = call;
  // The person across from the reader: authors see reviewers, reviewers see authors.
  const other = (rating: Rating) =>
    company.person(personOn(side === 'author' ? 'reviewer' : 'author', rating));
  // 'TITLE_ASC' gives the column and the direction. Anything but ASC sorts downwards.
  const [column = '', direction] = (query.text('sortColumn') || 'DATE_DESC').split('_');
  // Columns give text because the sort compares text. The rating column takes the score of the
  // first criterion, a single digit, so text and number order agree. An open request counts as 9
  // upwards and 0 downwards, outside the scores 1 to 5.
  const columns: Record<string, (rating: Rating) => string> = {
    DATE: ({ review }) => review.requestTime,
    TITLE: ({ review }) => review.title,
    USER: rating => other(rating).screenName ?? '',
    // Open requests come last either way.
    RATING: ({ scores }) => String(scores[0] ?? (direction === 'ASC' ? 9 : 0)),
  };
  const text = columns[column] ?? refuse(400);
  const own = coachingOf(company).ratings.filter(rating => personOn(side, rating) === me.userId);
  // Sorts the filtered copy, so the stored order stays. Sorting has to come before the page is
  // cut.
  own.sort((a, b) => text(a).localeCompare(text(b)) * (direction === 'ASC' ? 1 : -1));
  return query.page(own).map(rating => toRequest(call, rating));
}

const NOTIFICATIONS = {
  NEW_REVIEW_REQUEST: 'NEW_COACHING_REQUEST',
  REVIEW_REQUEST_COMPLETED: 'NEW_COACHING_REQUEST_FEEDBACK',
} as const;

function tell(
  { company, me }: Call,
  userId: number,
  type: keyof typeof NOTIFICATIONS,
  { id, review, reviewerId }: Rating,
): void {
  const reviewRating = {
    id,
    reviewer: summary(company.person(reviewerId)),
    review: { id: review.id, title: review.title },
  };
  // One event goes three ways: a live frame, an entry among the notifications and an unread mark.
  company.live.send(userId, { messageType: type, user: card(me), reviewRating, showNotification: true });
  notify(company, [userId], NOTIFICATIONS[type], me, review.title, id, review.id);
  markUnread(company, [userId], 'VIDEO_REVIEW');
}

/**
 * Ids and stored criteria are swapped for what the reader sees: the author's card and texts in the
 * reader's language.
 */
function toReview(call: Call, { authorId, criteria, ...review }: Review): ReviewRatingDTO['review'] {
  const ratingCriteria = criteria.map(criterion => toCriterion(call, criterion));
  return { ...review, ratingCriteria, author: card(call.company.person(authorId)) };
}

/**
 * Scores and criteria are matched by place, so both must keep the same order. An open rating has
 * no scores and gives an empty list.
 */
function toRequest(call: Call, { reviewerId, scores, ...rating }: Rating): ReviewRatingDTO {
  const review = toReview(call, rating.review);
  return {
    ...rating,
    review,
    reviewer: card(call.company.person(reviewerId)),
    ratingScores: scores.map((score, place) => ({ ratingCriteria: review.ratingCriteria[place]!, score })),
  };
}
