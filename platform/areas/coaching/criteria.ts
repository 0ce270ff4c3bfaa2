/*
 * Lets managers keep the list of rating criteria, and puts a criterion into the words of whoever
 * reads it. The place in the list is the sort order, and the first place is fixed: the overall
 * criterion can be reworded but neither moved nor deleted. The changing calls ask for the right to
 * manage before they touch the list.
 */
import type { ReviewRatingCriteriaDTO } from '../../../src/app/api/model/review-rating-criteria-dto';
import { reviewRatingCriteriaOperations } from '../../../src/app/api/review-rating-criteria/review-rating-criteria.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import { refuse } from '../../core/refusal';
import type { CriterionTexts } from './seed';
import { coachingOf, type Criterion } from './state';

export const criteriaRoutes = answer(reviewRatingCriteriaOperations, {
  getCriteriaUsingGET1: call => coachingOf(call.company).criteria.map(one => toCriterion(call, one)),
  getCriteriaUsingGET: call => toCriterion(call, managed(call).criterion),
  createCriteriaUsingPOST: call => {
    call.needs('manage:enterprise');
    coachingOf(call.company).criteria.push({ id: call.company.newId(), ...textsOf(call) });
  },
  // Changes the criterion in place. Reviews hold the same object, so the new words show in them
  // too.
  updateCriteriaUsingPOST: call => void Object.assign(managed(call).criterion, textsOf(call)),
  deleteCriteriaUsingPOST: call => {
    const { criteria, place } = managed(call);
    // Place 0 is falsy and refused, which protects the overall criterion.
    criteria.splice(place || refuse(400), 1);
  },
  moveCriteriaUpUsingPOST: call => move(call, -1),
  moveCriteriaDownUsingPOST: call => move(call, 1),
});

/** In the reader's language. */
export function toCriterion({ company, me }: Call, criterion: Criterion): ReviewRatingCriteriaDTO {
  const { titleTranslations: titles, descriptionTranslations: descriptions } = criterion;
  // 'de-CH' becomes 'DE'. Without a preference, or without a title in that language, English is
  // used for title and description alike.
  const wanted = me.properties.preferredLanguage?.slice(0, 2).toUpperCase() as keyof typeof titles;
  const language = titles[wanted] ? wanted : 'EN';
  const { criteria } = coachingOf(company);
  // A deleted criterion can live on in a review. It then sorts after all present ones.
  const sortIndex = criteria.includes(criterion) ? criteria.indexOf(criterion) : criteria.length;
  return { ...criterion, title: titles[language], description: descriptions[language], sortIndex };
}

function managed(call: Call) {
  call.needs('manage:enterprise');
  const { criteria } = coachingOf(call.company);
  // An unknown id gives -1, where the array holds nothing, hence the 404.
  const place = criteria.findIndex(({ id }) => id === call.id('criteriaId'));
  return { criteria, place, criterion: criteria[place] ?? refuse(404) };
}

function textsOf(call: Call): CriterionTexts {
  const { titleTranslations = {}, descriptionTranslations = {} } = call.body<CriterionTexts>();
  // An English title is required, as it is what the other languages fall back on.
  return titleTranslations.EN?.trim() ? { titleTranslations, descriptionTranslations } : refuse(400);
}

/** The overall criterion stays the first. */
function move(call: Call, step: number): void {
  const { criteria, place, criterion } = managed(call);
  // Refuses whatever would touch place 0 or leave the list. Place 1 going up gives 1 - 1 = 0,
  // which is falsy, and the last place going down finds no neighbour.
  const neighbour = (place && place + step && criteria[place + step]) || refuse(400);
  [criteria[place], criteria[place + step]] = [neighbour, criterion];
}
