import { spreadsheetFormat } from '../../data/spreadsheet-format';
import { DeliveryMethod } from '@app/api/model/password-delivery-channels-dto';

export interface UserImportSettings {
  file: File;
  promptPasswordChanged: boolean;
  /** Absent when no login details are sent. */
  deliveryMethod?: DeliveryMethod;
  synchroniseMode: 'FULL' | 'ADD_ONLY';
}

/** What the preview and the import proper are both asked with. */
export function importParameters({ file, deliveryMethod, synchroniseMode }: UserImportSettings) {
  return {
    file,
    format: spreadsheetFormat(file),
    sendMail: !!deliveryMethod,
    welcomeNotificationMethod: deliveryMethod,
    ignoreMailSchedule: false,
    synchronizationMode: synchroniseMode,
  } as const;
}
