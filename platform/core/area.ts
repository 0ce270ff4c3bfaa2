import type { AnswerOf, OperationTable, Verb } from '../../src/app/api/core/operation';
import type { Call } from './call';
import type { Company, Person } from './company';
import type { Frame } from './live';

/** One area of the server: what it answers, and what it says and hears over the socket. */
export interface Area {
  routes: Route[];
  /** What a person learns right after connecting, because nothing fetches it. */
  greet?: (company: Company, person: Person) => Frame[];
  /** What people send over the socket, by message type. */
  hear?: Record<string, (company: Company, person: Person, frame: Frame) => void>;
  /** What tests do to this area from outside, by the action's name. */
  control?: ControlActions;
}

export type ControlActions = Record<string, (company: Company, sent: never) => unknown>;

export interface Route {
  verb: Verb;
  path: string;
  handle: (call: Call) => unknown;
  /** Answered without a signed-in person. */
  isOpen: boolean;
}

/** A file in place of a record. */
export class FileAnswer {
  constructor(
    readonly data: Buffer,
    readonly mime: string,
    readonly name?: string,
  ) {}
}

/** Sends the caller on to another address. */
export class Redirect {
  constructor(readonly address: string) {}
}

/** A text as it stands, not as JSON. */
export const plainText = (text: string) => new FileAnswer(Buffer.from(text), 'text/plain; charset=utf-8');

type Answers<Table extends OperationTable> = {
  [Name in keyof Table]?: (call: Call) => Answer<AnswerOf<Table[Name]>>;
};
type Answer<Result> = Result | FileAnswer | Redirect | Promise<Result | FileAnswer>;

/**
 * Answers operations of the client's own tables, so that client and server agree on paths and records.
 * `open` names those that need no signed-in person.
 */
export function answer<Table extends OperationTable>(
  operations: Table,
  answers: Answers<Table>,
  open: (keyof Table)[] = [],
): Route[] {
  return Object.keys(answers).map(name => {
    const operation = operations[name]!;
    return {
      verb: operation.verb,
      path: operation.path.replace(/\{(\w+)\}/g, ':$1'),
      handle: answers[name] as Route['handle'],
      isOpen: open.includes(name),
    };
  });
}

/** Answers an address that stands in no table. */
export function route(verb: Verb, path: string, handle: Route['handle'], isOpen = false): Route {
  return { verb, path, handle, isOpen };
}
