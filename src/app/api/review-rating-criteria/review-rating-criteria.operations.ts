import { GET, POST } from '../core/operation';
import { ReviewRatingCriteriaDTO } from '../model/review-rating-criteria-dto';
import { Unsaved } from '../model/unsaved';

const criterion = (criteriaId: number) => ({ path: { criteriaId } });
const criterionBody = (reviewRatingCriteriaDTO: Unsaved<ReviewRatingCriteriaDTO>) => ({
  body: { reviewRatingCriteriaDTO },
});
const language = (language?: string) => ({ query: { language } });

export const reviewRatingCriteriaOperations = {
  getCriteriaUsingGET1: GET<ReviewRatingCriteriaDTO[]>()('/rest/reviews/criteria', language),
  getCriteriaUsingGET: GET<ReviewRatingCriteriaDTO>()(
    '/rest/reviews/criteria/{criteriaId}',
    criterion,
    language,
  ),
  createCriteriaUsingPOST: POST()('/rest/reviews/criteria', criterionBody, language),
  updateCriteriaUsingPOST: POST()('/rest/reviews/criteria/{criteriaId}', criterion, criterionBody, language),
  deleteCriteriaUsingPOST: POST()('/rest/reviews/criteria/{criteriaId}/delete', criterion, language),
  moveCriteriaUpUsingPOST: POST()('/rest/reviews/criteria/{criteriaId}/move_up', criterion, language),
  moveCriteriaDownUsingPOST: POST()('/rest/reviews/criteria/{criteriaId}/move_down', criterion, language),
};
