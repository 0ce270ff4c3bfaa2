import { Injectable, inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { AccountActions } from '@app/core/store';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { TermsOfUseService } from '../terms-of-use/terms-of-use.service';
import type { AddedAccount } from './account-login-dialog.component';

/** Signs one more account in, and has it settle the password and the terms that it may still owe. */
@Injectable({ providedIn: 'root' })
export class AddAccountService {
  readonly #dialog = inject(DialogService);
  readonly #dialogs = inject(MatDialog);
  readonly #termsOfUse = inject(TermsOfUseService);
  readonly #store = inject(Store);
  readonly #router = inject(Router);

  async start(): Promise<void> {
    // The account menu closes first, so that the focus finds its way back to where it was opened.
    await firstValueFrom(this.#dialogs.afterAllClosed);
    const account = await this.#login();
    if (!account) {
      return;
    }
    const isStaying = await this.#settle(account).catch((failure: unknown) => {
      // After the reload the sign-in pages ask for the same.
      console.error(failure);
      return true;
    });
    if (isStaying) {
      await this.#router.navigateByUrl('/auth/refresh');
    } else {
      // The added account is the current one by now, so that it alone is signed out.
      this.#store.dispatch(AccountActions.unsubscribePNAndLogout());
    }
  }

  #login(): Promise<AddedAccount | undefined> {
    return this.#dialog.open(() =>
      import('./account-login-dialog.component').then(m => m.AccountLoginDialogComponent),
    );
  }

  /** Yields false when the terms are refused. */
  async #settle({ initialPassword, oldPassword, showTermsOfUse }: AddedAccount): Promise<boolean> {
    if (initialPassword && !(await this.#changePassword(oldPassword))) {
      return true;
    }
    return !showTermsOfUse || firstValueFrom(this.#termsOfUse.getUserConfirmation(true));
  }

  async #changePassword(oldPassword: string): Promise<boolean | undefined> {
    const { ChangeInitialPasswordDialogComponent } =
      await import('./change-initial-password-dialog.component');
    return this.#dialog.open(ChangeInitialPasswordDialogComponent, { data: { oldPassword } });
  }
}
