import { Observable, from } from 'rxjs';

/**
 * Work that awaits one step after the other. Whoever unsubscribes ends it before its next `left.throwIfAborted()`,
 * which stands before what must not happen any more.
 */
export function inSteps<Answer>(work: (left: AbortSignal) => Promise<Answer>): Observable<Answer> {
  return new Observable(subscriber => {
    const leaving = new AbortController();
    from(work(leaving.signal)).subscribe(subscriber);
    return () => leaving.abort();
  });
}
