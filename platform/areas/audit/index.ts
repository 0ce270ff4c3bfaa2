/*
 * Answers the two audit log calls, a filtered list and a single entry, from the trail that
 * `trailOf` returns for the company. Both demand the right to manage the enterprise before they
 * read anything.
 */
import { auditTrailOperations } from '../../../src/app/api/audit-trail/audit-trail.operations';
import type { AuditTrailEntry } from '../../../src/app/api/model/audit-trail-entry';
import { answer, type Area } from '../../core/area';
import { matches, type Query } from '../../core/query';
import { refuse } from '../../core/refusal';
import { trailOf } from './trail';

type Order = (a: AuditTrailEntry, b: AuditTrailEntry) => number;

const byId: Order = (a, b) => a.id - b.id;
/** Ids and dates rise together. */
const ORDERS: Record<string, Order> = {
  // Entries with the same actor fall back to their ids, which keeps their order definite from page
  // to page.
  ACTOR: (a, b) => a.actorShort.localeCompare(b.actorShort) || byId(a, b),
  OBJECT: (a, b) => a.objectShort.localeCompare(b.objectShort) || byId(a, b),
};

export const auditLog: Area = {
  routes: answer(auditTrailOperations, {
    getAuditTrailsUsingGET: ({ company, needs, query }) => {
      needs('manage:enterprise');
      // An unknown sort field means sorting by id, and any order but ASC puts the highest first.
      const found = trailOf(company)
        .filter(entry => fits(entry, query))
        .sort(ORDERS[query.text('sortField')] ?? byId);
      return query.page(query.text('order') === 'ASC' ? found : found.reverse());
    },
    getAuditTrailByIdUsingGET: ({ company, needs, id }) => {
      needs('manage:enterprise');
      return trailOf(company).find(entry => entry.id === id('id')) ?? refuse(404);
    },
  }),
};

function fits(entry: AuditTrailEntry, query: Query): boolean {
  // An empty filter fits everything; otherwise the trimmed text must be equal, so "12 " finds
  // entry 12 but "1" does not.
  const is = (key: string, value: string) => ['', value].includes(query.text(key).trim());
  // Without an end date the entry's timestamp is compared with itself and passes.
  return (
    is('id', String(entry.id)) &&
    is('action', entry.action) &&
    is('objectType', entry.objectType) &&
    matches(query.text('actor'), entry.actorShort) &&
    matches(query.text('object'), entry.objectShort) &&
    entry.timestamp >= query.text('startDate') &&
    entry.timestamp <= (query.text('endDate') || entry.timestamp)
  );
}
