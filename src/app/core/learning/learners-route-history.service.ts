import { Injectable, OnDestroy, inject } from '@angular/core';
import { NavigationEnd, NavigationExtras, Router } from '@angular/router';
import { Subscription, filter } from 'rxjs';

export const isLearnerAddress = (address: string) => /^\/(game|learn)/.test(address);

export type ReplaceOptions = Pick<
  NavigationExtras,
  'relativeTo' | 'queryParams' | 'state' | 'onSameUrlNavigation' | 'skipLocationChange'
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

  /** To the last other page of the area, or to its first page. */
  goBack(state?: NavigationExtras['state']): void {
    const current = this.history.at(-1) ?? this.router.url;
    // A play that has ended leaves its content's page in the history twice.
    const place = this.history.map(address => address !== current).lastIndexOf(true);
    const previous = this.history[place];
    void this.router.navigateByUrl(previous ?? (current.startsWith('/game') ? '/game' : '/learn'), {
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
    const info = this.router.lastSuccessfulNavigation()?.extras.info;
    const kept = info instanceof Replacement ? this.history.slice(0, info.keptAddresses) : this.history;
    this.history = isLearnerAddress(address) ? [...kept, address] : [];
  }
}
