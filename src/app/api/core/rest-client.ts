/*
 * Turns a table of operations into a client class with one method per operation. A call goes
 * through send, which splits the arguments, lets the operation sort them into path, query, headers
 * and body, checks the required ones, and passes the request to HttpClient. JSON answers go
 * through readAnswer on their way back; texts and files are passed on as they come. Address,
 * headers and encoder are taken from the instance at each call.
 */
import {
  HttpClient,
  HttpEvent,
  HttpHeaders,
  HttpParameterCodec,
  HttpParams,
  HttpResponse,
} from '@angular/common/http';
import { InjectionToken, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { BASE_PATH_PLACEHOLDER } from './base-path';
import { Configuration } from './configuration';
import { AnswerOf, Operation, OperationMedia, OperationRequest, OperationTable } from './operation';
import { CustomHttpParameterCodec, addToHttpParams } from './parameters';
import { NamedArguments, namedMethods } from './named-arguments';
import { readAnswer } from './read-answer';

/** The prefix of every request address; the base-path interceptor puts the server in use in its place. */
export const BASE_PATH = new InjectionToken<string>('basePath');

export interface OperationOptions {
  /** Replaces the operation's own `Accept` header, and with it the way the answer is read. */
  httpHeaderAccept?: string;
}

type Trailing<Observe> = [observe: Observe, reportProgress?: boolean, options?: OperationOptions];

/** An operation as a method: its own parameters, then how to observe the answer. */
export interface OperationMethod<Args extends unknown[], Answer> {
  /**
   * Only this form may leave out observe; the other two need its literal value, by which
   * TypeScript picks the type of the answer.
   */
  (...args: [...Args, ...Partial<Trailing<'body'>>]): Observable<Answer>;
  (...args: [...Args, ...Trailing<'response'>]): Observable<HttpResponse<Answer>>;
  (...args: [...Args, ...Trailing<'events'>]): Observable<HttpEvent<Answer>>;
}

export type OperationMethods<Table extends OperationTable> = {
  readonly [Name in keyof Table]: Table[Name] extends Operation<infer Args, infer Answer>
    ? OperationMethod<Args, Answer>
    : never;
};

/** The state that every REST client has beside its operations. */
export interface RestClientState {
  readonly httpClient: HttpClient;
  defaultHeaders: HttpHeaders;
  configuration: Configuration;
  readonly encoder: HttpParameterCodec;
}

export type RestClient<Table extends OperationTable> = RestClientState &
  OperationMethods<Table> & {
    /** The same operations, called by naming what is passed: `api.named.getX({ filter, page })`. */
    readonly named: {
      readonly [Name in keyof Table]: (
        args: NamedArguments<Table[Name]>,
      ) => Observable<AnswerOf<Table[Name]>>;
    };
  };

/** Makes the class of a REST client from its table of operations. */
export function restClient<Table extends OperationTable>(
  operations: Table,
): new (httpClient?: HttpClient, basePath?: string, configuration?: Configuration) => RestClient<Table> {
  class Client implements RestClientState {
    readonly httpClient: HttpClient;
    defaultHeaders = new HttpHeaders();
    configuration: Configuration;
    readonly encoder: HttpParameterCodec;
    /**
     * Field initialisers run before the constructor's body, so httpClient and configuration aren't
     * set yet when the client is handed over here.
     */
    readonly named = namedMethods(operations, this);

    constructor(httpClient?: HttpClient, basePath?: string, configuration?: Configuration) {
      // With a client of its own the owner decides everything; without one, the injector does.
      this.httpClient = httpClient ?? inject(HttpClient);
      const prefix = httpClient ? basePath : inject(BASE_PATH, { optional: true });
      const given = httpClient ? configuration : inject(Configuration, { optional: true });
      this.configuration = given ?? new Configuration();
      // A basePath already in the configuration wins. Otherwise it is written into that very
      // object, so whoever shares the configuration sees it too.
      this.configuration.basePath ??= prefix ?? BASE_PATH_PLACEHOLDER;
      this.encoder = this.configuration.encoder ?? new CustomHttpParameterCodec();
    }
  }

  for (const [name, operation] of Object.entries(operations)) {
    Object.defineProperty(Client.prototype, name, {
      // A function with its own this, not an arrow, because the method sits on the prototype and
      // has to find the instance it was called on.
      value(this: Client, ...args: unknown[]) {
        return send(this, name, operation, args);
      },
    });
  }
  return Client as unknown as new () => RestClient<Table>;
}

/** Throws for a required parameter that is missing, before any request exists. */
export function checkRequired(name: string, request: OperationRequest): void {
  for (const group of [request.path, request.required, request.body]) {
    for (const [parameter, value] of Object.entries(group ?? {})) {
      if (value == null) {
        throw new Error(`Required parameter ${parameter} was null or undefined when calling ${name}.`);
      }
    }
  }
}

/**
 * Encoding keeps a value within its segment: "x/y z" becomes x%2Fy%20z. A name that the request
 * lacks would be filled in as "undefined", and checkRequired can't notice, as it sees only names
 * that are there.
 */
export function fillPath(operation: Operation<never[]>, request: OperationRequest): string {
  return operation.path.replace(/\{(\w+)\}/g, (_, name: string) => {
    const value = String(request.path?.[name]);
    // No encoding keeps these from being steps in the path, which would lead to another operation.
    if (value === '.' || value === '..') {
      throw new Error(`Parameter ${name} can't be "${value}".`);
    }
    return encodeURIComponent(value);
  });
}

function send(
  client: RestClientState,
  name: string,
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- any operation of any table
  operation: Operation<any[]>,
  args: unknown[],
): Observable<unknown> {
  // Whatever follows the operation's own arguments says how to observe. With an arity of 1, the
  // arguments 3 and 'response' give observe the second one. Optional arguments that are left out
  // must therefore be passed as undefined before observe can follow.
  const [observe = 'body', reportProgress = false, options = {}] = args.slice(operation.arity) as Partial<
    Trailing<'body'>
  >;
  const request = operation.request(...args.slice(0, operation.arity));
  checkRequired(name, request);

  const { configuration, encoder } = client;
  const accept =
    options.httpHeaderAccept ?? configuration.selectHeaderAccept(operation.media.produces ?? JSON_ONLY);
  const body = buildBody(request, operation.media, encoder);

  let headers = client.defaultHeaders;
  for (const [header, value] of Object.entries(request.headers ?? {})) {
    headers = value == null ? headers : headers.set(header, String(value));
  }
  headers = accept === undefined ? headers : headers.set('Accept', accept);
  // Forms get no Content-Type here: a multipart one needs the boundary that the browser chooses,
  // and Angular sets the URL-encoded one itself.
  if (request.body || request.optionalBody) {
    const contentType = configuration.selectHeaderContentType(operation.media.consumes ?? JSON_ONLY);
    headers = contentType === undefined ? headers : headers.set('Content-Type', contentType);
  }

  const responseType = answerType(operation.media, accept, configuration);
  const answer$: Observable<unknown> = client.httpClient.request(
    operation.verb,
    `${configuration.basePath}${fillPath(operation, request)}`,
    {
      body,
      headers,
      params: buildQuery(request, encoder),
      responseType: responseType as 'json',
      withCredentials: configuration.withCredentials,
      observe,
      reportProgress,
    },
  );
  // With 'events', progress events pass unchanged and only the final response has its body read.
  // With 'body', what arrives is the body itself.
  const read = (seen: unknown) => {
    if (seen instanceof HttpResponse) {
      return seen.clone({ body: readAnswer(operation, seen.body) });
    }
    return observe === 'body' ? readAnswer(operation, seen) : seen;
  };
  return responseType === 'json' ? answer$.pipe(map(read)) : answer$;
}

const JSON_ONLY = ['application/json'];

export function buildQuery(request: OperationRequest, encoder: HttpParameterCodec): HttpParams {
  let params = new HttpParams({ encoder });
  for (const [key, value] of Object.entries({ ...request.query, ...request.lastQuery })) {
    // Lists are taken apart here because addToHttpParams would drop their key: 1 and 2 give the
    // key twice, an empty list gives nothing.
    for (const element of Array.isArray(value) ? value : [value]) {
      params = element == null ? params : addToHttpParams(params, element, key);
    }
  }
  return params;
}

export function buildBody(
  request: OperationRequest,
  media: OperationMedia,
  encoder: HttpParameterCodec,
): unknown {
  const record = request.body ?? request.optionalBody;
  if (record) {
    // The parameter's name serves only checkRequired; its value alone is sent, so an operation has
    // a single body parameter.
    return Object.values(record)[0];
  }
  if (!request.form) {
    return undefined;
  }
  // A form is multipart unless its operation names other media types.
  const isMultipart = !media.consumes || media.consumes.includes('multipart/form-data');
  const fields = Object.entries(request.form).flatMap(([key, value]) =>
    (Array.isArray(value) ? value : [value]).filter(one => one !== undefined).map(one => [key, one] as const),
  );
  if (!isMultipart) {
    return fields.reduce(
      (form, [key, value]) => form.append(key, String(value)),
      new HttpParams({ encoder }),
    );
  }
  const form = new FormData();
  for (const [key, value] of fields) {
    form.append(key, value instanceof Blob ? value : String(value));
  }
  return form;
}

/**
 * The order matters: an operation marked as a file gives a blob even when JSON is accepted. Then
 * text is recognised by its prefix, a missing Accept means JSON, and what remains, such as a
 * spreadsheet, is a blob.
 */
function answerType(media: OperationMedia, accept: string | undefined, configuration: Configuration) {
  if (media.file) {
    return 'blob';
  }
  if (accept?.startsWith('text')) {
    return 'text';
  }
  return !accept || configuration.isJsonMime(accept) ? 'json' : 'blob';
}
