import { DeviceInfo } from '@app/api/model/device-info';
import { Version } from '@app/core/start/version.service';
import { getPlatform } from '@app/core/mobile/platform';

/** Tells whoever reads a piece of feedback which build wrote it, and where. */
export function buildDeviceInfo({ webVersion, shellAppInfo }: Version): DeviceInfo {
  const app = shellAppInfo.version ? ` App Version: ${shellAppInfo.version}(${shellAppInfo.build})` : '';
  return {
    appVersion: `${navigator.userAgent} Build Version: ${webVersion}${app}`,
    language: navigator.language,
    platform: getPlatform(),
    url: location.href,
  };
}
