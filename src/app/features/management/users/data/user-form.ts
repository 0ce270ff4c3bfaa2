import { FormControl, FormGroup, Validators } from '@angular/forms';
import { DeliveryMethod } from '@app/api/model/password-delivery-channels-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { createLogoForm, toLogoValue } from '@app/shared/files/upload-logo/upload-logo.component';
import { fillUnchanged } from '@app/shared/forms/field/fill-unchanged';
import { formControl } from '@app/shared/forms/field/form-control';
import { requiredText } from '@app/shared/forms/required-text';
import {
  createPersonControls,
  toPersonDetails,
  toPersonValue,
} from '@app/shared/people/person-fields/person-controls';
import { createPasswordControl, deliveryMethodsOf } from './login-details';

export type UserForm = ReturnType<typeof createUserForm>;
type UserFormValue = ReturnType<UserForm['getRawValue']>;

export function createUserForm() {
  return new FormGroup({
    profile: new FormGroup({
      avatar: createLogoForm(),
      firstName: requiredText(),
      lastName: requiredText(),
      screenName: requiredText(),
      email: formControl('', Validators.email),
      username: requiredText(),
      plainPassword: createPasswordControl(),
      title: formControl(''),
      phoneNumber: formControl(''),
      ...createPersonControls(),
    }),
    preferredLanguage: formControl(''),
    /** Only for a new user. */
    settings: new FormGroup({
      isGuestUser: formControl(false),
      sendWelcomeMessage: formControl(true),
      deliveryMethod: new FormControl<DeliveryMethod | null>(null),
    }),
  });
}

/** All but what was changed here. The user name has a page of its own, because a new one goes with a new password. */
export function fillUserForm(form: UserForm, user: UserProfileDTO): void {
  const { firstName, lastName, screenName, email, username, title, phoneNumber } = user;
  fillUnchanged(form.controls.profile, {
    ...{ firstName, lastName, screenName, email, username, title, phoneNumber },
    ...toPersonValue(user),
    avatar: toLogoValue(user.avatar),
  });
  fillUnchanged(form, { preferredLanguage: user.properties?.preferredLanguage });
  form.controls.profile.controls.username.disable();
}

/** What is sent of an existing user, apart from the picture. */
export function toEditedUser({ profile, preferredLanguage }: UserFormValue): Partial<UserProfileDTO> {
  const { firstName, lastName, screenName, email, title, phoneNumber } = profile;
  return {
    ...{ firstName, lastName, screenName, email, title, phoneNumber },
    ...toPersonDetails(profile),
    properties: { preferredLanguage: preferredLanguage || undefined },
    role: null,
  };
}

export function toNewUser(value: UserFormValue): Partial<UserProfileDTO> {
  const { username, plainPassword } = value.profile;
  const role = value.settings.isGuestUser ? 'ROLE_GUEST_USER' : 'ROLE_USER';
  return { ...toEditedUser(value), username, plainPassword, role };
}

/** The way that was chosen while its address is still there, else the preferred one. */
export function chosenDelivery({ profile, settings }: UserFormValue): DeliveryMethod | undefined {
  const methods = deliveryMethodsOf(profile);
  return methods.find(method => method === settings.deliveryMethod) ?? methods[0];
}
