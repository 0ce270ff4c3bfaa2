import { inject } from '@angular/core';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { resolveOrUnavailable } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';

/** The content that a page is about, as the route data `details`. */
export const QuizDetailsResolver = resolveOrUnavailable(route =>
  inject(QuizLogicApiService).getQuizPlayDetailsUsingGET(
    routeId(route, 'contentId'),
    routeId(route, 'moduleId') || undefined,
  ),
);

/** The outline of the module, as the route data `sidebar`. */
export const ModuleSidebarResolver = resolveOrUnavailable(route =>
  inject(LearningApiService).getModuleSidebarUsingGET(routeId(route, 'moduleId')),
);
