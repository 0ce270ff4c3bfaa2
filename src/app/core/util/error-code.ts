import { HttpErrorResponse, HttpStatusCode } from '@angular/common/http';
import { ErrorResponseDTO } from '@app/api/model/error-response-dto';
import { Observable, catchError, of, throwError } from 'rxjs';

/** Why the server refused a request, where a page can explain it. */
export const ErrorCodeEnum = ErrorResponseDTO.ErrorCodeEnum;

/** The code in the body of a failed answer; none for a network failure or a body that is no record. */
export function errorCodeOf(failure: unknown): string | undefined {
  const body = (failure as { error?: { errorCode?: unknown } | null } | null | undefined)?.error;
  return typeof body?.errorCode === 'string' ? body.errorCode : undefined;
}

/** What the request was about is not there: as a rule somebody else has deleted it meanwhile. */
export const isGone = (failure: unknown): boolean =>
  failure instanceof HttpErrorResponse && failure.status === HttpStatusCode.NotFound;

export const isForbidden = (failure: unknown): boolean =>
  failure instanceof HttpErrorResponse && failure.status === HttpStatusCode.Forbidden;

/** Another device, or a try whose answer was lost, may have deleted it already: that is an answer, and no failure. */
export const ifGone = <Answer, Instead>(answer: Observable<Answer>, instead: Instead) =>
  answer.pipe(
    catchError((failure: unknown): Observable<Instead> =>
      isGone(failure) ? of(instead) : throwError(() => failure),
    ),
  );
