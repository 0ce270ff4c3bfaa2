/*
 * Signs in to one more account and closes with what that account still has to settle. onSubmit
 * locks the form and the dialog while it waits. Success closes the dialog with the result; a
 * failure unlocks it, empties the password and shows the message. The way to a forgotten password
 * closes this dialog without a result and opens another, which is handed the company and user name
 * typed so far.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, signal } from '@angular/core';
import { FormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { LoginFailure } from '@app/core/session/login-failure';
import { ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorBannerComponent } from '@app/sign-in/error-banner/error-banner.component';
import { focusNext } from '@app/sign-in/focus-next';
import { PasswordDisplayComponent } from '@app/shared/forms/password/password-display.component';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';

/** What an account that has just been added still has to settle. */
export interface AddedAccount {
  initialPassword: boolean;
  showTermsOfUse: boolean;
  /** The password that it signed in with. */
  oldPassword: string;
}

/** The sign-in form for one more account. */
@Component({
  selector: 'trelva-account-login-dialog',
  imports: [
    DialogTitleComponent,
    ErrorBannerComponent,
    FormSimpleInputComponent,
    MatButton,
    MatDialogModule,
    PasswordDisplayComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './account-login-dialog.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountLoginDialogComponent extends BaseDialog<void, AddedAccount> {
  /**
   * A selector: the first input of the dialog gets the focus.
   */
  static override readonly config: DialogConfig = { autoFocus: 'input' };

  readonly #authentication = inject(ngAuthenticationService);
  readonly #dialogs = inject(DialogService);
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly form = inject(FormBuilder).nonNullable.group({
    companyId: ['', Validators.required],
    username: ['', Validators.required],
    password: ['', Validators.required],
  });
  protected readonly isLoading = signal(false);
  protected readonly errorMessage = signal('');

  protected async onSubmit(): Promise<void> {
    // Both checks are needed. While a sign-in runs the form is disabled, and a disabled form
    // doesn't count as invalid, so only isLoading stops a second one.
    if (this.form.invalid || this.isLoading()) {
      return;
    }
    const { companyId, username, password } = this.form.getRawValue();
    this.#lock(true);
    this.errorMessage.set('');
    try {
      // Spaces around the company and user name are cut off. The password goes out exactly as
      // typed, because spaces may belong to it.
      const { initialPassword, showTermsOfUse } = await this.#authentication.addAccount({
        companyId: companyId.trim(),
        username: username.trim(),
        password,
      });
      this.close({ initialPassword, showTermsOfUse, oldPassword: password });
    } catch (failure) {
      // Has to come before focusNext, because a disabled field can't take the focus.
      this.#lock(false);
      // The group is non-nullable, so this sets '' and not null. The field is required, so the
      // form is invalid until a password is typed again.
      this.form.controls.password.reset();
      this.errorMessage.set((failure as LoginFailure).message);
      focusNext(this.#element.querySelector('form'));
    }
  }

  protected async forgetPassword(): Promise<void> {
    // Read before closing, so that the next dialog can start with what was typed here.
    const { companyId, username } = this.form.getRawValue();
    this.close();
    // Loaded only when somebody asks for it, as a part of its own.
    const { ForgotPasswordDialogComponent } =
      await import('@app/sign-in/forgot-password/forgot-password-dialog.component');
    void this.#dialogs.open(ForgotPasswordDialogComponent, { data: { companyId, username } });
  }

  /** A sign-in that runs can't be called back: the dialog waits for its end. */
  #lock(isLocked: boolean): void {
    this.isLoading.set(isLocked);
    this.setLocked(isLocked);
    if (isLocked) {
      this.form.disable();
    } else {
      this.form.enable();
    }
  }
}
