/*
 * Asks for a forgotten password; unlike in ChangeUsernameDTO, the delivery method is required.
 */
import { DeliveryMethod } from './password-delivery-channels-dto';

export interface ForgotPasswordDTO {
  username: string;
  deliveryMethod: DeliveryMethod;
}
