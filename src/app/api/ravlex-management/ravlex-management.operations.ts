/*
 * Declares a single argument-free call that fetches the Ravlex management endpoints.
 */
import { GET } from '../core/operation';
import { RavlexManagementEndpoints } from '../model/ravlex-management-endpoints';

export const ravlexManagementOperations = {
  getRavlexManagementApiEndpointsUsingGET: GET<RavlexManagementEndpoints>()(
    '/rest/ravlex/management/endpoints',
  ),
};
