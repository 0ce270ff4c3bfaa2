import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, RedirectCommand, Router } from '@angular/router';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { resolveOrUnavailable } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';
import { map } from 'rxjs';
import { buildContentUrl } from './content-url';

const loadDetails = (route: ActivatedRouteSnapshot) =>
  inject(QuizLogicApiService).getQuizPlayDetailsUsingGET(
    routeId(route, 'contentId'),
    routeId(route, 'moduleId') || undefined,
  );

/** The content that a page is about, as the route data `details`. */
export const QuizDetailsResolver = resolveOrUnavailable(loadDetails);

/**
 * The same for playing it. What has been played for the last time, or has expired, leads to its own page: as a rule its
 * result was on the play page, which is loaded anew.
 */
export const PlayDetailsResolver = resolveOrUnavailable(route => {
  const router = inject(Router);
  return loadDetails(route).pipe(
    map(details => {
      const { quizId, isPlayable, playStatus, bonusContentExpired } = details;
      const isOver = !isPlayable && (playStatus === 'DONE' || bonusContentExpired);
      const address = router.parseUrl(buildContentUrl(quizId, routeId(route, 'moduleId') || undefined));
      return isOver ? new RedirectCommand(address, { replaceUrl: true }) : details;
    }),
  );
});

/** The outline of the module, as the route data `sidebar`. */
export const ModuleSidebarResolver = resolveOrUnavailable(route =>
  inject(LearningApiService).getModuleSidebarUsingGET(routeId(route, 'moduleId')),
);
