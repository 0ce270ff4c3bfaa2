import { inject } from '@angular/core';
import { RedirectCommand, Router } from '@angular/router';
import { NewsApiService } from '@app/api/news/news-api.service';
import { SurveysApiService } from '@app/api/surveys/surveys-api.service';
import { resolveOrUnavailable, resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';
import { map } from 'rxjs';

/** The post to edit. A deleted one can only be looked at, in the archive. */
export const NewsDetailsResolver = resolveRecord(route => {
  const unavailable = new RedirectCommand(inject(Router).parseUrl('/error/unavailable'));
  return inject(NewsApiService)
    .getDetailsUsingGET(routeId(route))
    .pipe(map(news => (news.deletedOn && !route.data['readOnly'] ? unavailable : news)));
});

/** The survey to fill out, unless the user has answered it or may not see it. */
export const NewsSurveyResolver = resolveOrUnavailable(route => {
  const completed = new RedirectCommand(inject(Router).parseUrl('/home/completed-survey'));
  return inject(SurveysApiService)
    .getDetailsUsingGET1(routeId(route))
    .pipe(map(survey => (survey.submitted ? completed : survey)));
});
