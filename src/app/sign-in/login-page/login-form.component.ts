import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { settings } from '@app/core/start/settings';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { TranslatePipe } from '@ngx-translate/core';
import { PasswordBoxComponent } from '@app/shared/forms/password/password-box.component';
import { LoginFieldName, LoginFields } from './login-fields';

/** The fields of the sign-in form. */
@Component({
  selector: 'trelva-login-form',
  imports: [FormControlErrorComponent, PasswordBoxComponent, TranslatePipe],
  templateUrl: './login-form.component.html',
  styleUrl: './login-form.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginFormComponent {
  readonly parentForm = input.required<LoginFields>();
  /** Only a form that was submitted shows what is missing in it. */
  readonly submitted = input(false);
  /** Whether the company signs in at a host of its own. */
  readonly redirectToBeta = input(false);

  protected readonly fields = [
    {
      name: 'companyId',
      label: 'company_id',
      required: 'company_id_required',
      autocomplete: 'organization',
    },
    {
      name: 'username',
      label: 'username_or_email',
      required: 'username_required',
      autocomplete: 'username',
    },
  ] as const;
  protected readonly betaAddress = `https://${settings.betaHost}`;

  protected isMissing(name: LoginFieldName): boolean {
    return this.submitted() && this.parentForm().isMissing(name);
  }
}
