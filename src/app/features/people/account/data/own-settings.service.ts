import { Injectable, inject } from '@angular/core';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { selectCurrentUserId } from '@app/core/store';
import { stripUserTeams } from '@app/core/util/helpers';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { Store } from '@ngrx/store';
import { Observable, map, of, switchMap } from 'rxjs';

type Changes = Partial<UserProfileDTO>;

/** The profile of the signed-in user on the server. Each change answers the profile as it is afterwards. */
@Injectable({ providedIn: 'root' })
export class OwnSettingsService {
  private readonly usersApi = inject(UsersApiService);
  private readonly rowActions = inject(RowActionService);
  private readonly currentUserId = inject(Store).selectSignal(selectCurrentUserId);

  private get userId(): number {
    return this.currentUserId() as number;
  }

  /** Without the teams. */
  load(): Observable<UserProfileDTO> {
    return this.usersApi.getUserPrivateProfileUsingGET(this.userId).pipe(map(stripUserTeams));
  }

  /** For a setting without a form: answers only when it worked, and a failure becomes a notice. */
  save(changes: Changes): Observable<UserProfileDTO> {
    return this.rowActions.run({
      once: `change settings ${JSON.stringify(changes)}`,
      request: () => this.change(changes),
    });
  }

  change(changes: Changes): Observable<UserProfileDTO> {
    return this.orLoaded(this.usersApi.editUserPrivateProfileUsingPATCH(this.userId, changes));
  }

  replace(profile: Changes): Observable<UserProfileDTO> {
    return this.orLoaded(this.usersApi.editUserPrivateProfileUsingPOST(this.userId, profile));
  }

  private orLoaded(answer: Observable<UserProfileDTO | null>): Observable<UserProfileDTO> {
    return answer.pipe(switchMap(profile => (profile ? of(profile) : this.load())));
  }
}
