import type { FastifyRequest } from 'fastify';
import type { Company, Person } from './company';
import { Query } from './query';
import { refuse } from './refusal';

export interface Upload {
  name: string;
  mime: string;
  data: Buffer;
}

/** One request as the areas see it. Its operations can be taken out of it one by one. */
export class Call {
  readonly query: Query;

  constructor(
    readonly company: Company,
    private readonly request: FastifyRequest,
    private readonly signedIn: Person | undefined,
    /** The files of a form. */
    readonly uploads: Upload[] = [],
  ) {
    this.query = new Query(request.url.split('?')[1] ?? '');
  }

  /** The person who asks. */
  get me(): Person {
    return this.signedIn ?? refuse(401);
  }

  get accessToken(): string {
    return this.request.headers.authorization?.replace(/^Bearer /, '') ?? '';
  }

  /** A part of the path, by the name it has there. */
  readonly text = (name: string): string =>
    (this.request.params as Record<string, string>)[name] ?? refuse(404);

  readonly id = (name: string): number => {
    const id = Number(this.text(name));
    return Number.isInteger(id) ? id : refuse(404);
  };

  /** The record that was sent. Callers may have left out any field. */
  readonly body = <Sent extends object>(): Partial<Sent> => (this.request.body ?? {}) as Partial<Sent>;

  /** A field of a form without files. */
  readonly field = (name: string): string => {
    const { body } = this.request;
    return (body instanceof URLSearchParams && body.get(name)) || '';
  };

  /** Refuses whoever holds none of these rights. */
  readonly needs = (...predicates: string[]): void => {
    if (!can(this.me, ...predicates)) {
      refuse(403);
    }
  };
}

export function can(person: Person, ...predicates: string[]): boolean {
  return predicates.some(predicate => person.predicates.includes(predicate));
}
