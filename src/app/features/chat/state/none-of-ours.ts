import { HttpErrorResponse } from '@angular/common/http';

/** The channel doesn't exist, or the user is no member of it. */
export const isNoneOfOurs = (error: unknown): boolean =>
  error instanceof HttpErrorResponse && (error.status === 403 || error.status === 404);
