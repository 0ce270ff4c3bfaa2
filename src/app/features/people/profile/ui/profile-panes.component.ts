import { ChangeDetectionStrategy, Component, effect, inject, input, signal, untracked } from '@angular/core';
import { ActivatedRoute, Router, RouterOutlet } from '@angular/router';
import { isLargeScreen } from '@app/shared/layout/breakpoints';

/**
 * A card with its menu, and the page that is chosen in it: side by side on large screens, one at a
 * time on small ones.
 */
@Component({
  selector: 'trelva-profile-panes',
  imports: [RouterOutlet],
  template: `
    <div class="side" [class.covered]="isContent()"><ng-content /></div>
    <div class="content">
      <router-outlet (activate)="isContent.set(true)" (deactivate)="isContent.set(false)" />
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-items: start;
      column-gap: 32px;
    }

    .side {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
    }

    .content {
      --page-padding: 0px;
    }

    @media screen and (min-width: 1194px) {
      :host {
        grid-template-columns: 344px minmax(0, 1fr);
      }
    }

    @media print, (max-width: 1193px) {
      .covered {
        display: none;
      }
    }
  `,
  host: { class: 'page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilePanesComponent {
  /** Opens by itself where there is room for it. */
  readonly defaultPage = input.required<string>();

  protected readonly isContent = signal(false);

  constructor() {
    const router = inject(Router);
    const route = inject(ActivatedRoute);
    const isLarge = isLargeScreen();
    effect(() => {
      router.lastSuccessfulNavigation();
      if (isLarge() && !route.firstChild && !untracked(router.currentNavigation)) {
        untracked(() => void router.navigate([this.defaultPage()], { relativeTo: route, replaceUrl: true }));
      }
    });
  }
}
