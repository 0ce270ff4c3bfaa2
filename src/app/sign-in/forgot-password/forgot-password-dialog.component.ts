/*
 * Runs a password reset in two steps within one form. `onSubmit` is the single way in: it calls
 * `requestCode` in step 1 and `setPassword` in step 2, and turns what either throws into
 * `errorMessage`. `requestCode` has to succeed first, because it finds the company's server and
 * points both API clients at it. `goBack` returns to step 1 and drops the code and password typed
 * so far.
 */
import { HttpClient, HttpErrorResponse, HttpHeaders } from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButtonModule } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { MatRadioModule } from '@angular/material/radio';
import { AuthApiService } from '@app/api/auth/auth-api.service';
import { ErrorResponseDTO } from '@app/api/model/error-response-dto';
import { DeliveryMethod } from '@app/api/model/password-delivery-channels-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { firstValueFrom, map } from 'rxjs';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { ErrorBannerComponent } from '../error-banner/error-banner.component';
import { focusNext } from '../focus-next';
import { livePasswordStatus } from '@app/shared/forms/password/live-password-status';
import { PasswordDisplayComponent } from '@app/shared/forms/password/password-display.component';
import { PasswordPolicyComponent } from '@app/shared/forms/password/password-policy.component';
import { toPasswordStrengthStatus } from '@app/shared/forms/password/password-strength-status';

/** As typed in the form that opens the dialog. */
export interface ForgotPasswordData {
  companyId: string;
  username: string;
}

/**
 * Builds a required text control. A disabled one is left out of the form's validity, so a step is
 * not held up by empty fields that belong to the other.
 */
const text = (value = '', disabled = false) =>
  new FormControl({ value, disabled }, { nonNullable: true, validators: Validators.required });

/**
 * Sends a verification code to a user who cannot sign in, and takes it back with a new password. It
 * talks to the server of the typed company, whoever is signed in.
 */
@Component({
  selector: 'trelva-forgot-password-dialog',
  imports: [
    DialogTitleComponent,
    ErrorBannerComponent,
    FormSimpleInputComponent,
    MatButtonModule,
    MatDialogModule,
    MatRadioModule,
    PasswordDisplayComponent,
    PasswordPolicyComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './forgot-password-dialog.component.html',
  styleUrl: './forgot-password-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ForgotPasswordDialogComponent extends BaseDialog<ForgotPasswordData> {
  private readonly http = inject(HttpClient);
  private readonly endpoint = inject(Endpoint);
  private readonly translate = inject(TranslateService);
  /**
   * `goTo` runs outside an injection context, where `afterNextRender` needs an injector handed to
   * it.
   */
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /**
   * The code and the password start out disabled and are opened by `requestCode`, so that step 1
   * can be valid without them.
   */
  protected readonly form = new FormGroup({
    companyId: text(this.data.companyId),
    username: text(this.data.username),
    deliveryChannel: new FormControl<DeliveryMethod>('EMAIL', { nonNullable: true }),
    verificationCode: text('', true),
    password: text('', true),
  });
  protected readonly step = signal<1 | 2>(1);
  protected readonly isLoading = signal(false);
  protected readonly errorMessage = signal('');
  /**
   * The arrow function looks up `authApi` only when it is called. That matters, since the field is
   * initialised further down.
   */
  protected readonly passwordStatus = toSignal(
    livePasswordStatus(this.form.controls.password, newPassword =>
      this.authApi.calculateStrengthUsingPOST({ newPassword }).pipe(map(toPasswordStrengthStatus)),
    ),
    { initialValue: { message: '', isValid: false } },
  );

  // Clients of this dialog alone: they talk to the typed company, and no account's token goes with them.
  private readonly usersApi = new UsersApiService(this.http, '');
  private readonly authApi = new AuthApiService(this.http, '');

  constructor() {
    super();
    const noToken = new HttpHeaders({ Authorization: '' });
    this.usersApi.defaultHeaders = noToken;
    this.authApi.defaultHeaders = noToken;
  }

  /**
   * Both steps share the loading flag and the error text. The old error goes before the new
   * attempt, and the flag is cleared whether the attempt succeeds or throws.
   */
  protected async onSubmit(): Promise<void> {
    this.isLoading.set(true);
    this.errorMessage.set('');
    try {
      await (this.step() === 1 ? this.requestCode() : this.setPassword());
    } catch (error) {
      // Only a failed HTTP call can carry the server's own text, and its body may be null.
      // Anything else, such as an error thrown while the endpoint is resolved, gets the general
      // message.
      const body = error instanceof HttpErrorResponse ? (error.error as ErrorResponseDTO | null) : null;
      this.errorMessage.set(body?.errorMessage || this.translate.instant('server_error'));
    } finally {
      this.isLoading.set(false);
    }
  }

  protected goBack(): void {
    this.goTo(1);
    this.errorMessage.set('');
    for (const control of [this.form.controls.verificationCode, this.form.controls.password]) {
      // The controls are non-nullable, so a reset brings back the empty text they began with, not
      // null. Disabling them again keeps their required validators from blocking step 1.
      control.reset();
      control.disable();
    }
  }

  private async requestCode(): Promise<void> {
    // The raw value also holds disabled controls. `form.value` would lack the company and the
    // username once they have been locked below.
    const { companyId, username, deliveryChannel } = this.form.getRawValue();
    const server = await this.endpoint.resolveEndpoint(companyId, false, true);
    // Both clients need the address: one sends the reset calls, the other rates the new password
    // while it is typed.
    this.usersApi.configuration.basePath = server;
    this.authApi.configuration.basePath = server;
    // Waits for the answer: if the request fails, nothing below runs, and the dialog stays in step
    // 1 with its fields as they were.
    await firstValueFrom(
      this.usersApi.passwordResetRequestUsingPOST({ username, deliveryMethod: deliveryChannel }),
    );
    // A code sent by SMS is typed in here, so its field and the new password open up. Company and
    // username are locked, so that the code goes back for the same user it was requested for.
    if (deliveryChannel === 'SMS') {
      this.form.controls.companyId.disable();
      this.form.controls.username.disable();
      this.form.controls.verificationCode.enable();
      this.form.controls.password.enable();
    }
    this.goTo(2);
  }

  /** The button that was pressed is gone with its step. */
  private goTo(step: 1 | 2): void {
    this.step.set(step);
    // The fields of the new step exist only after rendering, so the search for the next empty one
    // has to wait until then.
    afterNextRender(() => focusNext(this.element.querySelector('form')), { injector: this.injector });
  }

  private async setPassword(): Promise<void> {
    // The username is disabled by now and is found only in the raw value.
    const { username, verificationCode, password } = this.form.getRawValue();
    await firstValueFrom(
      this.usersApi.passwordResetUsingPOST({ username, token: verificationCode, newPassword: password }),
    );
    // Reached only when the server took the new password; a failure goes to `onSubmit`, and the
    // dialog stays open for another try.
    this.close();
  }
}
