import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, RedirectCommand, Resolve, Router } from '@angular/router';
import { NewsApiService } from '@app/api/news/news-api.service';
import { NewsDTO } from '@app/api/model/news-dto';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { EMPTY, Observable, catchError, of } from 'rxjs';

/** The post to edit. When it can't be loaded, the page before stays. */
@Injectable({ providedIn: 'root' })
export class NewsDetailsResolver implements Resolve<NewsDTO> {
  private readonly api = inject(NewsApiService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly router = inject(Router);

  resolve({ params }: ActivatedRouteSnapshot): Observable<NewsDTO | RedirectCommand> {
    return this.api.getDetailsUsingGET(Number(params['id'])).pipe(
      catchError((error: unknown) => {
        if (!this.router.navigated) {
          return of(new RedirectCommand(this.router.parseUrl('/error/unavailable')));
        }
        this.notices.failure(error);
        return EMPTY;
      }),
    );
  }
}
