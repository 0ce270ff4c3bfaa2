import { HttpClient, HttpContext, HttpErrorResponse, HttpHeaders } from '@angular/common/http';
import { inject } from '@angular/core';
import {
  AnswerOf,
  CustomHttpParameterCodec,
  NamedArguments,
  Operation,
  OperationTable,
  buildBody,
  checkRequired,
  fillPath,
  namedMethods,
  readAnswer,
} from '@app/api/core';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { ALWAYS_WITH_TOKEN } from '@app/core/session/auth.interceptor';
import { catchError, firstValueFrom, map, throwError } from 'rxjs';
import { buildUrl } from '@app/core/util/helpers';

export interface PromiseRequestSettings {
  /** Resolves with the answer's raw content, as an export needs it. */
  responseType?: 'blob';
  headers?: HttpHeaders | Record<string, string>;
}

/** An operation's own parameters, then another server than the active one, then settings. */
type PromiseMethod<Args extends unknown[], Answer> = (
  ...args: [...Args, server?: string, settings?: PromiseRequestSettings]
) => Promise<Answer>;

type PromiseMethods<Table extends OperationTable> = {
  readonly [Name in keyof Table]: Table[Name] extends Operation<infer Args, infer Answer>
    ? PromiseMethod<Args, Answer>
    : never;
} & {
  /** The same operations, called by naming what is passed: `api.named.getX({ filter, page })`. Files come raw. */
  readonly named: {
    readonly [Name in keyof Table]: (args: NamedArguments<Table[Name]>) => Promise<AnswerOf<Table[Name]>>;
  };
};

/** Makes a client that answers with promises from the table that its twin uses. */
export function promiseClient<Table extends OperationTable>(
  operations: Table,
): new () => PromiseMethods<Table> {
  class Client {
    readonly http = inject(HttpClient);
    readonly endpoint = inject(Endpoint);
    readonly named = namedMethods(operations, this, ({ media }) =>
      media.file ? [undefined, { responseType: 'blob' }] : [],
    );
  }

  for (const [name, operation] of Object.entries(operations)) {
    Object.defineProperty(Client.prototype, name, {
      value(this: Client, ...args: unknown[]) {
        const request = operation.request(...args.slice(0, operation.arity));
        const [server, settings] = args.slice(operation.arity) as [string?, PromiseRequestSettings?];
        checkRequired(name, request);

        const address = `${this.endpoint.getWebBase(server) ?? ''}${fillPath(operation, request)}`;
        const answer = this.http.request(
          operation.verb,
          buildUrl(address, { ...request.query, ...request.lastQuery }),
          {
            body: buildBody(request, operation.media, new CustomHttpParameterCodec()),
            responseType: 'text',
            context: new HttpContext().set(ALWAYS_WITH_TOKEN, true),
            ...(settings as object),
          },
        );
        return firstValueFrom(
          answer.pipe(
            map(content =>
              settings?.responseType ? content : readAnswer(operation, parse(content || null)),
            ),
            catchError((failure: unknown) => throwError(() => readFailure(failure))),
          ),
        );
      },
    });
  }
  return Client as unknown as new () => PromiseMethods<Table>;
}

/** Callers look for the server's error code in the body. */
function readFailure(failure: unknown): unknown {
  return failure instanceof HttpErrorResponse
    ? Object.assign(failure, { error: parse(failure.error) })
    : failure;
}

/** JSON where it is JSON, else the content as it came. */
function parse(content: unknown): unknown {
  if (typeof content !== 'string') {
    return content;
  }
  try {
    return JSON.parse(content);
  } catch {
    return content;
  }
}
