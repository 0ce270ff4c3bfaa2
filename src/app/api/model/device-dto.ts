import { EnumValue, enumOf } from './enum-of';

/** A device that receives push messages. */
export interface DeviceDTO {
  token: string;
  deviceType: EnumValue<typeof DeviceDTO.DeviceTypeEnum>;
}

export const DeviceDTO = {
  DeviceTypeEnum: enumOf('IOS_FCM', 'ANDROID', 'WEB', 'CAPACITOR'),
};
