/*
 * Loads what the learning pages need before their routes open: a module, course or event by the id
 * in the address, and a module's sections and performance. The performance and the mobile header
 * build on the parent route's details, so they belong on children of a route that resolves them.
 */
import { inject } from '@angular/core';
import { ResolveFn } from '@angular/router';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LearningModuleDTO } from '@app/api/model/learning-module-dto';
import { MobileHeaderData } from '@app/core/store';
import { resolveOrUnavailable, resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { withSections } from '../module/data/performance';

/**
 * Calls inject anew on each use, since that works only in an injection context; a resolver has one
 * while it runs synchronously.
 */
const api = () => inject(LearningApiService);

export const ModuleDetailsResolver = resolveOrUnavailable(route =>
  api().getUserLearningModuleUsingGET(routeId(route, 'moduleId')),
);

export const CourseDetailsResolver = resolveOrUnavailable(route =>
  api().getUserLearningCourseUsingGET(routeId(route, 'courseId')),
);

export const EventDetailsResolver = resolveOrUnavailable(route =>
  api().getModuleEventDetailsUsingGET(routeId(route, 'eventId')),
);

export const ModuleSectionsResolver = resolveRecord(route =>
  api().getUserLearningSectionsUsingGET(routeId(route, 'moduleId')),
);

export const ModulePerformanceResolver = resolveRecord(route => {
  const translate = inject(TranslateService);
  // Angular resolves a parent's data before its children's, so details is there by now. Without it
  // the destructuring throws.
  const { progress } = route.parent?.data['details'] as LearningModuleDTO;
  return api()
    .getUserPerformanceUsingGET(routeId(route, 'moduleId'))
    .pipe(map(performance => withSections(performance, translate.instant('all_contents'), progress)));
});

export const ModuleMobileHeaderResolver: ResolveFn<MobileHeaderData> = ({ parent }) => ({
  title: (parent?.data['details'] as LearningModuleDTO).title,
  allowToBack: true,
});
