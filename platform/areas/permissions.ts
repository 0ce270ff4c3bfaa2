/*
 * Lists and replaces the predicates that people hold, and turns them into the flags of
 * `UserPermissions`. A replacement is checked in full, audited, stored on the person and then
 * announced to them over the live connection.
 */
import { authOperations } from '../../src/app/api/auth/auth.operations';
import type { UserPermissions } from '../../src/app/api/model/user-permissions';
import { answer, type Area } from '../core/area';
import type { Company, Person } from '../core/company';
import { refuse } from '../core/refusal';
import { ALL_PREDICATES } from '../seed/people';
import { audit } from './audit/trail';

export const permissions: Area = {
  routes: answer(authOperations, {
    listPredicatesUsingGET: ({ company, me, needs, query }) => {
      const userId = query.number('user');
      // People may read their own predicates. Without `user` the id is undefined and differs from
      // the caller's, so the full list needs the permission too.
      if (userId !== me.userId) {
        needs('manage:permissions');
      }
      return userId === undefined ? ALL_PREDICATES : holder(company, userId).predicates;
    },
    setPredicatesUsingPOST: call => {
      const { company, needs, id, body } = call;
      needs('manage:permissions');
      const person = holder(company, id('user'));
      const wanted = body<string[]>() as string[];
      // A single unknown predicate refuses the whole request before anything is changed.
      if (person.role === 'ROLE_GUEST_USER' || !wanted.every(one => ALL_PREDICATES.includes(one))) {
        refuse(400);
      }
      // The request carries the complete new set. Going from [a, b] to [b, c] audits c as granted
      // and a as revoked; an unchanged set audits nothing.
      const granted = wanted.filter(one => !person.predicates.includes(one));
      const revoked = person.predicates.filter(one => !wanted.includes(one));
      for (const [action, predicates] of [
        ['GRANTED', granted],
        ['REVOKED', revoked],
      ] as const) {
        if (predicates.length) {
          audit(call, action, 'PERMISSIONS', person.screenName, { userId: person.userId, predicates });
        }
      }
      person.predicates = wanted;
      company.live.send(person.userId, { messageType: 'PERMISSION_CHANGED' });
    },
  }),
};

function holder(company: Company, userId: number): Person {
  const person = company.person(userId);
  return person.accountStatus === 'DELETED' ? refuse(404) : person;
}

/** "post:news_teams" → `allowedToPostNewsTeams`. */
export function permissionsOf({ predicates, isAdmin }: Person): UserPermissions {
  // Needs predicates without empty parts, since the first letter of each is read.
  const flags = predicates.map(predicate => {
    const words = predicate.split(/[:_]/).map(word => word[0]!.toUpperCase() + word.slice(1));
    return [`allowedTo${words.join('')}`, true];
  });
  // Predicates that are not held have no flag at all, rather than a false one.
  return { isAdmin: !!isAdmin, ...Object.fromEntries(flags) };
}
