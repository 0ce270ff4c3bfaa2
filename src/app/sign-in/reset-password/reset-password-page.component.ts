/*
 * Takes company, token and username from the query of a reset link and sends them with a new
 * password. While the user types, the password's strength is checked; submit goes ahead only if
 * both the field and that check agree, and success leads to the sign-in page. Before either
 * request its path is tied to the link's company through Endpoint. The language can be switched
 * here for the length of the visit, and the one found on arrival is put back at the end.
 */
import { HttpErrorResponse } from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  afterNextRender,
  inject,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormsModule, Validators } from '@angular/forms';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { authOperations } from '@app/api/auth/auth.operations';
import { UsersApiService } from '@app/api/users/users-api.service';
import { usersOperations } from '@app/api/users/users.operations';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { LanguageService } from '@app/core/language/language.service';
import { getSupportedLanguages, matchSupportedLanguage } from '@app/core/language/languages';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { AuthPageComponent } from '../auth-page/auth-page.component';
import { LanguageDropdownComponent } from '../language-dropdown/language-dropdown.component';
import { livePasswordStatus } from '@app/shared/forms/password/live-password-status';
import { PasswordDisplayComponent } from '@app/shared/forms/password/password-display.component';
import { PasswordPolicyComponent } from '@app/shared/forms/password/password-policy.component';
import { PasswordStrengthService } from '@app/shared/forms/password/password-strength.service';
import { showStartLoader } from '@app/core/session/start-loader';

/** Sets a new password for the user whom a reset link names. */
@Component({
  selector: 'trelva-reset-password-page',
  imports: [
    AuthPageComponent,
    FormControlErrorComponent,
    FormsModule,
    LanguageDropdownComponent,
    PasswordDisplayComponent,
    PasswordPolicyComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './reset-password-page.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResetPasswordPageComponent {
  private readonly router = inject(Router);
  private readonly endpoint = inject(Endpoint);
  private readonly usersApi = inject(UsersApiService);
  private readonly strength = inject(PasswordStrengthService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(SnackBarNotificationService);
  /**
   * Read once, at creation. The fields below are built from this and from languageAtEntry, so both
   * have to stay above them.
   */
  private readonly query = inject(ActivatedRoute).snapshot.queryParamMap;
  /**
   * Empty when no language has been set yet, which is the case where the constructor looks for a
   * match of its own.
   */
  private readonly languageAtEntry = inject(TranslateService).getCurrentLang();

  /**
   * A parameter that the link lacks becomes an empty text, so a broken link still opens the page.
   */
  protected readonly link = {
    companyId: this.query.get('companyId') ?? '',
    token: this.query.get('token') ?? '',
    username: this.query.get('username') ?? '',
  };
  protected readonly languages = getSupportedLanguages();
  protected readonly preferredLanguage = signal<string>(
    this.languageAtEntry || APP_CONSTANTS.defaultLanguage,
  );
  protected readonly newPassword = new FormControl('', {
    nonNullable: true,
    validators: Validators.required,
  });
  /**
   * Counts as valid until the first check has answered. An empty field is still refused meanwhile,
   * because the control itself is required.
   */
  protected readonly passwordStatus = toSignal(
    livePasswordStatus(this.newPassword, password => {
      // Has to precede the call that it directs, so it is repeated with each check.
      this.endpoint.addOverride(authOperations.calculateStrengthUsingPOST.path, this.link.companyId);
      return this.strength.calculateStrength(password);
    }),
    { initialValue: { message: '', isValid: true } },
  );
  protected readonly isLoading = signal(false);
  private readonly submitted = signal(false);

  constructor() {
    // A language already in use is kept; only a visit that starts on this page gets a matched one.
    const language = this.languageAtEntry ? undefined : matchSupportedLanguage();
    if (language) {
      this.updateLanguage(language.code);
    }
    // Whoever is signed in here gets their own language back.
    inject(DestroyRef).onDestroy(
      () => this.languageAtEntry && this.languageService.changeLanguage(this.languageAtEntry),
    );
    // Waits for the first render, so that the loader gives way to a finished page and not to an
    // empty one.
    afterNextRender(() => showStartLoader(false));
  }

  protected isEdited(): boolean {
    // A submit counts as an edit, so a field that was never touched is treated like a changed one
    // after it.
    return this.newPassword.dirty || this.submitted();
  }

  protected isAcceptable(): boolean {
    // The control knows only whether something was typed; whether it is strong enough comes from
    // the status.
    return this.newPassword.valid && this.passwordStatus().isValid;
  }

  /**
   * Keeps the dropdown's value and the language of the app in step; changing one alone would let
   * them drift apart.
   */
  protected updateLanguage(code: string): void {
    this.preferredLanguage.set(code);
    this.languageService.changeLanguage(code);
  }

  protected async submit(): Promise<void> {
    // Set before the check, so that a refused attempt counts as submitted too.
    this.submitted.set(true);
    // The loading flag also stops a second submit while the first request is under way.
    if (!this.isAcceptable() || this.isLoading()) {
      return;
    }
    // The company serves only to direct the request; the body carries token, username and the new
    // password.
    const { companyId, ...user } = this.link;
    this.isLoading.set(true);
    this.endpoint.addOverride(usersOperations.passwordResetUsingPOST.path, companyId);
    try {
      await firstValueFrom(
        this.usersApi.passwordResetUsingPOST({ ...user, newPassword: this.newPassword.value }),
      );
    } catch (error) {
      // Status 400 is told as an invalid token. Anything else, such as a 500 or no answer at all,
      // is told as a server error.
      const isRefused = error instanceof HttpErrorResponse && error.status === 400;
      this.notices.failure(error, isRefused ? 'reset_password_err_invalid_tkn' : 'server_error');
      // The finally block still runs and unlocks the form for another try, while the navigation
      // below is skipped.
      return;
    } finally {
      this.isLoading.set(false);
    }
    // The address with the token leaves the browser's history.
    await this.router.navigate(['/login'], { queryParams: { passwordReset: true }, replaceUrl: true });
  }
}
