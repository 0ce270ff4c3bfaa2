import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationSkipped, Router } from '@angular/router';
import { selectCurrentEnterprise, selectCurrentUserPermissions } from '@app/core/store';
import { SideMenuComponent } from '@app/shared/layout/side-menu.component';
import { Store } from '@ngrx/store';
import { managementEntries } from './management-entries';

@Component({
  selector: 'trelva-management-menu',
  imports: [SideMenuComponent],
  template: '<trelva-side-menu label="Manage" area="/management" [entries]="entries()" />',
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ManagementMenuComponent {
  private readonly store = inject(Store);
  private readonly permissions = this.store.selectSignal(selectCurrentUserPermissions);
  private readonly enterprise = this.store.selectSignal(selectCurrentEnterprise);

  readonly entries = computed(() => managementEntries(this.permissions(), this.enterprise()));

  constructor() {
    const router = inject(Router);
    // The bare address has no page of its own: it stands for the first one on offer. Who is left there because
    // that page didn't load asks for it again, and the router skips the way to the same address.
    router.events.pipe(takeUntilDestroyed()).subscribe(event => {
      const [first] = this.entries();
      const isEnd = event instanceof NavigationEnd || event instanceof NavigationSkipped;
      if (first && isEnd && event.url === '/management') {
        void router.navigateByUrl(`/management/${first.path}`, { replaceUrl: true });
      }
    });
  }
}
