/*
 * Makes two resolvers with `resolveRecord`. One asks for the private profile of the user whose id
 * `routeId` reads from the route; the other asks for the predicates without naming a user.
 */
import { inject } from '@angular/core';
import { AuthApiService } from '@app/api/auth/auth-api.service';
import { UsersApiService } from '@app/api/users/users-api.service';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';

export const UserPrivateProfileResolver = resolveRecord(route =>
  inject(UsersApiService).getUserPrivateProfileUsingGET(routeId(route)),
);

/** The rights that can be given in this company at all. */
export const PermissionPredicatesResolver = resolveRecord(() =>
  inject(AuthApiService).listPredicatesUsingGET(),
);
