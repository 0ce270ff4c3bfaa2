/*
 * Describes the requests around user accounts: profiles, passwords, roles, searches, import and
 * export. The small functions at the top each turn a few arguments into one piece of a request,
 * such as its path values, query or body, and the table below combines them with a path. Because
 * several operations share these pieces, a changed argument list affects each operation that names
 * the function.
 */
import { GET, GET_FILE, PATCH, POST, paging } from '../core/operation';
import { ChangePasswordDTO } from '../model/change-password-dto';
import { ChangeRoleDTO } from '../model/change-role-dto';
import { ChangeUsernameDTO } from '../model/change-username-dto';
import { ForgotPasswordDTO } from '../model/forgot-password-dto';
import { DeliveryMethod, PasswordDeliveryChannelsDTO } from '../model/password-delivery-channels-dto';
import { ResetPasswordDTO } from '../model/reset-password-dto';
import { SetPasswordDTO } from '../model/set-password-dto';
import { UserImportPreviewDTO } from '../model/user-import-preview-dto';
import { UserImportRowResultDTO } from '../model/user-import-row-result-dto';
import { AccountStatus, Role, UserProfileDTO } from '../model/user-profile-dto';

/**
 * Widens the delivery methods by 'NONE' for the requests that take a welcome method; places typed
 * with `DeliveryMethod` alone are not affected.
 */
type WelcomeNotificationMethod = DeliveryMethod | 'NONE';
/**
 * Shared by the import and its preview, so that a preview can be asked for in the same mode as the
 * import that follows.
 */
type SynchronizationMode = 'FULL' | 'ADD_ONLY';

/**
 * The key has to be spelled like the `{userId}` placeholder in the paths. For user 7 this gives `{
 * path: { userId: 7 } }`, the value for `/rest/users/{userId}/delete`.
 */
const user = (userId: number) => ({ path: { userId } });
/**
 * `Partial` lets the PATCH send a few fields only. Creating a user and the POST edit use the same
 * function, so the compiler does not insist on a complete profile there either.
 */
const profile = (userProfileDTO: Partial<UserProfileDTO>) => ({ body: { userProfileDTO } });
/**
 * Inside the arrow function `managed` is the flag, not the function: the parameter hides the outer
 * name. Left out, the flag is undefined.
 */
const managed = (managed?: boolean) => ({ query: { managed } });
/**
 * Import and preview both start with these five arguments and add a second function for the rest.
 * The file is listed twice: under `required` as the one argument that must be there, and under
 * `form` as what is uploaded. All other values travel in the query.
 */
const spreadsheet = (
  file: Blob,
  format?: 'csv' | 'excel',
  sendMail?: boolean,
  welcomeNotificationMethod?: WelcomeNotificationMethod,
  ignoreMailSchedule?: boolean,
) => ({
  required: { file },
  form: { file },
  query: { format, sendMail, welcomeNotificationMethod, ignoreMailSchedule },
});
/**
 * The shorthand properties make the parameter names the query keys, so renaming a parameter here
 * changes the request. `accountStatus` also accepts an empty string beside the real states, and
 * the sort field and order are plain strings, so the compiler does not catch a misspelt one.
 */
const simpleSearch = (
  exclude?: number[],
  searchField?: string[],
  accountStatus?: (AccountStatus | '')[],
  userRoles?: Role[],
  filter?: string,
  sortField?: string,
  order?: string,
  excludeAnonymousUsers?: boolean,
) => ({
  query: { exclude, searchField, accountStatus, userRoles, filter, sortField, order, excludeAnonymousUsers },
});

/**
 * Operations with a typed result are written in two calls, as in `GET<UserProfileDTO>()(...)`:
 * TypeScript cannot infer some type arguments while others are given, so the first call takes the
 * result type and the second leaves the path and argument functions to inference. `GET_FILE` takes
 * no result type and is therefore called once.
 */
