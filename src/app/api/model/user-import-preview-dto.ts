/*
 * Sorts the rows of an import into planned inserts, planned updates, errors and warnings, all tied
 * to one import id.
 */
import { UserImportRowResultDTO } from './user-import-row-result-dto';

/** What an import would change; nothing is changed yet. */
export interface UserImportPreviewDTO {
  importId: number;
  inserts?: UserImportInsertRowDTO[];
  updates?: UserImportUpdateRowDTO[];
  errors?: UserImportRowResultDTO[];
  warnings?: UserImportRowResultDTO[];
}

export interface UserImportInsertRowDTO {
  rowNumber: number;
  values: { columnName: string; value: string }[];
}

export interface UserImportUpdateRowDTO {
  rowNumber: number;
  emailAddress?: string;
  title?: string;
  screenName?: string;
  firstName?: string;
  lastName?: string;
  /**
   * Both values are optional, so a reader has to cope with a change that lacks its old or its new
   * side.
   */
  updates: { columnName: string; oldValue?: string; newValue?: string }[];
}
