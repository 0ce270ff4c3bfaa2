/*
 * Sends the old and the new password, then signs in again with the new one, and tells these two
 * steps apart in what it reports. While the user types, the strength service's verdict flows into
 * `status`, which `save` consults before it lets `change` run. A failed change ends in an error
 * text chosen by HTTP status; a failed sign-in still counts as success, with a different message.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormBuilder, Validators } from '@angular/forms';
import { ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { selectCurrentUserInfo } from '@app/core/store';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { livePasswordStatus } from '@app/shared/forms/password/live-password-status';
import { PasswordChange } from '@app/shared/forms/password/password-change';
import { PasswordDisplayComponent } from '@app/shared/forms/password/password-display.component';
import { passwordErrorKey } from '@app/shared/forms/password/password-error-key';
import { PasswordPolicyComponent } from '@app/shared/forms/password/password-policy.component';
import { PasswordStrengthStatus } from '@app/shared/forms/password/password-strength-status';
import { PasswordStrengthService } from '@app/shared/forms/password/password-strength.service';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, Observable, catchError, finalize, from, map, of, switchMap } from 'rxjs';

/**
 * Stands for "no verdict yet". It is valid, so that an untouched form is held back by its required
 * fields and not by a strength message.
 */
const NOT_JUDGED: PasswordStrengthStatus = { message: '', isValid: true };

/** Changes one's own password, and signs in with the new one. */
@Component({
  selector: 'trelva-account-change-password',
  imports: [
    FormControlErrorComponent,
    FormPageComponent,
    PasswordDisplayComponent,
    PasswordPolicyComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './account-change-password.component.html',
  styles: `
    .hint-box {
      display: flex;
      gap: 8px;
    }

    trelva-svg-icon {
      margin-block-start: 2px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountChangePasswordComponent {
  private readonly passwordChange = new PasswordChange();
  private readonly authentication = inject(ngAuthenticationService);

  protected readonly user = inject(Store).selectSignal(selectCurrentUserInfo);
  protected readonly status = signal(NOT_JUDGED);
  protected readonly form = inject(FormBuilder).nonNullable.group({
    oldPassword: ['', Validators.required],
    newPassword: ['', Validators.required],
  });
  protected readonly page = new FormPage({
    form: this.form,
    // With a weak password `EMPTY` completes without a value, so no request leaves and there is no
    // result to report.
    save: () => (this.status().isValid ? this.change() : EMPTY),
    // The flag comes from `change`: true after a new sign-in, false when the password was changed
    // but the user has to sign in by hand.
    success: isSignedIn =>
      isSignedIn ? 'trelva_login_password_reset_help_block' : 'password_changed_sign_in_again',
    error: failure => passwordErrorKey((failure as HttpErrorResponse).status),
  });

  constructor() {
    const strength = inject(PasswordStrengthService);
    // The subscription belongs in the constructor, since `takeUntilDestroyed()` without an
    // argument needs an injection context.
    livePasswordStatus(this.form.controls.newPassword, password => strength.calculateStrength(password))
      .pipe(takeUntilDestroyed())
      .subscribe(status => this.status.set(status));
  }

  /** Answers whether signing in again worked; the password is changed either way. */
  private change(): Observable<boolean> {
    // Read before anything is sent, because the `finalize` below empties the form.
    const passwords = this.form.getRawValue();
    // The sign-in waits for the change, as the new password is not valid earlier. `catchError`
    // sits on the inner stream on purpose: one on the outer stream would also turn a refused
    // change into false, and the user would read that the password had been changed.
    return from(this.passwordChange.save(passwords)).pipe(
      switchMap(() =>
        this.authentication.reloginWithNewPassword(passwords.newPassword).pipe(
          map(() => true),
          catchError(() => of(false)),
        ),
      ),
      finalize(() => {
        // `finalize` runs after success, failure and cancellation alike, so the typed passwords do
        // not stay in the form after an attempt.
        this.page.reset();
        // The verdict was about the password just removed. A leftover invalid one would keep
        // making `save` return `EMPTY`.
        this.status.set(NOT_JUDGED);
      }),
    );
  }
}
