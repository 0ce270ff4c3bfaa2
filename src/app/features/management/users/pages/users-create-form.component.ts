/*
 * Creates a user or edits an existing one with the same form; a user in the route data means
 * editing. On saving, the form's values pass through record, which uploads the picture if needed,
 * builds the request body and has one call for updating and one for creating. page drives the
 * submit, ties known error codes to their controls and passes an edited profile to the store when
 * it belongs to the current user.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatSelectModule } from '@angular/material/select';
import { MediaApiService } from '@app/api/media/media-api.service';
import { EnterprisePublicProfileDTO } from '@app/api/model/enterprise-public-profile-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { getSupportedLanguages } from '@app/core/language/languages';
import { CurrentUserActions, selectCurrentUserId, selectIsGuestUserEnabled } from '@app/core/store';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { UploadLogoComponent } from '@app/shared/files/upload-logo/upload-logo.component';
import { uploadMediaIfNeeded } from '@app/shared/files/upload-media-if-needed';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { fields } from '@app/shared/forms/record/merge';
import { RecordForm } from '@app/shared/forms/record/record-form';
import { routeData } from '@app/shared/layout/route-data';
import { MERGED_PERSON_FIELDS } from '@app/shared/people/person-fields/person-controls';
import { PersonFieldsComponent } from '@app/shared/people/person-fields/person-fields.component';
import { livePasswordStatus } from '@app/shared/forms/password/live-password-status';
import { PasswordPolicyComponent } from '@app/shared/forms/password/password-policy.component';
import { PasswordStrengthService } from '@app/shared/forms/password/password-strength.service';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { deliveryMethodsOf } from '../data/login-details';
import { chosenDelivery, createUserForm, toEditedUser, toNewUser, toUserFormValue } from '../data/user-form';
import { USERS_LIST } from '../data/user-route';
import { DeliveryChoiceComponent } from '../ui/delivery-choice.component';
import { NewPasswordFieldComponent } from '../ui/new-password-field.component';
import { WelcomeMessageHintComponent } from '../ui/welcome-message-hint.component';

/**
 * The field initialisers build on one another from top to bottom: settings needs controls,
 * passwordStatus needs settings, and page needs userForm. A field moved above what it reads would
 * find it undefined.
 */
@Component({
  selector: 'trelva-users-create-form',
  imports: [
    DeliveryChoiceComponent,
    FormPageComponent,
    FormSimpleInputComponent,
    MatCheckbox,
    MatSelectModule,
    NewPasswordFieldComponent,
    PasswordPolicyComponent,
    PersonFieldsComponent,
    ReactiveFormsModule,
    TranslatePipe,
    UploadLogoComponent,
    WelcomeMessageHintComponent,
  ],
  templateUrl: './users-create-form.component.html',
  styles: '.under-box { padding-inline-start: 33px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UsersCreateFormComponent implements PageWithForm {
  private readonly usersApi = inject(UsersApiService);
  private readonly upload = uploadMediaIfNeeded(inject(MediaApiService));
  private readonly strength = inject(PasswordStrengthService);
  private readonly store = inject(Store);

  private readonly user = routeData<UserProfileDTO | undefined>('user');
  /** Only for a new user. */
  protected readonly enterprise = routeData<EnterprisePublicProfileDTO | undefined>('enterprise');
  protected readonly isEditing = computed(() => !!this.user());
  protected readonly isGuestUserEnabled = this.store.selectSignal(selectIsGuestUserEnabled);
  private readonly currentUserId = this.store.selectSignal(selectCurrentUserId);
  protected readonly languages = getSupportedLanguages();

  protected readonly userForm = createUserForm();
  private readonly controls = this.userForm.controls;
  protected readonly settings = this.controls.login.controls;
  /**
   * Gathers the login choices from the form. getRawValue is used so that disabled controls count
   * too, and hasPassword tells whether something was typed without carrying the password itself.
   */
  protected readonly login = controlSignal(
    () => this.userForm,
    form => ({
      methods: deliveryMethodsOf(form.getRawValue()),
      method: chosenDelivery(form.getRawValue()),
      isSent: this.settings.sendWelcomeMessage.value,
      hasPassword: !!this.settings.plainPassword.value,
    }),
  );
  /**
   * Undefined until livePasswordStatus first emits, as toSignal is given no initial value.
   */
  protected readonly passwordStatus = toSignal(
    livePasswordStatus(this.settings.plainPassword, password => this.strength.calculateStrength(password)),
  );

  private readonly record = new RecordForm({
    form: this.userForm,
    record: this.user,
    // Without a user the spread adds nothing and login alone is left. login is copied from the
    // form itself, so a stored profile never brings login settings of its own.
    toValue: user => ({ ...(user && toUserFormValue(user)), login: this.controls.login.getRawValue() }),
    merge: fields(MERGED_PERSON_FIELDS),
    unkept: ['login'],
    // The upload comes first because the body needs the avatar it yields. The same body serves
    // both cases: create adds a flag to it, while update takes out userProfileDTO and reshapes it
    // with toEditedUser.
    toBody: value =>
      this.upload(value.avatar.mediaUUID, value.avatar.imageFile).pipe(
        map(avatar => toNewUser(value, avatar)),
      ),
    read: ({ userId }) => this.usersApi.getUserPrivateProfileUsingGET(userId),
    update: ({ userId }, { userProfileDTO }) =>
      this.usersApi.editUserPrivateProfileUsingPOST(userId, toEditedUser(userProfileDTO)),
    // promptPasswordChange stands after the spread and so wins over a value in user.
    create: user =>
      this.usersApi.named.createUserPrivateProfileUsingPOST({ ...user, promptPasswordChange: true }),
    find: ({ userProfileDTO: { username } }) =>
      this.usersApi.named.getListUsersSearchSimpleUsingGET({ filter: username, managed: true }),
  });
  protected readonly page = new FormPage({
    form: this.userForm,
    save: () => this.record.save(),
    success: () => (this.isEditing() ? 'save_successfully' : undefined),
    saved: userProfile => {
      // People may edit their own profile here. The store holds the current user separately, and
      // without this dispatch its copy would keep the old details.
      if (this.isEditing() && userProfile?.userId === this.currentUserId()) {
        this.store.dispatch(CurrentUserActions.updateUserProfileDetails({ userProfile }));
      }
    },
    fieldErrors: {
      USERNAME_ALREADY_EXISTS: [this.controls.username, 'duplicate'],
      INVALID_USERNAME: [this.controls.username, 'invalid'],
      EMAIL_ALREADY_EXISTS: [this.controls.email, 'duplicate'],
    },
    backTo: USERS_LIST,
  });

  constructor() {
    // Read once, while the component is built, so the route data must hold the user by then. The
    // disabled control drops out of form.value but not out of getRawValue().
    if (this.isEditing()) {
      this.controls.username.disable();
    }
  }

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  /** A screen name that is stored, or was typed, is somebody's choice and stays. */
  protected proposeScreenName(): void {
    const { firstName, lastName, screenName } = this.controls;
    if (!this.isEditing() && screenName.pristine) {
      // setValue leaves the control pristine, so later calls keep following the names until
      // somebody types in the field. ' Ann ' with an empty last name gives 'Ann ' and then 'Ann';
      // two empty names give an empty text.
      screenName.setValue(`${firstName.value.trim()} ${lastName.value.trim()}`.trim());
    }
  }
}
