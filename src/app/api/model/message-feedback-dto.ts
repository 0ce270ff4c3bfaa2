/*
 * Pairs a written message with its attached media and the diagnostic information of a device.
 */
import { DeviceInfo } from './device-info';
import { MediaDTO } from './media-dto';

export interface MessageFeedbackDTO {
  message: string;
  attachedMedia: MediaDTO[];
  diagnosticInformation: DeviceInfo;
}
