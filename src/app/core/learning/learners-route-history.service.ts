import { Location } from '@angular/common';
import { Injectable, OnDestroy, inject } from '@angular/core';
import { Navigation, NavigationEnd, NavigationExtras, NavigationStart, Router } from '@angular/router';
import { Subscription } from 'rxjs';
import { keptOf } from '../session/kept-values';
import { leaveCover, leaveCovers } from '../util/covers';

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

interface Visit {
  page: string;
  /** What the browser's entry for it held when it was left. */
  state: unknown;
}

const visitIdOf = (state: unknown) => (state as { navigationId?: number } | null)?.navigationId;

/** Travels with a navigation, so that the history changes only when that one arrives. */
class Replacement {
  constructor(
    readonly keptVisits: number,
    /** The navigation that opened the page to which this one returns. */
    readonly returnsTo?: number,
  ) {}
}

/** Set for a way back, the browser's or ours: the page stands as it did after that navigation. */
export function visitReturnedTo(navigation: Navigation | null, restoredState?: unknown): number | undefined {
  const info = navigation?.extras.info;
  return info instanceof Replacement ? info.returnsTo : visitIdOf(restoredState);
}

/**
 * The learner's pages visited in a row. Many moves among them replace the browser's history entry, so
 * the browser doesn't know where "back" leads.
 */
@Injectable({ providedIn: 'root' })
export class LearnersRouteHistoryService implements OnDestroy {
  private readonly location = inject(Location);
  private readonly router = inject(Router);
  private history: Visit[] = [];
  private recording?: Subscription;

  begins(): void {
    this.recording ??= this.router.events.subscribe(event => {
      if (event instanceof NavigationEnd) {
        this.record(event.urlAfterRedirects);
      } else if (event instanceof NavigationStart && event.navigationTrigger !== 'popstate') {
        this.history.slice(-1).forEach(visit => (visit.state = this.location.getState()));
      }
    });
  }

  /** Out of what covers the page or a drawer; else to the page before, or after a reload to the one above. */
  goBack(state?: NavigationExtras['state']): void {
    if (!leaveCover()) {
      this.leave(state);
    }
  }

  /** The same for a drawer that covered its page, and whose own entry the browser has just left. */
  leave(state?: NavigationExtras['state']): void {
    const current = this.router.url;
    const isBeside = hasDrawer(current);
    const place = this.history.length - (isBeside ? 1 : 2);
    const previous = this.history[place];
    void this.router.navigateByUrl(previous?.page ?? above(current), {
      replaceUrl: true,
      skipLocationChange: isBeside,
      state: previous && { ...state, ...keptOf(previous.state) },
      info: new Replacement(Math.max(place, 0), visitIdOf(previous?.state)),
    });
  }

  /** Opens a page in the place of the current one, here and in the browser's history. */
  async replaceUrl(command: string | object, options: ReplaceOptions = {}): Promise<boolean> {
    await leaveCovers();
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
    const before = kept.at(-1)?.page === page ? kept.slice(0, -1) : kept;
    this.history = isLearnerAddress(page) ? [...before, { page, state: this.location.getState() }] : [];
  }

  private keptBefore(page: string): number {
    const { extras, trigger } = this.router.lastSuccessfulNavigation() ?? {};
    if (extras?.info instanceof Replacement) {
      return extras.info.keptVisits;
    }
    // After the browser's own "back", ours must not lead forward again, least of all into a quiz.
    const place = trigger === 'popstate' ? this.history.findLastIndex(visit => visit.page === page) : -1;
    return place < 0 ? this.history.length : place;
  }
}
