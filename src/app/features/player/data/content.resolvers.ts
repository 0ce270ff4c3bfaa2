import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, RedirectCommand, Resolve, Router } from '@angular/router';
import { Observable, catchError } from 'rxjs';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { ModuleSidebarDTO } from '@app/api/model/module-sidebar-dto';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { routeId } from './content-url';
import { map, of } from 'rxjs';

function orUnavailable<Record>(
  request: Observable<Record>,
  router: Router,
): Observable<Record | RedirectCommand> {
  const unavailable = new RedirectCommand(router.parseUrl('/error/unavailable'));
  return request.pipe(
    map(record => record ?? unavailable),
    catchError(() => of(unavailable)),
  );
}

/** The content that a page is about, as the route data `details`. */
@Injectable({ providedIn: 'root' })
export class QuizDetailsResolver implements Resolve<QuizPlayDetailsDTO> {
  private readonly api = inject(QuizLogicApiService);
  private readonly router = inject(Router);

  resolve(route: ActivatedRouteSnapshot): Observable<QuizPlayDetailsDTO | RedirectCommand> {
    return orUnavailable(
      this.api.getQuizPlayDetailsUsingGET(routeId(route, 'contentId') ?? 0, routeId(route, 'moduleId')),
      this.router,
    );
  }
}

/** The outline of the module, as the route data `sidebar`. */
@Injectable({ providedIn: 'root' })
export class ModuleSidebarResolver implements Resolve<ModuleSidebarDTO> {
  private readonly api = inject(LearningApiService);
  private readonly router = inject(Router);

  resolve(route: ActivatedRouteSnapshot): Observable<ModuleSidebarDTO | RedirectCommand> {
    return orUnavailable(this.api.getModuleSidebarUsingGET(routeId(route, 'moduleId') ?? 0), this.router);
  }
}
