import type { AuditTrailEntry } from '../../../src/app/api/model/audit-trail-entry';
import { stateOf, timeAgo, type Company, type Person } from '../../core/company';
import { pastDeeds } from './seed';

export interface Deed {
  /** Nobody where the server acted by itself. */
  actor?: Person;
  action: AuditTrailEntry['action'];
  objectType: AuditTrailEntry['objectType'];
  /** What the object is called. */
  name: string;
  /** What else is worth keeping of it. Never a password or token. */
  details?: object;
  context?: string;
  hoursAgo?: number;
}

/** The oldest entry first. */
export const trailOf = stateOf(company => pastDeeds(company).map((deed, index) => entryOf(deed, index + 1)));

/** Writes into the audit log what the caller did: `audit(call, 'DELETED', 'TEAM', team.name, { teamId })`. */
export function audit(
  { company, me }: { company: Company; me: Person },
  action: Deed['action'],
  objectType: Deed['objectType'],
  name: string,
  details?: object,
): void {
  const trail = trailOf(company);
  trail.push(entryOf({ actor: me, action, objectType, name, details }, trail.length + 1));
}

function entryOf(deed: Deed, id: number): AuditTrailEntry {
  const { actor, action, objectType, name, details, context, hoursAgo } = deed;
  return {
    id,
    timestamp: timeAgo(hoursAgo),
    actor: JSON.stringify(actor ? { id: actor.userId, username: actor.username } : { type: 'SYSTEM' }),
    actorShort: actor?.screenName ?? 'System',
    actorAvatar: actor?.avatar,
    action,
    objectType,
    object: JSON.stringify({ name, ...details }, undefined, 2),
    objectShort: name,
    context,
  };
}
