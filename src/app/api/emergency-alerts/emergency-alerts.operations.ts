/*
 * Declares the requests for emergency alerts as a table: HTTP method, answer type, path template
 * and the functions that turn arguments into request parts. Functions needed by several entries
 * stand first, and the service class hands the finished table to `restClient`.
 */
import { GET, POST, paging } from '../core/operation';
import { EmergencyAlertDTO } from '../model/emergency-alert-dto';
import { EmergencyAlertManagementDTO } from '../model/emergency-alert-management-dto';
import { UserSummaryDTO } from '../model/user-summary-dto';

/**
 * One value names both the column and the direction, so `sortColumn` goes without a separate
 * order.
 */
type AlertSorting = 'SENT_TIME_NEWEST_FIRST' | 'SENT_TIME_OLDEST_FIRST' | 'MESSAGE_A_TO_Z' | 'MESSAGE_Z_TO_A';

/**
 * The key must be spelled like the `{alertId}` placeholder: `alert(7)` belongs to
 * `/rest/emergency/alerts/7/delete`.
 */
const alert = (alertId: number) => ({ path: { alertId } });
const search = (filter?: string) => ({ query: { filter } });

/**
 * `listAlertsUsingGET` puts `paging` before its own filters, while the other paged lists put it
 * last. Keep that in mind when copying an entry.
 */
export const emergencyAlertsOperations = {
  createEmergencyAlertUsingPOST: POST()(
    '/rest/emergency/alerts/create',
    (emergencyAlertManagementDTO: EmergencyAlertManagementDTO) => ({ body: { emergencyAlertManagementDTO } }),
  ),
  deleteAlertUsingPOST: POST()('/rest/emergency/alerts/{alertId}/delete', alert),
  getAlertUsingGET: GET<EmergencyAlertDTO>()('/rest/emergency/alerts/{alertId}', alert),
  getPendingAlertsUsingGET: GET<EmergencyAlertDTO[]>()('/rest/emergency/alerts/pending'),
  getReadsUsingGET: GET<{ users: UserSummaryDTO[] }>()(
    '/rest/emergency/alerts/{alertId}/reads',
    alert,
    search,
    paging,
  ),
  getTranslatedAlertUsingGET: GET<EmergencyAlertDTO>()('/rest/emergency/alerts/{alertId}/translated', alert),
  getUnresolvedAlertsUsingGET: GET<EmergencyAlertDTO[]>()('/rest/emergency/alerts/unresolved'),
  /** An empty status lists the alerts of every status. */
  listAlertsUsingGET: GET<EmergencyAlertDTO[]>()(
    '/rest/emergency/alerts',
    paging,
    (filterString?: string, status?: EmergencyAlertDTO['status'] | '', sortColumn?: AlertSorting) => ({
      query: { filterString, status, sortColumn },
    }),
  ),
  listCategoriesUsingGET: GET<unknown[]>()('/rest/emergency/alerts/categories', search, paging),
  listLocationsUsingGET: GET<{ name: string }[]>()('/rest/locations/', search, paging),
  markReadUsingPOST: POST()('/rest/emergency/alerts/{alertId}/markRead', alert),
  resolveAlertUsingPOST: POST()('/rest/emergency/alerts/{alertId}/resolve', alert),
};
