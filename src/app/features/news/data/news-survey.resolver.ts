/*
 * Loads the survey named by the route's id before its page opens, or puts a redirect in its place
 * when it has been submitted or the request fails.
 */
import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, RedirectCommand, Resolve, Router } from '@angular/router';
import { SurveyDTO } from '@app/api/model/survey-dto';
import { SurveysApiService } from '@app/api/surveys/surveys-api.service';
import { Observable, catchError, map, of } from 'rxjs';

/** The survey to fill out, unless the user has answered it or may not see it. */
@Injectable({ providedIn: 'root' })
export class NewsSurveyResolver implements Resolve<SurveyDTO> {
  private readonly api = inject(SurveysApiService);
  private readonly router = inject(Router);

  resolve({ params }: ActivatedRouteSnapshot): Observable<SurveyDTO | RedirectCommand> {
    const redirect = (address: string) => new RedirectCommand(this.router.parseUrl(address));
    // catchError turns the failure into an ordinary value, so the navigation continues to the
    // redirect rather than ending in an error.
    return this.api.getDetailsUsingGET1(Number(params['id'])).pipe(
      map(survey => (survey.submitted ? redirect('/home/completed-survey') : survey)),
      catchError(() => of(redirect('/error/unavailable'))),
    );
  }
}
