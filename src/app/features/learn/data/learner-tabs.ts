import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, Router } from '@angular/router';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { filter, map } from 'rxjs';

/** The child routes of a page as its tabs: all of them together are one step of the way back. */
export class LearnerTabs {
  private readonly route = inject(ActivatedRoute);
  private readonly history = inject(LearnersRouteHistoryService);

  readonly active = toSignal(
    inject(Router).events.pipe(
      filter(event => event instanceof NavigationEnd),
      map(() => this.openPath()),
    ),
    { initialValue: this.openPath() },
  );

  open(path: string): void {
    if (path !== this.active()) {
      void this.history.replaceUrl(path, { relativeTo: this.route });
    }
  }

  private openPath(): string | undefined {
    return this.route.snapshot.firstChild?.routeConfig?.path;
  }
}
