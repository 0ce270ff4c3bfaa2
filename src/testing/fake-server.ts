import {
  HttpBackend,
  HttpErrorResponse,
  HttpEvent,
  HttpRequest,
  HttpResponse,
  ɵREQUESTS_CONTRIBUTE_TO_STABILITY as REQUESTS_CONTRIBUTE_TO_STABILITY,
} from '@angular/common/http';
import { PendingTasks, Provider, inject } from '@angular/core';
import { Observable, defer, finalize, from } from 'rxjs';

type Answer = (request: HttpRequest<unknown>) => unknown;

/** Thrown by an answer: the server refuses, or with status 0 can't be reached. */
export class Refusal {
  constructor(
    readonly status: number,
    readonly body?: unknown,
  ) {}
}

/** A request that waits until the test ends it. */
export interface HeldRequest {
  readonly request: HttpRequest<unknown>;
  answer(body?: unknown): void;
  fail(status?: number, body?: unknown): void;
}

/**
 * Stands in for all servers in a unit test. Interceptors and services are the real ones.
 *
 * An address is any part of a request's address, with its verb in front where that matters:
 * "/rest/teams/3", "DELETE /rest/teams/3". What nobody answers is refused with 404.
 */
export class FakeServer implements HttpBackend {
  readonly requests: HttpRequest<unknown>[] = [];
  private readonly answers: { address: string; answer: Answer }[] = [];
  private tasks?: PendingTasks;

  /** The latest answer given counts. */
  on(address: string, answer: Answer): this {
    this.answers.unshift({ address, answer });
    return this;
  }

  /** Refuses until `heal`. */
  fail(address: string, status = 503, body?: unknown): this {
    return this.on(address, () => {
      throw new Refusal(status, body);
    });
  }

  /** Lets requests wait; they join the list as they come. */
  hold(address: string): HeldRequest[] {
    const held: HeldRequest[] = [];
    this.on(
      address,
      request =>
        new Promise((answer, refuse) =>
          held.push({ request, answer, fail: (status = 503, body) => refuse(new Refusal(status, body)) }),
        ),
    );
    return held;
  }

  /** Takes the latest answer for this address back. */
  heal(address: string): void {
    const index = this.answers.findIndex(answer => answer.address === address);
    if (index < 0) {
      throw new Error(`Nothing answers ${address}.`);
    }
    this.answers.splice(index, 1);
  }

  /** The addresses asked so far. */
  asked(address: string): string[] {
    return this.requests.filter(request => fits(request, address)).map(({ urlWithParams }) => urlWithParams);
  }

  /** The records sent so far, as the server would read them. */
  sent(address: string): unknown[] {
    return this.requests
      .filter(request => fits(request, address))
      .map(request =>
        request.detectContentTypeHeader() === 'application/json'
          ? (JSON.parse(JSON.stringify(request.body)) as unknown)
          : request.body,
      );
  }

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    return defer(() => {
      this.requests.push(request);
      const endTask = this.tasks?.add() ?? (() => undefined);
      return from(this.respond(request, endTask)).pipe(finalize(endTask));
    });
  }

  provide(): Provider[] {
    return [
      // Whoever waits for a page waits for the answers that come at once, not for those that a test holds back.
      { provide: REQUESTS_CONTRIBUTE_TO_STABILITY, useValue: false },
      {
        provide: HttpBackend,
        useFactory: () => {
          this.tasks = inject(PendingTasks);
          return this;
        },
      },
    ];
  }

  private async respond(request: HttpRequest<unknown>, whenHeld: () => void): Promise<HttpResponse<unknown>> {
    const { urlWithParams: url } = request;
    try {
      const found = this.answers.find(({ address }) => fits(request, address));
      if (!found) {
        throw new Refusal(404);
      }
      const body = found.answer(request);
      if (body instanceof Promise) {
        whenHeld();
      }
      const answer: unknown = await body;
      // The clients that answer with promises ask for text, and read the record in it themselves.
      const isWritten = request.responseType === 'text' && typeof answer === 'object' && answer !== null;
      return new HttpResponse({ body: isWritten ? JSON.stringify(answer) : answer, url });
    } catch (failure) {
      // Like a real one, it never answers before the caller has gone on.
      await Promise.resolve();
      throw failure instanceof Refusal
        ? new HttpErrorResponse({ status: failure.status, error: failure.body, url })
        : failure;
    }
  }
}

function fits({ method, urlWithParams }: HttpRequest<unknown>, address: string): boolean {
  const [, verb = method, part = ''] = /^(?:([A-Z]+) )?(.*)$/.exec(address) ?? [];
  return verb === method && urlWithParams.includes(part);
}
