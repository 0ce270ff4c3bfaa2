/** Where a piece of feedback was written. */
export interface DeviceInfo {
  appVersion: string;
  language: string;
  platform: string;
  url: string;
}
