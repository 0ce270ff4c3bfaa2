import { FormControl, Validators } from '@angular/forms';
import { DeliveryMethod } from '@app/api/model/password-delivery-channels-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { formControl } from '@app/shared/forms/field/form-control';

/** The ways in which a password can reach somebody, the preferred one first. */
export function deliveryMethodsOf({
  email,
  phoneNumber,
}: Pick<UserProfileDTO, 'email' | 'phoneNumber'>): DeliveryMethod[] {
  return [...(email?.trim() ? (['EMAIL'] as const) : []), ...(phoneNumber?.trim() ? (['SMS'] as const) : [])];
}

/** Left empty, the server makes a password up. */
export const createPasswordControl = () => formControl('', Validators.minLength(8));

/** A password that isn't sent has to be typed: nobody would learn the one that the server makes up. */
export function requirePassword(control: FormControl<string>, isRequired: boolean): void {
  if (isRequired) {
    control.addValidators(Validators.required);
  } else {
    control.removeValidators(Validators.required);
  }
  control.updateValueAndValidity();
}
