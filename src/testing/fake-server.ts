import { HttpBackend, HttpErrorResponse, HttpEvent, HttpRequest, HttpResponse } from '@angular/common/http';
import { Provider } from '@angular/core';
import { Observable, defer } from 'rxjs';

type Answer = (request: HttpRequest<unknown>) => unknown;

/** Thrown by an answer: the server refuses, or with status 0 can't be reached. */
export class Refusal {
  constructor(
    readonly status: number,
    readonly body?: unknown,
  ) {}
}

/** Stands in for all servers in a unit test. Interceptors and services are the real ones. */
export class FakeServer implements HttpBackend {
  readonly requests: HttpRequest<unknown>[] = [];
  private readonly answers: { address: string; answer: Answer }[] = [];

  /** Answers requests whose address contains this text; the latest answer given counts. */
  on(address: string, answer: Answer): this {
    this.answers.unshift({ address, answer });
    return this;
  }

  /** Takes the latest answer for this address back. */
  heal(address: string): void {
    this.answers.splice(
      this.answers.findIndex(answer => answer.address === address),
      1,
    );
  }

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    const { urlWithParams: url } = request;
    return defer(async () => {
      this.requests.push(request);
      const found = this.answers.find(({ address }) => url.includes(address));
      try {
        if (!found) {
          throw new Refusal(404);
        }
        return new HttpResponse({ body: await found.answer(request), url });
      } catch (failure) {
        const { status, body } = failure as Refusal;
        throw new HttpErrorResponse({ status, error: body, url });
      }
    });
  }

  /** The addresses asked so far that contain this text. */
  asked(address: string): string[] {
    return this.requests.map(({ urlWithParams }) => urlWithParams).filter(url => url.includes(address));
  }

  provide(): Provider {
    return { provide: HttpBackend, useValue: this };
  }
}
