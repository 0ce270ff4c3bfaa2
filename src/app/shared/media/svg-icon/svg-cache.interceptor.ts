import { HttpEvent, HttpInterceptorFn } from '@angular/common/http';
import { Observable, shareReplay } from 'rxjs';

const ICON_ADDRESS = /\.svg\?\w+$/;
const answers = new Map<string, Observable<HttpEvent<unknown>>>();

/** Fetches each icon file once, however many icons show it. A failed request is sent again. */
export const svgCacheInterceptor: HttpInterceptorFn = (request, next) => {
  if (!ICON_ADDRESS.test(request.url)) {
    return next(request);
  }
  const answer = answers.get(request.url) ?? next(request).pipe(shareReplay(1));
  answers.set(request.url, answer);
  return answer;
};
