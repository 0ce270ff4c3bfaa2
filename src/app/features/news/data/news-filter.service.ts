import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { NO_FILTER, NewsFilter } from './news-filter';

/** What the feed and its filter panel tell each other beside inputs and outputs. */
@Injectable({ providedIn: 'root' })
export class NewsFilterService {
  private readonly resets = new Subject<{ resetTagOnly: boolean }>();
  readonly reset$ = this.resets.asObservable();

  /** The filter of the feed in the store: the panel begins with it when the reader comes back. */
  current: NewsFilter = NO_FILTER;

  /** Clears the panel; with `resetTagOnly` it doesn't report the change. */
  triggerReset(resetTagOnly: boolean): void {
    this.resets.next({ resetTagOnly });
  }
}
