import { HttpErrorResponse } from '@angular/common/http';
import { ANSWER_SHAPES } from './answer-shapes.data';
import { Operation } from './operation';
import { isRecord, withoutNulls } from './without-nulls';

/**
 * "text", "number", "any", "nullable", the name of a record, a list, or a record's fields. The name of an
 * optional field ends in "?", and "*" stands for all that aren't named.
 */
export type Shape = string | [element: Shape] | Fields;

interface Fields {
  [name: string]: Shape;
}

/**
 * Makes an answer what its operation's type promises. Null reads as absent unless the type admits it; a
 * required list, record or text that is absent reads as an empty one; any other shape is a failed request.
 */
export function readAnswer({ verb, path }: Pick<Operation, 'verb' | 'path'>, answer: unknown): unknown {
  const shape = ANSWER_SHAPES.get(`${verb} ${path}`) ?? 'any';
  // A change was made even when the server says nothing about it.
  if (answer == null && !Array.isArray(shape) && (shape === 'any' || verb !== 'GET')) {
    return answer;
  }
  try {
    if (verb === 'GET' && lacksItsRecord(answer, resolve(shape))) {
      mismatch('answer', 'record');
    }
    return read(answer ?? (Array.isArray(shape) ? [] : null), shape, 'answer');
  } catch (error) {
    throw new HttpErrorResponse({ error, status: 200, statusText: 'Unexpected answer', url: path });
  }
}

/** Lists may be left out when they are empty, but `{}` is no person or course. */
function lacksItsRecord(answer: unknown, expected: Shape): boolean {
  const hasTexts =
    isRecord(expected) && Object.entries(expected).some(([name, shape]) => name !== '*' && shape === 'text');
  return hasTexts && isRecord(answer) && !Object.keys(answer).length;
}

function read(value: unknown, shape: Shape, name: string): unknown {
  const expected = resolve(shape);
  if (Array.isArray(expected)) {
    const [element] = expected;
    const list: unknown[] = Array.isArray(value) ? value : mismatch(name, 'list');
    // A gap among numbers keeps the others in their places.
    return list.filter(one => one != null || element === 'any').map(one => read(one, element, name));
  }
  if (typeof expected !== 'string') {
    return readRecord(isRecord(value) ? value : mismatch(name, 'record'), expected);
  }
  return expected === 'number' && typeof value !== 'number' ? mismatch(name, 'number') : withoutNulls(value);
}

function readRecord(sent: Record<string, unknown>, fields: Fields): Record<string, unknown> {
  const shapeOf = (name: string) => (Object.hasOwn(fields, name) ? fields[name] : undefined);
  const required = Object.keys(fields).filter(name => !/[?*]$/.test(name) && fields[name] !== 'nullable');
  const entries = [...new Set([...Object.keys(sent), ...required])].map(name => {
    const shape = shapeOf(name) ?? shapeOf(`${name}?`) ?? shapeOf('*') ?? 'any';
    const value = sent[name] ?? (required.includes(name) ? emptyOf(shape) : undefined);
    if (value === undefined) {
      return [name, shape === 'nullable' ? sent[name] : undefined] as const;
    }
    return [name, read(value, shape, name)] as const;
  });
  return Object.fromEntries(entries);
}

const resolve = (shape: Shape) => (typeof shape === 'string' && ANSWER_SHAPES.get(shape)) || shape;

const emptyOf = (shape: Shape) => (shape === 'text' ? '' : Array.isArray(shape) ? [] : {});

function mismatch(name: string, kind: string): never {
  throw new TypeError(`"${name}" is no ${kind}.`);
}
