/*
 * Builds the form for a user and translates between its value and the record of the server. A
 * record becomes a form value through `toUserFormValue`; on the way back a new user gets a
 * complete profile and a way to be told, while `toEditedUser` clears the fields that aren't
 * changed here.
 */
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { DeliveryMethod } from '@app/api/model/password-delivery-channels-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { createLogoForm, toLogoValue } from '@app/shared/files/upload-logo/upload-logo.component';
import { MediaReference } from '@app/shared/files/upload-media-if-needed';
import { formControl } from '@app/shared/forms/field/form-control';
import { requiredText } from '@app/shared/forms/required-text';
import {
  createPersonControls,
  toPersonDetails,
  toPersonValue,
} from '@app/shared/people/person-fields/person-controls';
import { createPasswordControl, deliveryMethodsOf } from './login-details';

/**
 * Derived from the form, so a new control shows up here by itself. The raw value also includes
 * disabled controls.
 */
type UserFormValue = ReturnType<ReturnType<typeof createUserForm>['getRawValue']>;

export function createUserForm() {
  return new FormGroup({
    avatar: createLogoForm(),
    firstName: requiredText(),
    lastName: requiredText(),
    screenName: requiredText(),
    email: formControl('', Validators.email),
    username: requiredText(),
    title: formControl(''),
    phoneNumber: formControl(''),
    ...createPersonControls(),
    preferredLanguage: formControl(''),
    isGuestUser: formControl(false),
    /** How a new user gets to sign in, which no record tells afterwards. */
    login: new FormGroup({
      plainPassword: createPasswordControl(),
      sendWelcomeMessage: formControl(true),
      deliveryMethod: new FormControl<DeliveryMethod | null>(null),
    }),
  });
}

/**
 * The record comes first, so that the fields which the form keeps in another shape replace its
 * own. The role, for instance, is reduced to whether the user is a guest.
 */
export const toUserFormValue = (user: UserProfileDTO): Partial<UserFormValue> => ({
  ...user,
  ...toPersonValue(user),
  avatar: toLogoValue(user.avatar),
  preferredLanguage: user.properties?.preferredLanguage,
  isGuestUser: user.role === 'ROLE_GUEST_USER',
});

/** A new user, and how they are told. */
export function toNewUser(value: UserFormValue, avatar: MediaReference | undefined) {
  // The picture is left out, because the form holds it in its own shape and the record needs the
  // reference passed in beside it.
  const { firstName, lastName, screenName, email, username, title, phoneNumber, login } = value;
  const userProfileDTO: Partial<UserProfileDTO> = {
    ...{ firstName, lastName, screenName, email, username, title, phoneNumber, avatar },
    ...toPersonDetails(value),
    properties: { preferredLanguage: value.preferredLanguage || undefined },
    role: value.isGuestUser ? 'ROLE_GUEST_USER' : 'ROLE_USER',
    plainPassword: login.plainPassword,
  };
  // The method is NONE in two cases: no message is wanted, or there is neither an email address
  // nor a phone number to send it to.
  return {
    userProfileDTO,
    welcomeNotificationMethod: (login.sendWelcomeMessage && chosenDelivery(value)) || ('NONE' as const),
  };
}

/** An existing user gets a role, a user name and a password elsewhere. */
export const toEditedUser = (user: Partial<UserProfileDTO>): Partial<UserProfileDTO> => ({
  ...user,
  role: null,
  username: undefined,
  plainPassword: undefined,
});

/** The way that was chosen while its address is still there, else the preferred one. */
export function chosenDelivery(value: UserFormValue): DeliveryMethod | undefined {
  // Worked out from the fields as they are now. If SMS was chosen and the phone number is then
  // cleared, only EMAIL is left, so the search finds nothing and EMAIL is taken. Without either
  // address the result is undefined.
  const methods = deliveryMethodsOf(value);
  return methods.find(method => method === value.login.deliveryMethod) ?? methods[0];
}
