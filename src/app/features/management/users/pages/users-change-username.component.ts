/*
 * Gives one user a new user name together with a password. The user comes from the route data, and
 * the first delivery method found for them decides which hint is shown, whether the password field
 * appears and whether a password is required. Submitting sends both form values and that method
 * under the user's id, with the users list as the page to go back to.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { requiredText } from '@app/shared/forms/required-text';
import { routeData } from '@app/shared/layout/route-data';
import { TranslatePipe } from '@ngx-translate/core';
import { createPasswordControl, deliveryMethodsOf, requirePassword } from '../data/login-details';
import { USERS_LIST } from '../data/user-route';
import { EditedUserComponent } from '../ui/edited-user.component';
import { NewPasswordFieldComponent } from '../ui/new-password-field.component';

/** A new user name goes with a new password, which is sent where it can be and typed where it can't. */
@Component({
  selector: 'trelva-users-change-username',
  imports: [
    EditedUserComponent,
    FormPageComponent,
    FormSimpleInputComponent,
    NewPasswordFieldComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-form-page titleText="change_username" submitText="change_username" isAlwaysEnabled [page]="page">
      <trelva-edited-user labelText="change_username_for" [user]="user()" />
      <p class="wide hint-box">{{ hints[deliveryMethod() ?? 'NONE'] | translate }}</p>
      <trelva-form-simple-input
        labelText="new_username"
        showAsterisk
        [inputField]="form.controls.username"
        [errorTexts]="{ required: 'field_required' }"
      />
      @if (!deliveryMethod()) {
        <trelva-new-password-field [control]="form.controls.password" />
      }
    </trelva-form-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UsersChangeUsernameComponent {
  private readonly usersApi = inject(UsersApiService);

  protected readonly user = routeData<UserProfileDTO>('user');
  /**
   * For an empty list at(0) is undefined, which the template turns into the NONE hint and a
   * visible password field. A list of EMAIL and SMS gives EMAIL.
   */
  protected readonly deliveryMethod = computed(() => deliveryMethodsOf(this.user()).at(0));
  protected readonly hints = {
    EMAIL: 'change_username_message',
    SMS: 'change_username_message_sms',
    NONE: 'change_username_message_no_email',
  };

  protected readonly form = new FormGroup({
    username: requiredText(),
    password: createPasswordControl(),
  });
  protected readonly page = new FormPage({
    form: this.form,
    // getRawValue takes in disabled controls as well, so the password's value goes along even
    // while its field is not on the page.
    save: () =>
      this.usersApi.changeUsernameUsingPOST(this.user().userId, {
        ...this.form.getRawValue(),
        deliveryMethod: this.deliveryMethod(),
      }),
    backTo: USERS_LIST,
  });

  constructor() {
    effect(() => requirePassword(this.form.controls.password, !this.deliveryMethod()));
  }
}
