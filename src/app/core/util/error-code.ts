import { HttpErrorResponse, HttpStatusCode } from '@angular/common/http';
import { ErrorResponseDTO } from '@app/api/model/error-response-dto';
import { Observable, catchError, forkJoin, map, of, switchMap, throwError } from 'rxjs';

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

/** The server has answered, and said no: it would do so again. */
export const isRejected = (failure: unknown): boolean =>
  failure instanceof HttpErrorResponse && failure.status >= 400 && failure.status < 500;

/** Another device, or a try whose answer was lost, may have deleted it already: that is an answer, and no failure. */
export const ifGone = <Answer, Instead>(answer: Observable<Answer>, instead: Instead) =>
  answer.pipe(
    catchError((failure: unknown): Observable<Instead> =>
      isGone(failure) ? of(instead) : throwError(() => failure),
    ),
  );

/** What a colleague has done already is no failure either: `isDone` reads whether the record stands as it was wanted. */
export const ifDone = (
  answer: Observable<unknown>,
  isDone: Observable<boolean>,
  instead: Observable<unknown> = of(null),
): Observable<unknown> =>
  answer.pipe(
    catchError((failure: unknown) =>
      isRejected(failure)
        ? isDone.pipe(switchMap(done => (done ? instead : throwError(() => failure))))
        : throwError(() => failure),
    ),
  );

/** Deletes records together. The server refuses all of them when one is gone: then those that are left are deleted. */
export const deleteTogether = (
  ids: readonly number[],
  send: (ids: number[]) => Observable<unknown>,
  read: (id: number) => Observable<unknown>,
): Observable<unknown> =>
  send([...ids]).pipe(
    catchError((failure: unknown) =>
      isGone(failure)
        ? forkJoin(ids.map(id => ifGone(read(id).pipe(map(() => [id])), []))).pipe(
            switchMap(found => (found.flat().length ? send(found.flat()) : of(null))),
          )
        : throwError(() => failure),
    ),
  );
