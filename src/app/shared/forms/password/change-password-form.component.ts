/*
 * Shows the password fields on a form group that the caller owns and passes in, together with the
 * strength verdict and the loading state. Nothing is sent or validated in this class: it reads the
 * group's controls and takes the current user from the store as a signal for its template.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { selectCurrentUserInfo } from '@app/core/store';
import { FormControlErrorComponent } from '../form-control-error.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { PasswordDisplayComponent } from './password-display.component';
import { PasswordPolicyComponent } from './password-policy.component';
import { PasswordStrengthStatus } from './password-strength-status';

export interface ChangePasswordControls {
  /** Absent where only the new password is asked for. */
  oldPassword?: FormControl<string>;
  newPassword: FormControl<string>;
}

/** The fields of a password change; the page around them checks and saves. */
@Component({
  selector: 'trelva-change-password-form',
  imports: [FormControlErrorComponent, PasswordDisplayComponent, PasswordPolicyComponent, TranslatePipe],
  templateUrl: './change-password-form.component.html',
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 24px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangePasswordFormComponent {
  /**
   * Read it no earlier than the first rendering or `ngOnInit`: a required input throws before it
   * is set.
   */
  readonly parentForm = input.required<FormGroup<ChangePasswordControls>>();
  readonly passwordStatus = input<PasswordStrengthStatus>();
  readonly isLoading = input(false);

  protected readonly user = inject(Store).selectSignal(selectCurrentUserInfo);

  /**
   * A method and not a `computed`: `dirty` and `invalid` are no signals, so a `computed` would
   * keep its first answer. An untouched field is not reported, even though it may be invalid.
   */
  protected isMissing(): boolean {
    const { newPassword } = this.parentForm().controls;
    return newPassword.dirty && newPassword.invalid;
  }
}
