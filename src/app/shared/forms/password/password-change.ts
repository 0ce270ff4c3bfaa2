import { inject } from '@angular/core';
import { ChangePasswordDTO } from '@app/api/model/change-password-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { isOutOfReach, isRefused } from '@app/core/session/token-refresh.service';
import { isForbidden } from '@app/core/util/error-code';
import { firstValueFrom } from 'rxjs';

/**
 * Changes the current account's password. When nobody has answered, it may be changed all the same: then the server
 * refuses the old password at the next try, and a sign-in tells which one holds. Make it where `inject()` works.
 */
export class PasswordChange {
  private readonly usersApi = inject(UsersApiService);
  private readonly authentication = inject(ngAuthenticationService);
  private unanswered: ChangePasswordDTO[] = [];

  async save(passwords: ChangePasswordDTO): Promise<void> {
    try {
      await this.send(passwords).catch(async (failure: unknown) => {
        const current = isForbidden(failure) ? await this.findCurrent(passwords) : undefined;
        if (current === undefined) {
          throw failure;
        }
        if (current !== passwords.newPassword) {
          await this.send({ ...passwords, oldPassword: current });
        }
      });
      this.unanswered = [];
    } catch (failure) {
      if (isOutOfReach(failure)) {
        this.unanswered.push(passwords);
      }
      throw failure;
    }
  }

  private send(passwords: ChangePasswordDTO): Promise<unknown> {
    return firstValueFrom(this.usersApi.changePasswordUsingPOST(passwords));
  }

  /** Only for whoever gives the same old password again: it was right before. */
  private async findCurrent({ oldPassword }: ChangePasswordDTO): Promise<string | undefined> {
    for (const sent of this.unanswered.filter(one => one.oldPassword === oldPassword)) {
      try {
        await firstValueFrom(this.authentication.reloginWithNewPassword(sent.newPassword));
        return sent.newPassword;
      } catch (failure) {
        if (!isRefused(failure)) {
          throw failure;
        }
      }
    }
    return undefined;
  }
}
