import { HttpErrorResponse, HttpStatusCode } from '@angular/common/http';
import { computed, effect, signal, untracked } from '@angular/core';
import { ObservableInput, defer, map, tap } from 'rxjs';
import { LatestRequest } from '../paged-list/latest-request';

export interface LoadedRecordOptions<Value, Query> {
  /**
   * Which record it is, as a rule its id. Each change of it loads anew; while it is undefined there is
   * no record and nothing loads.
   */
  query?: () => Query | undefined;
  load: (query: Query) => ObservableInput<Value>;
  /** What else there is to do with each answer, such as filling a form. */
  loaded?: (value: Value) => void;
}

const UNAVAILABLE: number[] = [HttpStatusCode.Forbidden, HttpStatusCode.NotFound];

/** What was asked for was deleted or is not for this user: trying again would not help. */
export const isUnavailable = (failure: unknown): boolean =>
  failure instanceof HttpErrorResponse && UNAVAILABLE.includes(failure.status);

/**
 * The one record that a page shows. Make it where `inject()` works:
 *
 *     readonly team = new LoadedRecord({
 *       query: this.teamId,
 *       load: teamId => this.teamsApi.getTeamPrivateProfileUsingGET(teamId),
 *     });
 *
 * `<trelva-record-state [record]="team" />` above `@if (team.value(); as team) {…}` does the rest.
 */
export class LoadedRecord<Value, Query = unknown> {
  private readonly request = new LatestRequest();
  private readonly held = signal<Value | undefined>(undefined);
  private readonly lastFailure = signal<unknown>(undefined);
  private query?: Query;

  readonly value = this.held.asReadonly();
  readonly isLoading = this.request.isLoading;
  readonly hasFailed = this.request.hasFailed;
  /** Why the last request failed, for a page that explains the server's error codes. */
  readonly failure = this.lastFailure.asReadonly();
  readonly isUnavailable = computed(() => isUnavailable(this.failure()));

  constructor(private readonly options: LoadedRecordOptions<Value, Query>) {
    effect(() => {
      const query = options.query?.();
      untracked(() => this.start(query));
    });
  }

  /** Loads it again; what is shown stays until the answer replaces it. */
  reload(): void {
    this.lastFailure.set(undefined);
    if (this.options.query && this.query === undefined) {
      this.request.abandon();
      return;
    }
    this.request.run(
      () =>
        defer(() => this.options.load(this.query as Query)).pipe(
          map(value => value ?? refuseEmptyAnswer()),
          tap({ error: (failure: unknown) => this.lastFailure.set(failure) }),
        ),
      value => {
        this.held.set(value);
        this.options.loaded?.(value);
      },
      () => this.isUnavailable() && this.held.set(undefined),
    );
  }

  /** Changes the record at hand, for example after a part of it was saved. */
  edit(change: (value: Value) => Value): void {
    this.held.update(value => (value === undefined ? value : change(value)));
  }

  private start(query: Query | undefined): void {
    this.query = query;
    this.held.set(undefined);
    this.reload();
  }
}

function refuseEmptyAnswer(): never {
  throw new HttpErrorResponse({ error: 'The answer holds no record.' });
}
