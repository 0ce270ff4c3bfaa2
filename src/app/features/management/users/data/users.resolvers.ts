import { inject } from '@angular/core';
import { AuthApiService } from '@app/api/auth/auth-api.service';
import { UsersApiService } from '@app/api/users/users-api.service';
import { resolveRecord } from '@app/shared/layout/resolve-record';

export const UserPrivateProfileResolver = resolveRecord(({ params }) =>
  inject(UsersApiService).getUserPrivateProfileUsingGET(Number(params['id'])),
);

/** The rights that can be given in this company at all. */
export const PermissionPredicatesResolver = resolveRecord(() =>
  inject(AuthApiService).listPredicatesUsingGET(),
);
