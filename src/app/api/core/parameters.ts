/*
 * Writes lists, dates, records and plain values into Angular's HttpParams as text pairs.
 * addToHttpParams decides whether the key counts, then addToHttpParamsRecursive walks down to
 * single values. HttpParams never changes in place, so each step returns the next one and a caller
 * has to keep the result.
 */
import { HttpParameterCodec, HttpParams } from '@angular/common/http';

/** Encodes keys and values strictly, so that "+", "/" and "@" arrive as they were typed. */
export class CustomHttpParameterCodec implements HttpParameterCodec {
  encodeKey(key: string): string {
    return encodeURIComponent(key);
  }

  encodeValue(value: string): string {
    return encodeURIComponent(value);
  }

  decodeKey(key: string): string {
    return decodeURIComponent(key);
  }

  decodeValue(value: string): string {
    return decodeURIComponent(value);
  }
}

/** Adds a value under its key. A record is flattened under its own property names instead. */
export function addToHttpParams(
  params: HttpParams,
  value: unknown,
  key?: string,
  isDateTime = false,
): HttpParams {
  // A list counts as an object here too and would lose its key, so buildQuery passes its elements
  // one by one.
  return typeof value === 'object' && !(value instanceof Date)
    ? addToHttpParamsRecursive(params, value)
    : addToHttpParamsRecursive(params, value, key, isDateTime);
}

export function addToHttpParamsRecursive(
  params: HttpParams,
  value: unknown,
  key?: string,
  isDateTime = false,
): HttpParams {
  if (value == null) {
    return params;
  }
  if (Array.isArray(value)) {
    return value.reduce<HttpParams>(
      (all, element) => addToHttpParamsRecursive(all, element, key, isDateTime),
      params,
    );
  }
  if (value instanceof Date) {
    if (key == null) {
      throw new Error('key may not be null if value is Date');
    }
    const text = value.toISOString();
    return params.append(key, isDateTime ? text : text.slice(0, 10));
  }
  if (typeof value === 'object') {
    // Nested names are joined by dots, as in b.c=false. Dates in here are written as days, because
    // isDateTime isn't handed on.
    return Object.entries(value).reduce(
      (all, [name, property]) =>
        addToHttpParamsRecursive(all, property, key == null ? name : `${key}.${name}`),
      params,
    );
  }
  if (key == null) {
    throw new Error('key may not be null if value is not object or array');
  }
  return params.append(key, String(value));
}
