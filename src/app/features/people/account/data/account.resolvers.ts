import { inject } from '@angular/core';
import { EnterprisesApiService } from '@app/api/enterprises/enterprises-api.service';
import { UsersApiService } from '@app/api/users/users-api.service';
import { selectCurrentUserId, selectEnterpriseId } from '@app/core/store';
import { stripUserTeams } from '@app/core/util/helpers';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { Store } from '@ngrx/store';
import { map } from 'rxjs';

/** The account's pages open only for somebody who is signed in, so both ids are known. */
export const injectOwnId = () => inject(Store).selectSignal(selectCurrentUserId)() as number;
export const injectEnterpriseId = () => inject(Store).selectSignal(selectEnterpriseId)() as number;

const loadOwnProfile = () => inject(UsersApiService).getUserPrivateProfileUsingGET(injectOwnId());

export const AccountPrivateProfileResolver = resolveRecord(() => loadOwnProfile().pipe(map(stripUserTeams)));

export const AccountTeamsResolver = resolveRecord(() =>
  loadOwnProfile().pipe(map(({ teams }) => teams ?? [])),
);

export const AccountWeblinkResolver = resolveRecord(({ params }) =>
  inject(EnterprisesApiService).getWeblinkUsingGET(injectEnterpriseId(), Number(params['id'])),
);
