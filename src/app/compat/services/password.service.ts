/*
 * Works out by which ways a password can reach a user, and has the server judge a new password.
 * The verdict is turned into a status, which then serves as the key of the translated message.
 */
import { Injectable, inject } from '@angular/core';
import { DeliveryMethod } from '@app/api/model/password-delivery-channels-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { toPasswordStrengthStatus } from '@app/shared/forms/password/password-strength-status';
import { TranslateService } from '@ngx-translate/core';
import { AuthApiService } from '../api/auth-api.service';

export interface PasswordPolicy {
  /** The server's verdict in lower case. */
  status: string;
  isValid: boolean;
  message: string;
}

@Injectable({ providedIn: 'root' })
export class PasswordService {
  private readonly api = inject(AuthApiService);
  private readonly translate = inject(TranslateService);

  readonly deliveryMethods: DeliveryMethod[] = ['EMAIL', 'SMS'];
  readonly noDelivery = 'NONE';

  getDeliveryMethodsForUser(user: Pick<UserProfileDTO, 'email' | 'phoneNumber'>): DeliveryMethod[] {
    // Keeps the order of deliveryMethods and drops a method whose contact field is empty or
    // missing: a user with only a phone number gets ['SMS'], one with neither gets an empty list.
    return this.deliveryMethods.filter(method => (method === 'EMAIL' ? user.email : user.phoneNumber));
  }

  initPasswordPolicy(): PasswordPolicy {
    // The state before a first check counts as valid, so that an untouched form shows no
    // complaint.
    return { status: '', isValid: true, message: '' };
  }

  async checkPasswordPolicy(newPassword: string): Promise<PasswordPolicy> {
    const verdict = await this.api.calculateStrengthUsingPOST({ newPassword });
    const { message: status, isValid } = toPasswordStrengthStatus(verdict);
    return { status, isValid, message: this.translate.instant(status) };
  }
}
