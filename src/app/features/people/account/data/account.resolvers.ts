/*
 * Fetches the records that account pages need before they open. Each resolver hands resolveRecord
 * a function that makes the request, with the ids taken from the store or the route.
 */
import { inject } from '@angular/core';
import { EnterprisesApiService } from '@app/api/enterprises/enterprises-api.service';
import { UsersApiService } from '@app/api/users/users-api.service';
import { selectCurrentUserId, selectEnterpriseId } from '@app/core/store';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';
import { Store } from '@ngrx/store';
import { map } from 'rxjs';
import { OwnSettingsService } from './own-settings.service';

/** The account's pages open only for somebody who is signed in, so both ids are known. */
const injectOwnId = () => inject(Store).selectSignal(selectCurrentUserId)() as number;
/**
 * Reads the id once, at the moment of the call, and has to run in an injection context. The cast
 * checks nothing at runtime.
 */
export const injectEnterpriseId = () => inject(Store).selectSignal(selectEnterpriseId)() as number;

export const AccountPrivateProfileResolver = resolveRecord(() => inject(OwnSettingsService).load());

/**
 * Asks for the profile directly, because OwnSettingsService.load() strips the teams.
 */
export const AccountTeamsResolver = resolveRecord(() =>
  inject(UsersApiService)
    .getUserPrivateProfileUsingGET(injectOwnId())
    .pipe(map(({ teams }) => teams ?? [])),
);

export const AccountWeblinkResolver = resolveRecord(route =>
  inject(EnterprisesApiService).getWeblinkUsingGET(injectEnterpriseId(), routeId(route)),
);
