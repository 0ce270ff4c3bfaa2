/*
 * Describes the filtered, paged request for contacts, in whose answer each item wraps a profile in
 * `contact`.
 */
import { GET, paging } from '../core/operation';
import { UserProfileDTO } from '../model/user-profile-dto';

export const contactsOperations = {
  listContactsUsingGET: GET<{ items: { contact: UserProfileDTO }[] }>()(
    '/rest/contacts/list',
    (filter?: string) => ({ query: { filter } }),
    paging,
  ),
};
