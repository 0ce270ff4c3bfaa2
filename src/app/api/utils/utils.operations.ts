/*
 * Lists small requests about the server itself. None takes an argument, so an entry is just a
 * path; results typed `unknown` must be narrowed by the caller.
 */
import { GET, POST } from '../core/operation';

export const utilsOperations = {
  baseEndpointUsingGET: GET<unknown>()('/endpoint.json'),
  buildVersionUsingGET: GET<unknown>()('/rest/build-version'),
  failUsingPOST: POST()('/rest/utils/fail'),
  getAdminUsingGET: GET<unknown>()('/rest/utils/admin'),
  getSupportedTimezoneNamesUsingGET: GET<string[]>()('/rest/info/timezones/names'),
  sendAllMailsUsingPOST: POST()('/rest/utils/test/send_all_mails'),
  /** Seconds since 1970. */
  timeUsingGET: GET<number>()('/rest/time'),
};
