/*
 * Gathers the quiz details, both ids and the content's address of the current route into one
 * computed value.
 */
import { computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { routeData, routeId } from '@app/shared/layout/route-data';
import { buildContentUrl } from '../../data/content-url';

/** The content that a page's address names. */
export function routedContent() {
  const route = inject(ActivatedRoute);
  const details = routeData<QuizPlayDetailsDTO>('details');
  return computed(() => {
    const contentId = details().quizId;
    // The snapshot is a plain object and no signal, so a change of it alone doesn't refresh this
    // value.
    const moduleId = routeId(route.snapshot, 'moduleId');
    return { details: details(), contentId, moduleId, address: buildContentUrl(contentId, moduleId) };
  });
}
