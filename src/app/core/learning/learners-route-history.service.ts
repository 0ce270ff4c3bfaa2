import { Injectable, OnDestroy, inject } from '@angular/core';
import { NavigationEnd, NavigationExtras, Router } from '@angular/router';
import { Subscription, filter } from 'rxjs';

export const isLearnerAddress = (address: string) => /^\/(game|learn)/.test(address);

/** What is open beside a page is no step of the way back. */
const pageOf = (address: string) => address.replace(/\/?\([\w-]+:[^)]*\)/g, '');
/** From a content's further pages, such as the review of its answers, to the content. */
const above = (address: string) =>
  /^\/learn\/\d+\/content\/\d+(?=\/)/.exec(address)?.[0] ??
  (address.startsWith('/game') ? '/game' : '/learn');
const hasDrawer = (address: string) => address.includes('(side:');

export type ReplaceOptions = Pick<
  NavigationExtras,
  | 'relativeTo'
  | 'queryParams'
  | 'queryParamsHandling'
  | 'state'
  | 'onSameUrlNavigation'
  | 'skipLocationChange'
>;

/** Travels with a navigation, so that the history changes only when that one arrives. */
class Replacement {
  constructor(readonly keptAddresses: number) {}
}

/**
 * The learner's pages visited in a row. Many moves among them replace the browser's history entry, so
 * the browser doesn't know where "back" leads.
 */
@Injectable({ providedIn: 'root' })
export class LearnersRouteHistoryService implements OnDestroy {
  private readonly router = inject(Router);
  private history: string[] = [];
  private recording?: Subscription;

  begins(): void {
    this.recording ??= this.router.events
      .pipe(filter(event => event instanceof NavigationEnd))
      .subscribe(({ url }) => this.record(url));
  }

  /** Out of a drawer to its page; else to the page before, or after a reload to the one above. */
  goBack(state?: NavigationExtras['state']): void {
    const current = this.router.url;
    const place = this.history.length - (hasDrawer(current) ? 1 : 2);
    const previous = this.history[place];
    void this.router.navigateByUrl(previous ?? above(current), {
      replaceUrl: true,
      state: previous ? state : undefined,
      info: new Replacement(Math.max(place, 0)),
    });
  }

  /** Opens a page in the place of the current one, here and in the browser's history. */
  replaceUrl(command: string | object, options: ReplaceOptions = {}): Promise<boolean> {
    const info = new Replacement(Math.max(this.history.length - 1, 0));
    return this.router.navigate([command], { ...options, replaceUrl: true, info });
  }

  ngOnDestroy(): void {
    this.recording?.unsubscribe();
  }

  private record(address: string): void {
    const page = pageOf(address);
    const kept = this.history.slice(0, this.keptBefore(page));
    // A play that has ended returns to the page that it began on.
    const visited = kept.at(-1) === page ? kept : [...kept, page];
    this.history = isLearnerAddress(page) ? visited : [];
  }

  private keptBefore(page: string): number {
    const { extras, trigger } = this.router.lastSuccessfulNavigation() ?? {};
    if (extras?.info instanceof Replacement) {
      return extras.info.keptAddresses;
    }
    // After the browser's own "back", ours must not lead forward again, least of all into a quiz.
    const place = trigger === 'popstate' ? this.history.lastIndexOf(page) : -1;
    return place < 0 ? this.history.length : place;
  }
}
