import { DeliveryMethod } from './password-delivery-channels-dto';

export interface ChangeUsernameDTO {
  username: string;
  password: string;
  /** How the password reaches the user. */
  deliveryMethod?: DeliveryMethod;
}
