import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { selectBackgroundAccounts, selectCurrentUserInfo } from '@app/core/store';
import { Store } from '@ngrx/store';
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
export class AccountMenuComponent {
  readonly #store = inject(Store);
  readonly #dialogRef = inject(MatDialogRef, { optional: true });

  protected readonly user = this.#store.selectSignal(selectCurrentUserInfo);
  protected readonly backgroundAccounts = this.#store.selectSignal(selectBackgroundAccounts);

  protected close(): void {
    this.#dialogRef?.close();
  }
}
