import { HttpErrorResponse } from '@angular/common/http';
import { DestroyRef, ErrorHandler, computed, inject, signal } from '@angular/core';
import { ObservableInput, Subscription, defer } from 'rxjs';

/**
 * One request at a time: a newer one abandons the one that still runs, so that a late answer never
 * replaces a newer one. Ends with the component or service that made it.
 */
export class LatestRequest {
  private readonly errors = inject(ErrorHandler);
  private readonly state = signal<'idle' | 'loading' | 'done' | 'failed'>('idle');
  private running?: Subscription;

  readonly isLoading = computed(() => this.state() === 'loading');
  readonly isDone = computed(() => this.state() === 'done');
  readonly hasFailed = computed(() => this.state() === 'failed');

  constructor() {
    inject(DestroyRef).onDestroy(() => this.running?.unsubscribe());
  }

  run<Answer>(
    request: () => ObservableInput<Answer>,
    take: (answer: Answer) => void,
    fail?: () => void,
  ): void {
    this.running?.unsubscribe();
    this.state.set('loading');
    this.running = defer(request).subscribe({
      next: answer => {
        // First, because what takes the answer may ask for another one.
        this.state.set('done');
        take(answer);
      },
      error: error => {
        fail?.();
        this.state.set('failed');
        // The screen shows that a request failed; anything else is a fault of ours.
        if (!(error instanceof HttpErrorResponse)) {
          this.errors.handleError(error);
        }
      },
    });
  }

  abandon(): void {
    this.running?.unsubscribe();
    this.state.set('idle');
  }
}
