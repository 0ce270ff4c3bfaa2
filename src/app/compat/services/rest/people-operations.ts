/*
 * Gathers the requests about users, teams, passwords and permissions into one object and hands
 * each to one of four injected services. Listing teams and giving a permission go through
 * GatewayApiService, while the rest use the services for users, teams and authorisation. Like any
 * code that calls inject(), peopleOperations must run in an injection context. The tuple types
 * name positional arguments, which lets a function take them as a rest parameter and spread them
 * into the next call.
 */
import { inject } from '@angular/core';
import { ChangePasswordDTO } from '@app/api/model/change-password-dto';
import { DeliveryMethod } from '@app/api/model/password-delivery-channels-dto';
import { SetPasswordDTO } from '@app/api/model/set-password-dto';
import { TeamDetailedProfileDTO } from '@app/api/model/team-detailed-profile-dto';
import { AccountStatus, UserProfileDTO } from '@app/api/model/user-profile-dto';
import { AuthApiService } from '../../api/auth-api.service';
import { TeamsApiService } from '@app/core/rest/teams-api.service';
import { UsersApiService } from '@app/core/rest/users-api.service';
import { GatewayApiService, Grant } from './gateway-api.service';

/**
 * The positions are the contract for callers: to reach a later entry, the earlier ones are passed
 * as undefined. listUsers(0, undefined, true) asks for page 0 of the managed users without a
 * filter.
 */
export type UserSearch = [
  page?: number,
  filter?: string,
  managed?: boolean,
  sortField?: string,
  order?: string,
  pageSize?: number,
  accountStatus?: AccountStatus,
];
/**
 * The order must match the parameters of listTeams in GatewayApiService, into which this is
 * spread. Swapping `filter` and `sortField` would still compile, as both are strings.
 */
type TeamSearch = [page?: number, filter?: string, sortField?: string, order?: string, onlyMyTeams?: boolean];
/** How a user learns their password, and whether they have to change it. */
type Welcome = [welcomeNotificationMethod?: DeliveryMethod | 'NONE', promptPasswordChange?: boolean];

export function peopleOperations() {
  const auth = inject(AuthApiService);
  const gateway = inject(GatewayApiService);
  const teams = inject(TeamsApiService);
  const users = inject(UsersApiService);
  return {
    // Names the positional arguments again for the request. The single status is wrapped in a
    // list, while a missing one stays undefined instead of becoming a list that holds undefined.
    listUsers: (...[page, filter, managed, sortField, order, pageSize, status]: UserSearch) =>
      users.named.getListUsersSearchSimpleUsingGET({
        page,
        filter,
        managed,
        sortField,
        order,
        pageSize,
        accountStatus: status && [status],
      }),
    searchUsername: (filter: string) => users.getListUsersSearchUsingGET(filter),
    searchUsernameGlobal: (filter: string, exactMatch?: boolean) =>
      users.getListUsersSearchGlobalUsingGET(filter, exactMatch),
    getUserPrivateProfile: (userId: number, managed?: boolean) =>
      users.getUserPrivateProfileUsingGET(userId, managed),
    postUserPrivateProfile: (userId: number, profile: Partial<UserProfileDTO>, managed?: boolean) =>
      users.editUserPrivateProfileUsingPOST(userId, profile, managed),
    // The undefined fills the second parameter of the service, so that the two welcome values land
    // in the third and fourth. Without it they would move up by one.
    createUser: (user: Partial<UserProfileDTO>, ...welcome: Welcome) =>
      users.createUserPrivateProfileUsingPOST(user, undefined, ...welcome),
    deleteUser: (userId: number) => users.deleteUserUsingPOST(userId),
    postUserSetPassword: (userId: number, password: SetPasswordDTO, ...welcome: Welcome) =>
      users.setPasswordUsingPOST(userId, password, ...welcome),
    postChangePassword: (passwords: ChangePasswordDTO) => users.changePasswordUsingPOST(passwords),
    acceptTermsOfUse: () => users.acceptTermsOfUsageUsingPOST(),

    listTeams: (...search: TeamSearch) => gateway.listTeams(...search),
    getTeamHierarchy: () => teams.getTeamHierarchyUsingGET(),
    getTeamPrivateProfile: (teamId: number) => teams.getTeamPrivateProfileUsingGET(teamId),
    getTeamPublicProfile: (teamId: number, includeMembers?: boolean) =>
      teams.getTeamPublicProfileUsingGET(teamId, includeMembers),
    // The cast presents this small object as a full team profile, so the compiler checks no more
    // than the ids named here.
    postTeamUpdate: (teamId: number, changes: { teamId: number; members: { id: number }[] }) =>
      teams.updateTeamPrivateProfileUsingPOST(teamId, changes as TeamDetailedProfileDTO),

    listPermissions: (page = 0) => auth.listPermissionsUsingGET(page),
    // Uses the named form to set the user beside a fixed page 0.
    listUserPermissions: (user: number) => auth.named.listPermissionsUsingGET({ page: 0, user }),
    listPredicates: () => auth.listPredicatesUsingGET(),
    listUserPredicates: (user: number) => auth.listPredicatesUsingGET(user),
    givePermission: (predicate: string, grant: Grant) => gateway.givePermission(predicate, grant),
    revokePermission: (grant: Grant) => auth.revokePermissionsUsingPOST(grant),
  };
}
