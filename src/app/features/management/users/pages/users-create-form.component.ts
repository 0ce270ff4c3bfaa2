import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatSelectModule } from '@angular/material/select';
import { ActivatedRoute } from '@angular/router';
import { MediaApiService } from '@app/api/media/media-api.service';
import { EnterprisePublicProfileDTO } from '@app/api/model/enterprise-public-profile-dto';
import { MediaDTO } from '@app/api/model/media-dto';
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
import { PersonFieldsComponent } from '@app/shared/people/person-fields/person-fields.component';
import { livePasswordStatus } from '@app/shared/forms/password/live-password-status';
import { PasswordPolicyComponent } from '@app/shared/forms/password/password-policy.component';
import { PasswordStrengthService } from '@app/shared/forms/password/password-strength.service';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, of, switchMap, tap } from 'rxjs';
import { deliveryMethodsOf } from '../data/login-details';
import { chosenDelivery, createUserForm, fillUserForm, toEditedUser, toNewUser } from '../data/user-form';
import { USERS_LIST } from '../data/user-route';
import { DeliveryChoiceComponent } from '../ui/delivery-choice.component';
import { NewPasswordFieldComponent } from '../ui/new-password-field.component';
import { WelcomeMessageHintComponent } from '../ui/welcome-message-hint.component';

/** A user to edit, or for a new one the company. */
interface Resolved {
  user?: UserProfileDTO;
  enterprise?: EnterprisePublicProfileDTO;
}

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
  private readonly routeData: Observable<Resolved> = inject(ActivatedRoute).data;

  protected readonly resolved = toSignal(this.routeData, { requireSync: true });
  protected readonly isEditing = computed(() => !!this.resolved().user);
  protected readonly isGuestUserEnabled = this.store.selectSignal(selectIsGuestUserEnabled);
  private readonly currentUserId = this.store.selectSignal(selectCurrentUserId);
  protected readonly languages = getSupportedLanguages();

  protected readonly userForm = createUserForm();
  protected readonly profile = this.userForm.controls.profile.controls;
  protected readonly settings = this.userForm.controls.settings.controls;
  protected readonly login = controlSignal(
    () => this.userForm,
    form => ({
      methods: deliveryMethodsOf(form.getRawValue().profile),
      method: chosenDelivery(form.getRawValue()),
      isSent: this.settings.sendWelcomeMessage.value,
      hasPassword: !!this.profile.plainPassword.value,
    }),
  );
  protected readonly passwordStatus = toSignal(
    livePasswordStatus(this.profile.plainPassword, password => this.strength.calculateStrength(password)),
  );

  protected readonly page = new FormPage({
    form: this.userForm,
    save: () =>
      this.catchUp().pipe(
        switchMap(() =>
          this.upload(this.profile.avatar.value.mediaUUID, this.profile.avatar.value.imageFile),
        ),
        switchMap(avatar => this.send(avatar as MediaDTO | undefined)),
      ),
    success: () => (this.isEditing() ? 'save_successfully' : undefined),
    saved: userProfile => {
      if (this.isEditing() && userProfile?.userId === this.currentUserId()) {
        this.store.dispatch(CurrentUserActions.updateUserProfileDetails({ userProfile }));
      }
    },
    fieldErrors: {
      USERNAME_ALREADY_EXISTS: [this.profile.username, 'duplicate'],
      INVALID_USERNAME: [this.profile.username, 'invalid'],
      EMAIL_ALREADY_EXISTS: [this.profile.email, 'duplicate'],
    },
    backTo: USERS_LIST,
  });

  constructor() {
    this.routeData
      .pipe(takeUntilDestroyed())
      .subscribe(({ user }) => user && fillUserForm(this.userForm, user));
  }

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  /** A screen name that is stored, or was typed, is somebody's choice and stays. */
  protected proposeScreenName(): void {
    const { firstName, lastName, screenName } = this.profile;
    if (!this.isEditing() && screenName.pristine) {
      screenName.setValue(`${firstName.value.trim()} ${lastName.value.trim()}`.trim());
    }
  }

  /** The whole form is sent, and the user or a colleague may have changed the rest meanwhile. */
  private catchUp(): Observable<unknown> {
    const { user } = this.resolved();
    return user
      ? this.usersApi
          .getUserPrivateProfileUsingGET(user.userId)
          .pipe(tap(stored => fillUserForm(this.userForm, stored)))
      : of(undefined);
  }

  private send(avatar: MediaDTO | undefined): Observable<UserProfileDTO> {
    const { user } = this.resolved();
    const value = this.userForm.getRawValue();
    return user
      ? this.usersApi.editUserPrivateProfileUsingPOST(user.userId, { ...toEditedUser(value), avatar })
      : this.usersApi.named.createUserPrivateProfileUsingPOST({
          userProfileDTO: { ...toNewUser(value), avatar },
          welcomeNotificationMethod: (value.settings.sendWelcomeMessage && chosenDelivery(value)) || 'NONE',
          promptPasswordChange: true,
        });
  }
}
