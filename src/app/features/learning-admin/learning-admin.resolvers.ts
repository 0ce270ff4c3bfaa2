/*
 * Fetches what the detail pages show before their route opens. Three resolvers take an id from the
 * route and ask the API for the record; the one for launch addresses answers at once with a
 * constant and sends no request.
 */
import { inject } from '@angular/core';
import { ResolveFn } from '@angular/router';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { MediaDTO } from '@app/api/model/media-dto';
import { QuizManagementApiService } from '@app/api/quiz-management/quiz-management-api.service';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';

/**
 * `inject` needs an injection context, so it has to run while the callback itself runs, not after
 * something asynchronous. The name `appId` must match the parameter in the route's path, as in
 * `edit-new/:appId`.
 */
export const GameResolver = resolveRecord(route =>
  inject(QuizManagementApiService).getGameUsingGET(routeId(route, 'appId')),
);

export const ManagementCourseDetailResolver = resolveRecord(route =>
  inject(LearningApiService).getManagementLearningCourseDetailUsingGET(routeId(route, 'courseId')),
);

export const ManagementModuleDetailResolver = resolveRecord(route =>
  inject(LearningApiService).getManagementLearningModuleDetailUsingGET(routeId(route, 'moduleId')),
);

export interface LtiConfiguration {
  learningContentTitle: string;
  /**
   * Optional: the example below leaves it out, so a page must manage without a logo.
   */
  learningContentLogo?: MediaDTO;
  launchUrl: string;
  callbackUrl: string;
}

const LTI_EXAMPLE_SERVER = 'https://dev.marlune.example';

/** The server has no operation for a content's launch addresses: every content shows this example. */
export const LtiConfigurationResolver: ResolveFn<LtiConfiguration> = () => ({
  learningContentTitle: 'RPC Content 1',
  launchUrl: `${LTI_EXAMPLE_SERVER}/rest/launch`,
  callbackUrl: `${LTI_EXAMPLE_SERVER}/rest/callback/5f0c2b7e-8d41-4a96-b3e2-71c9a4d6e085`,
});
