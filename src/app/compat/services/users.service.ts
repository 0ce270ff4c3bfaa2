/*
 * Offers what pages need to do with users: finding them, changing profiles and passwords, granting
 * permissions and adding them to teams. The requests go through `Rest`, and some are handed on
 * unchanged. Others add what the caller needs around the request, such as the query of a search,
 * an error that can be shown at a field, or news of a changed profile for the bus and the store.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { EventBusService } from '@app/core/events/event-bus.service';
import { CurrentUserActions } from '@app/core/store';
import { objectAddress } from '@app/core/util/object-address';
import { passwordErrorKey } from '@app/shared/forms/password/password-error-key';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Rest } from './rest.service';
import { UserSearch } from './rest/people-operations';
import { AuthenticationService } from './session/authentication.service';

/**
 * Compared in full with the `exception` in the body of a failed answer, so it has to match the
 * server's spelling exactly.
 */
const TEAM_NOT_FOUND = 'net.dravinor.trelva.util.exceptions.TeamNotFoundException';
const EVERYBODY = 1_000_000;
/**
 * The form field to blame for a refused password. A status that isn't listed here ends up as
 * `server_error`.
 */
const FIELD_BY_STATUS: Partial<Record<number, string>> = { 400: 'new_password', 403: 'old_password' };

@Injectable({ providedIn: 'root' })
export class UsersService {
  private readonly authentication = inject(AuthenticationService);
  private readonly bus = inject(EventBusService);
  private readonly rest = inject(Rest);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  readonly PAGE_SIZE = 20;

  /**
   * These hand on the functions themselves, so a method that relies on `this` being `Rest`
   * wouldn't work here. Fields are initialised from top to bottom, so `rest` has to stay above
   * them.
   */
  readonly createUser = this.rest.createUser;
  readonly deleteUser = this.rest.deleteUser;
  readonly getUserPrivateProfile = this.rest.getUserPrivateProfile;
  readonly getUserPublicProfile = this.rest.getUserPublicProfile;
  readonly postUserSetPassword = this.rest.postUserSetPassword;
  readonly searchUsername = this.rest.searchUsername;
  readonly searchUsernameGlobal = this.rest.searchUsernameGlobal;
  readonly acceptTermsOfUse = this.rest.acceptTermsOfUse;

  /** With its `query`, by which a caller knows the answer to an earlier search. */
  async list(...search: UserSearch) {
    return { query: search[1], users: await this.rest.listUsers(...search) };
  }

  getAllUsers() {
    return this.list(0, '', false, '', '', EVERYBODY);
  }

  filterOutUsers<User extends { userId: number }>(users: User[], lists: { userId: number }[][]): User[] {
    // With users 1, 2 and 3 and the lists [2] and [3, 4], only user 1 remains. The order is kept,
    // and neither `users` nor the lists are changed.
    const listed = new Set(lists.flat().map(({ userId }) => userId));
    return users.filter(({ userId }) => !listed.has(userId));
  }

  /** For the current enterprise. */
  givePermission(predicate: string, userId: number): Promise<void> {
    return this.rest.givePermission(predicate, {
      subjectType: 'user',
      subjectId: userId,
      predicate,
      targetType: 'enterprise',
      targetId: this.rest.enterprise?.enterpriseId,
    });
  }

  async addToTeam(teamId: number, userId: number) {
    try {
      const { members = [] } = await this.rest.getTeamPrivateProfile(teamId);
      // The update carries the whole list of members, so the present ones are read first. Taking
      // the user out before appending him keeps him from standing there twice: members 4 and 7
      // plus user 7 gives 4 and 7.
      const others = members.filter(({ id }) => id !== userId);
      // The `await` matters: without it a failed update would leave the `try` before it rejects,
      // and the `catch` below would never see it.
      return await this.rest.postTeamUpdate(teamId, { teamId, members: [...others, { id: userId }] });
    } catch (failure) {
      if (failure instanceof HttpErrorResponse && failure.error?.exception === TEAM_NOT_FOUND) {
        // Only the text changes. The same failure is thrown on, so callers still find its status
        // and the rest of its body.
        failure.error.message = `teamId ${teamId} does not exist`;
      }
      throw failure;
    }
  }

  async postUserPrivateProfile(userId: number, changes: Partial<UserProfileDTO>, managed?: boolean) {
    const userProfile = await this.rest.postUserPrivateProfile(userId, changes, managed);
    // Changes to somebody else's profile stay out of the session. For one's own, both the bus and
    // the store get the profile that the server answered with, not the `changes` that were sent.
    if (userId === this.rest.getUser()?.userId) {
      this.bus.emit({ type: 'profile-updated', payload: userProfile });
      this.store.dispatch(CurrentUserActions.updateUserProfileDetails({ userProfile }));
    }
    return userProfile;
  }

  updateCurrentUserProfile(changes: Partial<UserProfileDTO>) {
    // Needs a signed-in user, from whom the id is taken.
    return this.postUserPrivateProfile(this.rest.getUser()?.userId as number, changes);
  }

  /** Rejects with a text, and the field that it belongs to. */
  async changePassword(oldPassword: string, newPassword: string): Promise<void> {
    // Without a status it is 0, which has no field of its own, so the error goes to
    // `server_error`. A 403 from the server is put at `old_password`.
    const refuse = (status = 0) => {
      const errorMessage: string = this.translate.instant(passwordErrorKey(status));
      return Promise.reject({ errorMessage, errorField: FIELD_BY_STATUS[status] ?? 'server_error' });
    };
    // `refuse` rejects again, so after a failed change the new sign-in below is never tried.
    await this.rest
      .postChangePassword({ oldPassword, newPassword })
      .catch((failure: HttpErrorResponse) => refuse(failure.status));
    // By now the password is changed, so neither field is at fault.
    await this.authentication.reloginWithNewPassword(newPassword).catch(() => refuse());
  }

  goToProfile(userId: number): Promise<boolean> {
    // The profile takes the place of the present page in the history, so "back" skips the page
    // that led here.
    return this.router.navigateByUrl(objectAddress('person', userId), { replaceUrl: true });
  }
}
