import type { FastifyRequest } from 'fastify';
import type { Company, Person } from './company';
import { refuse } from './refusal';

export interface Upload {
  name: string;
  mime: string;
  data: Buffer;
}

/** One request as the areas see it. */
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

  header(name: string): string {
    return String(this.request.headers[name] ?? '');
  }

  /** A part of the path, by the name it has there. */
  text(name: string): string {
    return (this.request.params as Record<string, string>)[name] ?? refuse(404);
  }

  id(name: string): number {
    const id = Number(this.text(name));
    return Number.isInteger(id) ? id : refuse(404);
  }

  /** The record that was sent. Callers may have left out any field. */
  body<Sent extends object>(): Partial<Sent> {
    return (this.request.body ?? {}) as Partial<Sent>;
  }

  field(name: string): string {
    const { body } = this.request;
    return (body instanceof URLSearchParams && body.get(name)) || '';
  }

  /** Refuses whoever holds none of these rights. */
  needs(...predicates: string[]): void {
    if (!can(this.me, ...predicates)) {
      refuse(403);
    }
  }
}

export function can(person: Person, ...predicates: string[]): boolean {
  return predicates.some(predicate => person.predicates.includes(predicate));
}

export class Query {
  private readonly values: URLSearchParams;

  constructor(text: string) {
    this.values = new URLSearchParams(text);
  }

  text(key: string): string {
    return this.values.get(key) ?? '';
  }

  list(key: string): string[] {
    return this.values.getAll(key);
  }

  numbers(key: string): number[] {
    return this.list(key).map(Number);
  }

  /** Nothing when the key is absent, empty or no number. */
  number(key: string): number | undefined {
    const value = this.text(key);
    return value === '' || Number.isNaN(Number(value)) ? undefined : Number(value);
  }

  flag(key: string): boolean {
    return this.text(key) === 'true';
  }

  /** The wanted page of a list; pages count from 0. */
  page<Item>(items: Item[], defaultSize = 20): Item[] {
    const size = this.number('pageSize') ?? defaultSize;
    const start = (this.number('page') ?? 0) * size;
    return items.slice(start, start + size);
  }
}
