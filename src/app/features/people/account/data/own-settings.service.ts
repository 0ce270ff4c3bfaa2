import { Injectable, inject } from '@angular/core';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { selectCurrentUserId } from '@app/core/store';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { Store } from '@ngrx/store';
import { Observable } from 'rxjs';

/** Saves single settings of the signed-in user. Answers only when it worked; a failure becomes a notice. */
@Injectable({ providedIn: 'root' })
export class OwnSettingsService {
  private readonly usersApi = inject(UsersApiService);
  private readonly actions = inject(RowActionService);
  private readonly userId = inject(Store).selectSignal(selectCurrentUserId);

  save(changes: Partial<UserProfileDTO>): Observable<UserProfileDTO> {
    return this.actions.run({
      request: () => this.usersApi.editUserPrivateProfileUsingPATCH(this.userId() as number, changes),
    });
  }
}
