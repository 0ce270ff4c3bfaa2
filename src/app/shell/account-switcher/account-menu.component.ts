/*
 * Hands the current user and the background accounts from the store to the account list and closes
 * once one is chosen. Both are signals, so the list follows the store while it is open.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { selectBackgroundAccounts, selectCurrentUserInfo } from '@app/core/store';
import { Store } from '@ngrx/store';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { AccountSwitcherContentComponent } from './account-switcher-content.component';

/** The accounts of this device, as a menu in the header or on a page of their own. */
@Component({
  selector: 'trelva-account-menu',
  imports: [AccountSwitcherContentComponent],
  template: `
    <trelva-account-switcher-content
      [screenName]="user().screenName"
      [logoUrl]="user().avatar?.tiny ?? user().avatar?.url"
      [email]="user().email"
      [username]="user().username"
      [backgroundAccounts]="backgroundAccounts()"
      (chosen)="close()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountMenuComponent extends BaseDialog {
  /**
   * Has to stand above the two selections, which use it as soon as they are set up.
   */
  readonly #store = inject(Store);

  protected readonly user = this.#store.selectSignal(selectCurrentUserInfo);
  protected readonly backgroundAccounts = this.#store.selectSignal(selectBackgroundAccounts);
}
