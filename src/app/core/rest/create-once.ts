import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable, concatMap, defer, first, from, map, of, switchMap, tap } from 'rxjs';
import { TimeService } from '../endpoint/time.service';
import { RequestOutcomes } from '../session/request-outcomes';
import { selectCurrentUserId } from '../store';
import { isRejected } from '../util/error-code';
import { isSame, isStoredAs } from '../util/is-same';
import { parseServerTime } from '../util/parse-utc-timestamp';

export interface CreateOptions<Body, Found extends object, Answer> {
  send: (body: Body) => Observable<Answer>;
  /** The stored records that may be the one, as a list shows them. */
  find: (body: Body) => Observable<readonly Found[]>;
  /** Reads one of them whole, where the list shows less. */
  read?: (found: Found) => Observable<Found>;
  /** What would be sent for a stored record; where nothing is said, its fields of those names. */
  toBody?: (found: Found, sent: Body) => Observable<Body>;
  /** Who created a stored record, and when, where the server tells it. */
  origin?: (found: Found) => { by?: number; at?: string };
  /** Changes what is certainly one's own. Without it, a record that was changed since the first try is created anew. */
  update?: (found: Found, body: Body) => Observable<Answer>;
}

/**
 * Creates the record of one form once. When nobody has answered, or the server broke down over it, the next try first
 * looks whether the record is there: one's own, created since the first try, and equal to what was sent. Where the
 * server doesn't tell who created it and when, it may as well be a colleague's, and is never changed. Make it where
 * `inject()` works.
 */
export class CreateOnce<Body, Found extends object, Answer = unknown> {
  private readonly time = inject(TimeService);
  private readonly outcomes = inject(RequestOutcomes);
  private readonly userId = inject(Store).selectSignal(selectCurrentUserId);
  /** What was sent and may be stored, since when. */
  private unanswered: Body[] = [];
  private since = this.time.now();
  private failure?: HttpErrorResponse;

  constructor(private readonly options: CreateOptions<Body, Found, Answer>) {}

  save(body: Body): Observable<Answer | Found> {
    const { send, update } = this.options;
    const canChange = update && this.options.origin;
    return this.findAnyOf(
      canChange ? this.unanswered : this.unanswered.filter(sent => isSame(sent, body)),
    ).pipe(
      switchMap(found =>
        !found
          ? this.track(body, send(body))
          : isSame(found.body, body) || !canChange
            ? of(found.record)
            : this.track(body, update(found.record, body)),
      ),
      tap(() => {
        this.unanswered = [];
        if (this.failure) {
          this.outcomes.noteDone(this.failure);
        }
      }),
    );
  }

  /** Counts as unanswered until it was done or refused, so also when the user leaves before. */
  private track(body: Body, request: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      if (!this.unanswered.length) {
        this.since = this.time.now();
      }
      this.unanswered.push(body);
      return request.pipe(
        tap({
          error: (failure: HttpErrorResponse) => {
            this.failure = failure;
            if (isRejected(failure)) {
              this.unanswered = this.unanswered.filter(sent => sent !== body);
            }
          },
        }),
      );
    });
  }

  private findAnyOf(sent: readonly Body[]): Observable<{ record: Found; body: Body } | undefined> {
    const { find, read = of, toBody = (found, body) => of(fieldsAsSent(found, body)) } = this.options;
    return from(sent).pipe(
      concatMap(body =>
        find(body).pipe(
          concatMap(found => found.filter(record => this.isOwn(record))),
          concatMap(record => read(record)),
          concatMap(record => toBody(record, body).pipe(map(stored => ({ record, body, stored })))),
        ),
      ),
      first(({ body, stored }) => isStoredAs(body, stored), undefined),
    );
  }

  private isOwn(record: Found): boolean {
    const origin = this.options.origin?.(record);
    return !origin || (origin.by === this.userId() && parseServerTime(origin.at ?? '') >= this.since);
  }
}

/** What a stored record has in the fields that were sent. What is undefined was not. */
export function fieldsAsSent<Body>(found: object, sent: Body): Body {
  const names = Object.entries(sent as object).flatMap(([name, value]) => (value === undefined ? [] : name));
  return Object.fromEntries(names.map(name => [name, found[name as keyof object]])) as Body;
}
