/*
 * Holds the form for a new password and carries out the change: save it, sign in again with it,
 * then clear the initial-password flag in the store. `useOldPassword` belongs before the form is
 * used, since it settles whether the old password is asked for. `save` can be called again after a
 * failure and picks up where the last attempt stopped.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, Injector, afterNextRender, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { isInMobileShell } from '@app/core/mobile/platform';
import { CurrentUserActions } from '@app/core/store';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { ChangePasswordControls } from '@app/shared/forms/password/change-password-form.component';
import { livePasswordStatus } from '@app/shared/forms/password/live-password-status';
import { PasswordChange } from '@app/shared/forms/password/password-change';
import { passwordErrorKey } from '@app/shared/forms/password/password-error-key';
import { PasswordStrengthService } from '@app/shared/forms/password/password-strength.service';

const required = () => new FormControl('', { nonNullable: true, validators: Validators.required });

/**
 * Replaces the current account's initial password. The page or dialog that shows the form provides it:
 * `providers: [InitialPasswordChange]`.
 */
@Injectable()
export class InitialPasswordChange {
  private readonly change = new PasswordChange();
  private readonly authentication = inject(ngAuthenticationService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly store = inject(Store);
  private readonly injector = inject(Injector);
  private readonly strength = inject(PasswordStrengthService);

  readonly form = new FormGroup<ChangePasswordControls>({
    oldPassword: required(),
    newPassword: required(),
  });
  readonly isLoading = signal(false);
  readonly passwordStatus = toSignal(
    livePasswordStatus(this.form.controls.newPassword, password => this.strength.calculateStrength(password)),
    { initialValue: { message: '', isValid: true } },
  );

  /**
   * Decides what `save` unlocks after a failure: an old password that was handed over stays
   * locked.
   */
  private isOldPasswordKnown = false;
  /** Saved already, although what follows the saving failed. */
  private savedPassword?: string;

  /** Takes the password of the sign-in that has just happened, so that nobody types it twice. */
  useOldPassword(password: string | undefined): void {
    const { oldPassword } = this.form.controls;
    if (password) {
      oldPassword?.setValue(password);
      oldPassword?.disable();
      this.isOldPasswordKnown = true;
    } else if (isInMobileShell()) {
      // Without the control its required validator is gone too, so the form can become valid with
      // the new password alone.
      this.form.removeControl('oldPassword');
    }
  }

  /** Says how it went; true when the password is changed and the account signed in with it. */
  async save(): Promise<boolean> {
    const { oldPassword, newPassword = '' } = this.form.value;
    // Read before the form is disabled, because a disabled field loses the focus.
    const focused = document.activeElement as HTMLElement | null;
    this.isLoading.set(true);
    this.form.disable();
    try {
      // Saving and signing in can fail separately. If "A" was saved but the sign-in failed, a
      // retry with "A" skips the saving and only signs in. A retry with "B" saves again and gives
      // "A" as the old password, since that is the valid one by then.
      if (this.savedPassword !== newPassword) {
        await this.change.save({ oldPassword: this.savedPassword ?? oldPassword, newPassword });
        this.savedPassword = newPassword;
      }
      await firstValueFrom(this.authentication.reloginWithNewPassword(newPassword));
    } catch (error) {
      // Errors that did not come from an HTTP call have no status; the key is then chosen for
      // `undefined`.
      const status = error instanceof HttpErrorResponse ? error.status : undefined;
      this.notices.error(passwordErrorKey(status));
      (this.isOldPasswordKnown ? this.form.controls.newPassword : this.form).enable();
      // Cleared on failure only. After a success the form stays locked and loading, so nothing can
      // be submitted twice while the caller moves on.
      this.isLoading.set(false);
      // Locked fields and buttons lose the focus.
      afterNextRender(() => focused?.focus(), { injector: this.injector });
      return false;
    }
    // Comes after the new sign-in, so a failure in either step leaves the flag set.
    this.store.dispatch(CurrentUserActions.updateInitialPasswordFlag({ initialPassword: false }));
    this.notices.success('trelva_login_password_reset_help_block');
    return true;
  }
}
