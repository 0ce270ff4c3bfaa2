/*
 * Defines what coaching keeps per company and builds its first contents from the seeds. Names
 * become ids, each seeded request becomes a review, and each of its reviewers gets a rating, part
 * of them already submitted. The random draws begin from a fixed number, so their order matters: a
 * change to the seeds shifts the results of what follows.
 */
import type { MediaDTO } from '../../../src/app/api/model/media-dto';
import { stateOf, timeAgo, type Company } from '../../core/company';
import { randomNumbers } from '../../seed/people';
import { seedMedia } from '../media';
import { coachingSeeds, type CriterionTexts } from './seed';

export interface Criterion extends CriterionTexts {
  id: number;
}

export interface Review {
  id: number;
  authorId: number;
  title: string;
  description: string;
  media: MediaDTO;
  shareable: boolean;
  /** A review keeps its criteria when the company deletes one. */
  criteria: Criterion[];
  requestTime: string;
}

/** One reviewer's part of a review. */
export interface Rating {
  id: number;
  review: Review;
  reviewerId: number;
  /** In the order of the review's criteria; empty until it is submitted. */
  scores: number[];
  comment?: string;
  submitTime?: string;
}

/** Everybody in these teams and among these people, but the author. */
export const reviewersOf = (company: Company, authorId: number, teamIds: number[], userIds: number[]) =>
  [...company.audience(teamIds, userIds)].filter(userId => userId !== authorId);

export const coachingOf = stateOf(company => {
  const seed = coachingSeeds(company);
  const random = randomNumbers(11);
  const criteria = seed.criteria.map((texts, index): Criterion => ({ id: 1 + index, ...texts }));
  // Raised before use, so ratings start at 2101. Reviews count from 2001 and criteria from 1.
  let lastRatingId = 2100;

  const ratings = seed.reviews.flatMap(({ by, to, file, daysAgo, isPrivate, ...texts }, index) => {
    // The list of criteria is copied, so a later deletion leaves the review as it was. The
    // criteria in it are shared, so new wording reaches it.
    const review: Review = {
      ...texts,
      id: 2001 + index,
      authorId: company.personCalled(by).userId,
      media: seedMedia(company, file),
      shareable: !isPrivate,
      criteria: [...criteria],
      requestTime: timeAgo(daysAgo * 24),
    };
    const reviewers = Array.isArray(to)
      ? to.map(name => company.personCalled(name).userId)
      : reviewersOf(company, review.authorId, [company.teamCalled(to).teamId], []);
    return reviewers.map((reviewerId): Rating => {
      // Newer requests stop at the first condition and use up no draw.
      const isRated = daysAgo > 3 && random() < 0.75;
      // Scores run from 2 to 5, one per criterion. The answer came one to two days after the
      // request: for a request four days old, that is two to three days ago.
      return {
        id: ++lastRatingId,
        review,
        reviewerId,
        scores: isRated ? criteria.map(() => 2 + Math.floor(random() * 4)) : [],
        ...(isRated && {
          comment: seed.comments[lastRatingId % seed.comments.length],
          submitTime: timeAgo((daysAgo - 1 - random()) * 24),
        }),
      };
    });
  });
  return { criteria, ratings };
});
