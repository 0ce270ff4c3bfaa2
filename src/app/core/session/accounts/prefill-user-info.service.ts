import { Injectable, inject } from '@angular/core';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { Observable, from } from 'rxjs';

/** What the sign-in form shows filled in. */
export interface PrefilledUserInfo {
  username: string;
  companyId: string;
  /** Present when the user signed in with it. */
  email?: string;
}

const PREFILL_KEY = 'PREFILL_KEY';

type UserName = Readonly<{ companyId: string; username: string }>;
const userKey = ({ companyId, username }: UserName) => `${companyId}${username}`.toLowerCase();

/** Remembers who signed in on this device: one user for the form, and a copy for each user. */
@Injectable({ providedIn: 'root' })
export class PrefillUserInfoService {
  private readonly storage = inject(ShellPluginsService).getSecureStorage();

  async storeUserInfo(info: PrefilledUserInfo, remember: boolean): Promise<void> {
    if (!remember) {
      return this.clearPrefilledUserInfo();
    }
    const text = JSON.stringify(info);
    await this.storage.set(PREFILL_KEY, text);
    await this.storage.set(userKey(info), text);
  }

  removeUserInfo(user: UserName): Promise<void> {
    return this.storage.remove(userKey(user));
  }

  clearPrefilledUserInfo(): Promise<void> {
    return this.storage.remove(PREFILL_KEY);
  }

  /** The remembered user as JSON text. */
  getPrefilledUserInfo(): Observable<string | null> {
    return from(this.storage.get(PREFILL_KEY));
  }

  /** Puts this user into the form when remembered before, and otherwise nobody. */
  async isUserExistInStorage(user: UserName): Promise<boolean> {
    const text = await this.storage.get(userKey(user));
    if (text === null) {
      await this.clearPrefilledUserInfo();
      return false;
    }
    await this.storage.set(PREFILL_KEY, text);
    return true;
  }
}
