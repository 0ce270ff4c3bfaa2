import { ChangeDetectionStrategy, Component, computed, effect, inject, linkedSignal } from '@angular/core';
import { UsersApiService } from '@app/api/users/users-api.service';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { idInAddress } from '@app/shared/layout/route-data';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { TranslatePipe } from '@ngx-translate/core';
import { createPasswordControl, deliveryMethodsOf, requirePassword } from '../data/login-details';
import { USERS_LIST } from '../data/user-route';
import { DeliveryChoiceComponent } from '../ui/delivery-choice.component';
import { EditedUserComponent } from '../ui/edited-user.component';
import { NewPasswordFieldComponent } from '../ui/new-password-field.component';

/** Gives a user a password that they have to change when they next sign in. */
@Component({
  selector: 'trelva-users-reset-password',
  imports: [
    DeliveryChoiceComponent,
    EditedUserComponent,
    FormPageComponent,
    NewPasswordFieldComponent,
    RecordStateComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-form-page
      titleText="set_password"
      submitText="set_password"
      discardText="cancel"
      [page]="page"
      [isLoading]="!user.value()"
    >
      <trelva-record-state pageState [record]="user" />
      @if (user.value(); as user) {
        <trelva-edited-user labelText="reset_password_for" [user]="user" />
        <p class="wide hint-box" aria-live="polite">{{ hints[method()] | translate }}</p>
        <trelva-new-password-field [control]="newPassword" />
        @if (methods().length > 1) {
          <div class="wide">
            <span class="field-label"
              >{{ 'send_message_with_login_details_by' | translate }}{{ ':' | translate }}</span
            >
            <trelva-delivery-choice [methods]="methods()" [value]="method()" (chosen)="method.set($event)" />
          </div>
        }
      }
    </trelva-form-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UsersResetPasswordComponent {
  private readonly usersApi = inject(UsersApiService);
  private readonly userId = idInAddress();

  protected readonly user = new LoadedRecord({
    query: this.userId,
    load: userId => this.usersApi.getUserPrivateProfileUsingGET(userId),
  });
  protected readonly methods = computed(() => [
    ...deliveryMethodsOf(this.user.value() ?? {}),
    'NONE' as const,
  ]);
  protected readonly method = linkedSignal(() => this.methods()[0] ?? 'NONE');
  protected readonly hints = {
    EMAIL: 'welcome_notification_method_email_message',
    SMS: 'welcome_notification_method_sms_message',
    NONE: 'welcome_notification_method_none_message',
  };

  protected readonly newPassword = createPasswordControl();
  protected readonly page = new FormPage({
    form: this.newPassword,
    save: () =>
      this.usersApi.setPasswordUsingPOST(
        this.userId(),
        { newPassword: this.newPassword.value },
        this.method(),
        true,
      ),
    success: 'user_password_reset_success',
    backTo: USERS_LIST,
  });

  constructor() {
    effect(() => requirePassword(this.newPassword, this.method() === 'NONE'));
  }
}
