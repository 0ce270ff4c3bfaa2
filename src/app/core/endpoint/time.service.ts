import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { BASE_PATH_PLACEHOLDER } from '@app/api/core/base-path';
import { Observable, defer, map, of } from 'rxjs';

const VALID_FOR_MS = 60_000;

/** A request on a dead line may hang for minutes: signing in waits no longer than this for each answer. */
export const ANSWER_WITHIN_MS = 30_000;

/** The server's clock, kept as its difference to the local one. */
@Injectable({ providedIn: 'root' })
export class TimeService {
  private readonly http = inject(HttpClient);
  private lastUpdated: number | undefined;
  private difference: number | undefined;

  reset(): void {
    this.lastUpdated = undefined;
    this.difference = undefined;
  }

  /** Asks the server, by default the active one; yields its time in seconds. */
  update(server: string = BASE_PATH_PLACEHOLDER): Observable<number> {
    // Not by way of the REST client: the sign-in page would have to load it for this alone.
    const answer = this.http.get<number>(`${server}/rest/time`, { timeout: ANSWER_WITHIN_MS });
    return answer.pipe(
      map(seconds => {
        this.lastUpdated = Date.now();
        this.difference = seconds * 1000 - this.lastUpdated;
        return seconds;
      }),
    );
  }

  /** The server's time in whole seconds; asks the server again after a minute. */
  getTime(): Observable<number> {
    return defer(() =>
      this.lastUpdated !== undefined && Math.abs(Date.now() - this.lastUpdated) <= VALID_FOR_MS
        ? of(this.getTimeImmediate())
        : this.update(),
    );
  }

  getTimeImmediate(): number {
    if (this.difference === undefined) {
      throw new Error('getTimeImmediate before a successful update');
    }
    return Math.floor((Date.now() + this.difference) / 1000);
  }

  /** The second that the server's records of this moment carry, or a little earlier. Before its first answer, the device's. */
  now(): Date {
    return new Date(Math.floor((Date.now() + (this.difference ?? 0)) / 1000) * 1000);
  }
}
