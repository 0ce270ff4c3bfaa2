/*
 * Gives the header's template what it draws from: the screen size, the current enterprise and the
 * data for the mobile header. The class only reads from the store and keeps no state of its own.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectCurrentEnterprise, selectMobileHeaderData } from '@app/core/store';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { ContactsToggleComponent } from './contacts-toggle.component';
import { GlobalSearchLinkComponent } from './global-search-link.component';
import { MobileHeaderComponent } from './mobile-header.component';

/** The bar above every signed-in page; on small screens each route says what stands in it. */
@Component({
  selector: 'trelva-header',
  imports: [ContactsToggleComponent, GlobalSearchLinkComponent, MobileHeaderComponent],
  templateUrl: './header.component.html',
  styleUrl: './header.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeaderComponent {
  readonly #store = inject(Store);

  protected readonly isLarge = isLargeScreen();
  /**
   * A signal read in the template refreshes this OnPush view when the selected value changes, with
   * no subscription to end.
   */
  protected readonly enterprise = this.#store.selectSignal(selectCurrentEnterprise);
  protected readonly mobileHeaderData = this.#store.selectSignal(selectMobileHeaderData);
}