export const usersOperations = {
  acceptTermsOfUsageUsingPOST: POST()('/rest/users/acceptTermsOfUse'),
  changePasswordUsingPOST: POST()('/rest/users/changePassword', (changePasswordDTO: ChangePasswordDTO) => ({
    body: { changePasswordDTO },
  })),
  changeRoleUsingPOST: POST()('/rest/users/{userId}/changeRole', user, (changeRoleDTO: ChangeRoleDTO) => ({
    body: { changeRoleDTO },
  })),
  changeUsernameUsingPOST: POST()(
    '/rest/users/{userId}/changeUsername',
    user,
    (changeUsernameDTO: ChangeUsernameDTO) => ({ body: { changeUsernameDTO } }),
  ),
  createUserPrivateProfileUsingPOST: POST<UserProfileDTO>()(
    '/rest/users/create',
    profile,
    (
      sendMail?: boolean,
      welcomeNotificationMethod?: WelcomeNotificationMethod,
      promptPasswordChange?: boolean,
    ) => ({ query: { sendMail, welcomeNotificationMethod, promptPasswordChange } }),
  ),
  deleteUserUsingPOST: POST()('/rest/users/{userId}/delete', user),
  /** Changes only the fields that are sent. */
  editUserPrivateProfileUsingPATCH: PATCH<UserProfileDTO>()(
    '/rest/users/{userId}/profile/edit/private',
    user,
    profile,
    managed,
  ),
  editUserPrivateProfileUsingPOST: POST<UserProfileDTO>()(
    '/rest/users/{userId}/profile/edit/private',
    user,
    profile,
    managed,
  ),
  exportUsersUsingGET: GET_FILE(
    '/rest/users/export',
    (teamIds?: number[], accountStatus?: AccountStatus) => ({ query: { teamIds, accountStatus } }),
  ),
  exportUsersWithPendingWelcomeMailsUsingGET: GET_FILE('/rest/users/export/pendingWelcomeMails'),
  findPasswordDeliveryChannelsUsingGET: GET<PasswordDeliveryChannelsDTO>()(
    '/rest/users/findPasswordDeliveryChannels',
    (userName: string) => ({ required: { userName }, query: { userName } }),
  ),
  getListUsersSearchGlobalUsingGET: GET<UserProfileDTO[]>()(
    '/rest/users/search/global/username',
    (filter?: string, exactMatch?: boolean) => ({ query: { filter, exactMatch } }),
    paging,
  ),
  getListUsersSearchSimpleUsingGET: GET<UserProfileDTO[]>()(
    '/rest/users/search/simple',
    simpleSearch,
    paging,
    managed,
  ),
  getListUsersSearchUsingGET: GET<UserProfileDTO[]>()(
    '/rest/users/search/username',
    (filter?: string) => ({ query: { filter } }),
    paging,
  ),
  getUserPrivateProfileUsingGET: GET<UserProfileDTO>()(
    '/rest/users/{userId}/profile/view/private',
    user,
    managed,
  ),
  getUserPublicProfileUsingGET: GET<UserProfileDTO>()(
    '/rest/users/{userId}/profile/view/public',
    user,
    (detailed?: boolean) => ({ query: { detailed } }),
  ),
  importUsersFromExternalSystemUsingPOST: POST()('/rest/users/import-from-external-system'),
  importUsersUsingPOST: POST<UserImportRowResultDTO[]>()(
    '/rest/users/import',
    spreadsheet,
    (
      promptPasswordChange?: boolean,
      forceImport?: boolean,
      importId?: number,
      synchronizationMode?: SynchronizationMode,
    ) => ({ query: { promptPasswordChange, forceImport, importId, synchronizationMode } }),
  ),
  manuallyManagedUsingPOST: POST()('/rest/users/{userId}/manually-managed', user),
  passwordResetRequestUsingPOST: POST()(
    '/rest/users/forgotPassword',
    (forgotPasswordDTO: ForgotPasswordDTO) => ({ body: { forgotPasswordDTO } }),
  ),
  passwordResetUsingPOST: POST()('/rest/users/resetPassword', (resetPasswordDTO: ResetPasswordDTO) => ({
    body: { resetPasswordDTO },
  })),
  previewUserImportUsingPOST: POST<UserImportPreviewDTO>()(
    '/rest/users/preview_import',
    spreadsheet,
    (synchronizationMode?: SynchronizationMode) => ({ query: { synchronizationMode } }),
  ),
  setPasswordUsingPOST: POST()(
    '/rest/users/{userId}/setPassword',
    user,
    (
      setPasswordDTO: SetPasswordDTO,
      welcomeNotificationMethod?: WelcomeNotificationMethod,
      promptPasswordChange?: boolean,
    ) => ({ body: { setPasswordDTO }, query: { welcomeNotificationMethod, promptPasswordChange } }),
  ),
};
