import { HttpErrorResponse, HttpStatusCode } from '@angular/common/http';
import { ErrorResponseDTO } from '@app/api/model/error-response-dto';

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
