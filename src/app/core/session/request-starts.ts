import { HttpInterceptorFn } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Subject } from 'rxjs';

/** The address of every request as it goes out. */
@Injectable({ providedIn: 'root' })
export class RequestStarts extends Subject<string> {}

export const requestStartsInterceptor: HttpInterceptorFn = (request, next) => {
  inject(RequestStarts).next(request.url);
  return next(request);
};
