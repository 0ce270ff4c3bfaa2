/*
 * Replaces the placeholder in a request's address by the active server, or by another company's
 * server when an override names the path.
 */
import { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { BASE_PATH_PLACEHOLDER } from '@app/api/core/base-path';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { from, switchMap } from 'rxjs';

/** Turns the addresses of the REST clients into those of a real server. */
export const basePathInterceptor: HttpInterceptorFn = (request, next) => {
  if (!request.url.includes(BASE_PATH_PLACEHOLDER)) {
    return next(request);
  }
  const endpoint = inject(Endpoint);
  const send = (server = '') =>
    next(request.clone({ url: request.url.replace(BASE_PATH_PLACEHOLDER, server) }));

  const path = request.url.replace(BASE_PATH_PLACEHOLDER, '');
  const companyId = endpoint.getOverride().get(path);
  if (companyId === undefined) {
    return send(endpoint.activeEndpoint);
  }
  // The override is spent before the server is resolved, so it serves a single request, even when
  // resolving fails.
  endpoint.removeOverride(path);
  return from(endpoint.resolveEndpoint(companyId, false)).pipe(switchMap(send));
};
