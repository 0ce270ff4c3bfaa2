import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, ResolveFn } from '@angular/router';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LearningModuleDTO } from '@app/api/model/learning-module-dto';
import { MobileHeaderData } from '@app/core/store';
import { routeId } from '@app/features/player';
import { resolveOrUnavailable, resolveRecord } from '@app/shared/layout/resolve-record';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { withSections } from '../module/data/performance';

const api = () => inject(LearningApiService);
const id = (route: ActivatedRouteSnapshot, name: string) => routeId(route, name) ?? 0;

export const ModuleDetailsResolver = resolveOrUnavailable(route =>
  api().getUserLearningModuleUsingGET(id(route, 'moduleId')),
);

export const CourseDetailsResolver = resolveOrUnavailable(route =>
  api().getUserLearningCourseUsingGET(id(route, 'courseId')),
);

export const EventDetailsResolver = resolveOrUnavailable(route =>
  api().getModuleEventDetailsUsingGET(id(route, 'eventId')),
);

export const ModuleSectionsResolver = resolveRecord(route =>
  api().getUserLearningSectionsUsingGET(id(route, 'moduleId')),
);

export const ModulePerformanceResolver = resolveRecord(route => {
  const translate = inject(TranslateService);
  const { progress } = route.parent?.data['details'] as LearningModuleDTO;
  return api()
    .getUserPerformanceUsingGET(id(route, 'moduleId'))
    .pipe(map(performance => withSections(performance, translate.instant('all_contents'), progress)));
});

export const ModuleMobileHeaderResolver: ResolveFn<MobileHeaderData> = ({ parent }) => ({
  title: (parent?.data['details'] as LearningModuleDTO).title,
  allowToBack: true,
});
