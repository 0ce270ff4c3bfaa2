/** The pages on which administrators keep the rating criteria. */
export const loadRatingCriteriaRoutes = () =>
  import('./criteria/rating-criteria.routes').then(m => m.ratingCriteriaRoutes);
