/*
 * Describes each request as data: a method, a path and a function that turns the caller's
 * arguments into path, query or body. From these descriptions promiseClient builds the base class,
 * so GatewayApiService needs no body of its own and callers use the entries as methods. The
 * exported types describe what goes in and what a switch of enterprise brings back.
 */
import { Injectable } from '@angular/core';
import { GET, POST } from '@app/api/core/operation';
import { EnterprisePublicProfileDTO } from '@app/api/model/enterprise-public-profile-dto';
import { LoginDetails } from '@app/api/model/login-details';
import { PermissionDTO } from '@app/api/model/permission-dto';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { promiseClient } from '@app/core/rest/promise-client';

export type Session = Pick<LoginDetails, 'user' | 'enterprise' | 'userPermissions'>;

/**
 * A record with just a few profile fields passes the type check, since each of them is optional
 * here.
 */
export type EnterpriseChanges = Partial<EnterprisePublicProfileDTO> & {
  enterpriseStatus?: 'ACTIVE' | 'SUSPENDED';
};

/**
 * A grant without either id still compiles. givePermission puts the whole object under `grant` and
 * the predicate's name in the path.
 */
export interface Grant extends PermissionDTO {
  subjectId?: number;
  targetId?: number;
}

/** The requests that only the gateway sends, or sends in a form of its own. */
@Injectable({ providedIn: 'root' })
export class GatewayApiService extends promiseClient({
  createEnterprise: POST<EnterprisePublicProfileDTO>()(
    '/rest/enterprises/create/',
    (record: EnterpriseChanges) => ({
      body: { record },
    }),
  ),
  createTwitter: POST<unknown>()('/rest/integration/create/twitter', (data: object) => ({ body: { data } })),
  givePermission: POST()('/rest/permissions/predicates/{predicate}', (predicate: string, grant: Grant) => ({
    path: { predicate },
    body: { grant },
  })),
  listTeams: GET<TeamProfileDTO[]>()(
    '/rest/teams/search/simple',
    (page?: number, filter?: string, sortField?: string, order?: string, onlyMyTeams?: boolean) => ({
      query: { page, filter, sortField, order, onlyMyTeams },
    }),
  ),
  selectEnterprise: POST<Session>()('/rest/enterprises/switch', (id: number) => ({
    required: { id },
    query: { id },
  })),
}) {}
