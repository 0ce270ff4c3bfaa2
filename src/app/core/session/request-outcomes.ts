import { HttpErrorResponse, HttpInterceptorFn, HttpRequest, HttpResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, Subject, filter, tap } from 'rxjs';

/** A list's other page is still the same list. */
const actOf = ({ method, url }: HttpRequest<unknown>) => `${method} ${url.split('?')[0]}`;

/** Tells when something that has failed succeeds after all. */
@Injectable({ providedIn: 'root' })
export class RequestOutcomes {
  private readonly successes = new Subject<string>();
  private readonly failedActs = new WeakMap<HttpErrorResponse, string>();

  note(request: HttpRequest<unknown>, outcome: unknown): void {
    if (outcome instanceof HttpErrorResponse) {
      this.failedActs.set(outcome, actOf(request));
    } else if (outcome instanceof HttpResponse) {
      this.successes.next(actOf(request));
    }
  }

  /** What seemed to have failed was found to be done. */
  noteDone(failure: HttpErrorResponse): void {
    const act = this.failedActs.get(failure);
    if (act) {
      this.successes.next(act);
    }
  }

  successAfter(failure: HttpErrorResponse): Observable<unknown> {
    return this.successes.pipe(filter(act => act === this.failedActs.get(failure)));
  }
}

export const requestOutcomesInterceptor: HttpInterceptorFn = (request, next) => {
  const outcomes = inject(RequestOutcomes);
  return next(request).pipe(
    tap({
      next: event => outcomes.note(request, event),
      error: (failure: unknown) => outcomes.note(request, failure),
    }),
  );
};
