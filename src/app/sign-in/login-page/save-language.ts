/*
 * Saves the language on the server first and then puts the returned profile into the store, so a
 * failed request rejects and leaves the store as it was.
 */
import { Injector } from '@angular/core';
import { UsersApiService } from '@app/api/users/users-api.service';
import { CurrentUserActions } from '@app/core/store';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';

/** Makes a language the signed-in user's own. */
export async function saveLanguage(
  injector: Injector,
  userId: number,
  preferredLanguage: string,
): Promise<void> {
  const userProfile = await firstValueFrom(
    injector
      .get(UsersApiService)
      .editUserPrivateProfileUsingPATCH(userId, { properties: { preferredLanguage } }),
  );
  injector.get(Store).dispatch(CurrentUserActions.updateUserProfileDetails({ userProfile }));
}
