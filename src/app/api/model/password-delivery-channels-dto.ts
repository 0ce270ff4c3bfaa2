import { EnumValue, enumOf } from './enum-of';

/** How a new password can reach a user. */
export interface PasswordDeliveryChannelsDTO {
  deliveryMethods: DeliveryMethod[];
}

export type DeliveryMethod = EnumValue<typeof PasswordDeliveryChannelsDTO.DeliveryMethodsEnum>;

export const PasswordDeliveryChannelsDTO = {
  DeliveryMethodsEnum: enumOf('EMAIL', 'SMS'),
};
