import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router, RouterLink, RouterLinkActive } from '@angular/router';
import { selectCurrentEnterprise, selectCurrentUserPermissions } from '@app/core/store';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { managementEntries } from './management-entries';

/** A column beside the page; on small screens a strip above it. */
@Component({
  selector: 'trelva-management-menu',
  imports: [RouterLink, RouterLinkActive, TranslatePipe],
  template: `
    <nav [attr.aria-label]="'Manage' | translate">
      <ul>
        @for (entry of entries(); track entry.path) {
          <li>
            <a
              #link
              routerLinkActive="active"
              ariaCurrentWhenActive="page"
              [routerLink]="'/management/' + entry.path"
              (isActiveChange)="$event && reveal(link)"
            >
              {{ entry.label | translate }}
            </a>
          </li>
        }
      </ul>
    </nav>
  `,
  styleUrl: './management-menu.component.scss',
  host: { '[hidden]': '!entries().length' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ManagementMenuComponent {
  private readonly store = inject(Store);
  private readonly permissions = this.store.selectSignal(selectCurrentUserPermissions);
  private readonly enterprise = this.store.selectSignal(selectCurrentEnterprise);

  readonly entries = computed(() => managementEntries(this.permissions(), this.enterprise()));

  constructor() {
    const router = inject(Router);
    // The bare address has no page of its own: it stands for the first one on offer.
    router.events.pipe(takeUntilDestroyed()).subscribe(event => {
      const [first] = this.entries();
      if (first && event instanceof NavigationEnd && event.urlAfterRedirects === '/management') {
        void router.navigateByUrl(`/management/${first.path}`, { replaceUrl: true });
      }
    });
  }

  /** The strip of small screens is longer than they are wide. */
  protected reveal(link: HTMLElement): void {
    const strip = link.closest('nav');
    if (strip) {
      strip.scrollLeft = link.offsetLeft - (strip.clientWidth - link.offsetWidth) / 2;
    }
  }
}
