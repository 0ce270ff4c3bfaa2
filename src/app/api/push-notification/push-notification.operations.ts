/*
 * Subscribes or unsubscribes a device for push notifications; both calls send the same `deviceDTO`
 * body.
 */
import { POST } from '../core/operation';
import { DeviceDTO } from '../model/device-dto';

const device = (deviceDTO: DeviceDTO) => ({ body: { deviceDTO } });

export const pushNotificationOperations = {
  subscribeUsingPOST: POST()('/rest/notification/subscribe', device),
  unsubscribeUsingPOST: POST()('/rest/notification/unsubscribe', device),
};
