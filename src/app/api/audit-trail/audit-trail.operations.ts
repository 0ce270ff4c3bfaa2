/*
 * Describes the requests that read the audit trail: a filtered, sorted and paged list, and one
 * entry by its id.
 */
import { GET, dateTime, paging } from '../core/operation';
import { AuditTrailEntry } from '../model/audit-trail-entry';

/**
 * The keys of `query` and `path` also name the arguments in NamedArguments, so renaming one
 * changes both the request and its callers.
 */
export const auditTrailOperations = {
  getAuditTrailsUsingGET: GET<AuditTrailEntry[]>()(
    '/rest/audit-trail',
    (
      id?: string,
      startDate?: Date | string,
      endDate?: Date | string,
      action?: AuditTrailEntry['action'],
      objectType?: AuditTrailEntry['objectType'],
      actor?: string,
      object?: string,
      sortField?: 'ID' | 'DATE' | 'ACTOR' | 'OBJECT',
      order?: 'ASC' | 'DESC',
    ) => ({
      query: {
        id,
        startDate: dateTime(startDate),
        endDate: dateTime(endDate),
        action,
        objectType,
        actor,
        object,
        sortField,
        order,
      },
    }),
    paging,
  ),
  getAuditTrailByIdUsingGET: GET<AuditTrailEntry>()('/rest/audit-trail/{id}', (id: number) => ({
    path: { id },
  })),
};
