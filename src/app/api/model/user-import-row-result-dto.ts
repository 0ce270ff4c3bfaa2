import { EnumValue, enumOf } from './enum-of';

/** How one spreadsheet row fared in an import. */
export interface UserImportRowResultDTO {
  rowNumber?: number;
  columnName?: string;
  status: EnumValue<typeof UserImportRowResultDTO.StatusEnum>;
  details?: string;
}

export const UserImportRowResultDTO = {
  StatusEnum: enumOf(
    'SUCCESS',
    // Another import ran after the preview was made.
    'OPTIMISTIC_LOCKING',
    'MUST_HAVE_ONE_SHEET_EXACTLY',
    'MISSING_VALUE',
    'INVALID_VALUE',
    'UNSUPPORTED_UPDATE_COLUMN',
    'EXISTING_EMAIL',
    'DUPLICATE_USERNAME',
    'CAN_NOT_SEND_GENERATED_PASSWORD',
    'PASSWORD_WILL_BE_OVERWRITTEN',
    'PASSWORD_INSECURE',
    'EMPTY_SHEET',
    'UNKNOWN_HEADER',
    'INVALID_PERMISSION_FOR_GUEST_USER',
    'USER_DOES_NOT_EXISTS',
    'INSUFFICIENT_LICENSES',
    'INVALID_NUMBER_OF_COLUMNS',
  ),
};
