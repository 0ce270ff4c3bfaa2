/**
 * One operation of the company server as data: verb, path, and how its arguments travel.
 * Tables of operations are free of Angular, so that the stand-in server answers by the same tables.
 */
export interface Operation<Args extends unknown[] = never[], Answer = unknown, Request = unknown> {
  readonly verb: Verb;
  readonly path: string;
  readonly media: OperationMedia;
  readonly request: (...args: Args) => OperationRequest;
  /** How many arguments it takes, the optional ones included. */
  readonly arity: number;
  /** Only a type: what the server answers. */
  readonly answer?: Answer;
  /** Only a type: what each group of its arguments sends. */
  readonly sends?: Request;
}

export type Verb = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/**
 * Where the arguments go. `path`, `body` and `required` are required parameters, checked in the
 * order in which they stand here; everything else may be absent.
 */
export interface OperationRequest {
  /** Fills the {placeholders} of the path. */
  path?: Record<string, string | number | boolean | null | undefined>;
  /** The required parameters that travel in the query, a form or a header: named here, sent there. */
  required?: Record<string, unknown>;
  query?: Record<string, unknown>;
  /** Query parameters that stand behind all others, wherever their arguments stand. */
  lastQuery?: Record<string, unknown>;
  headers?: Record<string, string | number | boolean | null | undefined>;
  /** The body record under its parameter's name: `body: { userProfile }` sends `userProfile`. */
  body?: Record<string, unknown>;
  /** Like `body`, for the few operations that may be called without one. */
  optionalBody?: Record<string, unknown>;
  /** Fields of a form; a list is appended element by element. */
  form?: Record<string, unknown>;
}

export interface OperationMedia {
  /** The answer's media types; "application/json" alone where nothing is said. */
  readonly produces?: readonly string[];
  /** The body's media types; "application/json" for records, "multipart/form-data" for forms. */
  readonly consumes?: readonly string[];
  /** The answer is a file, whatever the `Accept` header says. */
  readonly file?: boolean;
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- tables hold operations of every signature
export type OperationTable = Readonly<Record<string, Operation<any[], unknown>>>;

/** What the server answers to an operation of a table. */
export type AnswerOf<O> = O extends Operation<infer _Args, infer Answer> ? Answer : never;

/**
 * Arguments that belong together and where they go. Operations that share some share the group:
 * `GET<NewsDTO[]>()('/rest/news/{newsId}/likes', news, paging)`.
 */
type ArgumentGroup = (...args: never[]) => OperationRequest;

type ArgumentsOf<Groups> = Groups extends [(...args: infer Args) => unknown, ...infer Rest]
  ? [...Args, ...ArgumentsOf<Rest>]
  : [];

function define(verb: Verb) {
  return <Answer = void>(media: OperationMedia = {}) =>
    <Groups extends ArgumentGroup[]>(
      path: string,
      ...groups: Groups
    ): Operation<ArgumentsOf<Groups>, Answer, ReturnType<Groups[number]>> => ({
      verb,
      path,
      media,
      request: (...args) => joinGroups(groups, args),
      arity: groups.reduce((sum, group) => sum + group.length, 0),
    });
}

function joinGroups(groups: ArgumentGroup[], args: unknown[]): OperationRequest {
  const joined: Record<string, Record<string, unknown>> = {};
  let start = 0;
  for (const group of groups) {
    const own = args.slice(start, (start += group.length)) as never[];
    for (const [place, values] of Object.entries(group(...own))) {
      joined[place] = { ...joined[place], ...values };
    }
  }
  return joined;
}

export const GET = define('GET');
export const POST = define('POST');
export const PUT = define('PUT');
export const PATCH = define('PATCH');
export const DELETE = define('DELETE');

/** An operation that answers a file although its request asks for JSON. */
export const GET_FILE = GET<Blob>({ file: true });

/** One page of a list; pages count from 0. */
export const paging = (page?: number, pageSize?: number) => ({ query: { page, pageSize } });

/** A query value that the API declares as date and time: the full UTC text, not only its day. */
export function dateTime<Value extends Date | string | null | undefined>(value: Value): Value | string {
  return value instanceof Date ? value.toISOString() : value;
}
