/*
 * Turns each choice in the account panel into the same sequence: emit `chosen`, ask the
 * unsaved-changes guard, and act when it agrees. Switching, adding and signing out each put a
 * different question to the guard, and hand the work to the authentication service, the
 * add-account service or the store. The accounts come in through inputs, and the list for the
 * template is derived from them, so that nothing here has to be kept in step by hand.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { AccountActions, ConnectedAccount } from '@app/core/store';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AddAccountService } from './add-account.service';

/** The signed-in accounts: the current one, the others to switch to, and the ways to add one and to sign out. */
@Component({
  selector: 'trelva-account-switcher-content',
  imports: [AvatarComponent, RouterLink, SvgIconComponent, TranslatePipe],
  templateUrl: './account-switcher-content.component.html',
  styleUrl: './account-switcher-content.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountSwitcherContentComponent {
  readonly #store = inject(Store);
  readonly #authentication = inject(ngAuthenticationService);
  readonly #addAccount = inject(AddAccountService);
  readonly #unsavedChanges = inject(UnsavedChangesGuard);

  readonly screenName = input<string>();
  readonly logoUrl = input<string>();
  readonly email = input<string>();
  readonly username = input<string>();
  readonly backgroundAccounts = input<ConnectedAccount[]>([]);

  /** The user has chosen something: a menu around this can close. */
  readonly chosen = output();

  protected readonly isLarge = isLargeScreen();
  /**
   * Folds six unread flags into one: an account with nothing but `hasChatsUnread` set gets
   * `hasUnread: true`. The spread makes a copy, so that the objects of the caller stay unchanged,
   * and the other fields remain for `switchAccount`.
   */
  protected readonly others = computed(() =>
    this.backgroundAccounts().map(account => ({
      ...account,
      hasUnread:
        account.hasNewsUnread ||
        account.hasChatsUnread ||
        account.hasLearningContentUnread ||
        account.hasLearnersTabUnread ||
        account.hasCoachingContentUnread ||
        account.hasStreamPostUnread,
    })),
  );

  protected async switchAccount({ companyId, username }: ConnectedAccount): Promise<void> {
    this.chosen.emit();
    // By now the menu has been told to close, so a refusal here leaves the user on the page with
    // the current account.
    if (await this.#unsavedChanges.mayReload()) {
      await this.#authentication.switchAccount(companyId, username);
    }
  }

  protected async addAccount(): Promise<void> {
    this.chosen.emit();
    if (await this.#unsavedChanges.mayChangeOwner()) {
      await this.#addAccount.start();
    }
  }

  /** The page stays open until the session has ended, and for good if that fails. */
  protected async logout(): Promise<void> {
    this.chosen.emit();
    if (await this.#unsavedChanges.mayEndPage()) {
      // A dispatch gives nothing to wait for: this method ends before the sign-out has run its
      // course.
      this.#store.dispatch(AccountActions.unsubscribePNAndLogout());
    }
  }
}
