/*
 * Reads the document's visibility afresh at each call and caches nothing.
 */
import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class PageVisibilityService {
  readonly isPageVisible = () => document.visibilityState === 'visible';
}
