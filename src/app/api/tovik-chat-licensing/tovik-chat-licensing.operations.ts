/*
 * Describes the chat licensing requests as data: an entry joins a path and, where something comes
 * back, a result type with functions that sort the caller's arguments into parts of the request.
 * The two user lists share `search`, and adding and removing share `target`, so a change to either
 * helper reaches both of its requests.
 */
import { GET, POST, paging } from '../core/operation';
import { HostLicenseDetails } from '../model/host-license-details';
import { LicensedHost } from '../model/licensed-host';
import { TovikChatLicensingTargetDTO } from '../model/tovik-chat-licensing-target-dto';
import { UserImportRowResultDTO } from '../model/user-import-row-result-dto';

/**
 * The arguments are positional: whoever wants only an order passes undefined for the three before
 * it.
 */
const search = (
  searchField?: string[],
  filter?: string,
  sortField?: 'FIRST_NAME' | 'LAST_NAME' | 'TITLE',
  order?: 'ASC' | 'DESC',
) => ({ query: { searchField, filter, sortField, order } });
const target = (tovikChatLicensingTargetDTO: TovikChatLicensingTargetDTO) => ({
  body: { tovikChatLicensingTargetDTO },
});

export const tovikChatLicensingOperations = {
  getLicenseDetailsUsingGET: GET<HostLicenseDetails>()('/rest/tovik-chat/license/details'),
  getUsersWithLicenseUsingGET: GET<LicensedHost[]>()(
    '/rest/tovik-chat/license/get-users-with-license',
    search,
    paging,
  ),
  getUsersWithoutLicenseUsingGET: GET<LicensedHost[]>()(
    '/rest/tovik-chat/license/get-users-without-license',
    search,
    paging,
  ),
  addNewUsersUsingPOST: POST()('/rest/tovik-chat/license/add-users', target),
  removeUserUsingPOST: POST()('/rest/tovik-chat/license/remove-user', target),
  importTovikChatUsersUsingPOST: POST<UserImportRowResultDTO[]>()(
    '/rest/tovik-chat/license/import-users',
    (file: Blob, format?: 'csv' | 'excel') => ({ required: { file }, form: { file }, query: { format } }),
  ),
};
