/*
 * Draws the side menu of the reports area beside the outlet in which the chosen report appears.
 * Two store signals, one on the user's rights and one on the current enterprise, feed a computed
 * list of entries.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { selectCurrentEnterprise, selectIsOnlyTeamAdmin } from '@app/core/store';
import { SideMenuComponent } from '@app/shared/layout/side-menu.component';
import { Store } from '@ngrx/store';
import { reportEntries } from './report-entries';

/** The frame of all report pages, old and new. */
@Component({
  selector: 'trelva-reports-page',
  imports: [RouterOutlet, SideMenuComponent],
  template: `
    <trelva-side-menu label="Reports" area="/reports" [entries]="entries()" />
    <div class="beside-menu"><router-outlet /></div>
  `,
  host: { id: 'reports', class: 'with-side-menu' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportsPageComponent {
  private readonly store = inject(Store);
  private readonly isOnlyTeamAdmin = this.store.selectSignal(selectIsOnlyTeamAdmin);
  private readonly enterprise = this.store.selectSignal(selectCurrentEnterprise);

  /**
   * Both signals are read inside computed, so a change of either one rebuilds the menu; read
   * outside, they would fix the list at its first state.
   */
  protected readonly entries = computed(() => reportEntries(this.isOnlyTeamAdmin(), this.enterprise()));
}
