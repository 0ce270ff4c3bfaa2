/*
 * Loads the data of a profile before its page opens. The person comes from the server, and the
 * teams are taken out of that same answer.
 */
import { inject } from '@angular/core';
import { ResolveFn } from '@angular/router';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { UserService } from '@app/core/session/user/user.service';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';

/** One's own profile is the private one, anybody else's the public one. */
export const UserProfileResolver = resolveRecord(route => {
  const users = inject(UsersApiService);
  const userId = routeId(route);
  return inject(UserService).isCurrentUserById(userId)
    ? users.getUserPrivateProfileUsingGET(userId)
    : users.getUserPublicProfileUsingGET(userId);
});

/**
 * Angular resolves a parent route before its children, so `user` is already there. Its key has to
 * match the one in the profile routes. No user or no teams gives an empty list.
 */
export const UserProfileTeamsResolver: ResolveFn<TeamProfileDTO[]> = ({ parent }) =>
  (parent?.data['user'] as UserProfileDTO | undefined)?.teams ?? [];
