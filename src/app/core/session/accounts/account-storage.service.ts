/*
 * Keeps a small JSON record for each account in the secure storage, under the account's id. Writes
 * queue up behind one another, and a read waits for the writes requested before it, so it sees
 * their result.
 */
import { Injectable, inject } from '@angular/core';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { Observable, from } from 'rxjs';
import { accountId } from './stored-account';

export enum RPCAutoPlayStatus {
  ACTIVATED = 'ACTIVATED',
  DEACTIVATED = 'DEACTIVATED',
}

export interface AudioSettings {
  narratorVoice?: string;
  pausedTime?: number;
  playbackSpeed?: number;
}

/** What the client remembers for each account on this device. */
export interface AccountData {
  /** The release whose note the account has seen. */
  releaseNoteDate?: string;
  /** By learning content. */
  audioSettings?: [learningContentId: number, settings: AudioSettings][];
  RPCAutoPlay?: RPCAutoPlayStatus;
}

type AccountName = Readonly<{ companyId: string; username: string }>;

@Injectable({ providedIn: 'root' })
export class AccountStorageService {
  private readonly storage = inject(ShellPluginsService).getSecureStorage();
  /**
   * The end of the queue. It never rejects, because each write's error is caught and logged;
   * otherwise one failure would block all that follow.
   */
  private lastWrite: Promise<void> = Promise.resolve();

  /** Changes the given fields and keeps the others. */
  setAccountData(account: AccountName, data: AccountData): void {
    const write = async () => {
      // Read inside the queue, so that two changes in a row don't overwrite each other's fields.
      const known = await this.read(account);
      await this.storage.set(
        accountId(account.companyId, account.username),
        JSON.stringify({ ...known, ...data }),
      );
    };
    this.lastWrite = this.lastWrite.then(write).catch((error: unknown) => console.error(error));
  }

  getAccountData(account: AccountName): Observable<AccountData | undefined> {
    return from(this.lastWrite.then(() => this.read(account)));
  }

  private async read({ companyId, username }: AccountName): Promise<AccountData | undefined> {
    const text = await this.storage.get(accountId(companyId, username));
    try {
      // A missing entry is parsed as `null` and given back as `undefined`.
      return (JSON.parse(text ?? 'null') as AccountData | null) ?? undefined;
    } catch {
      // Damaged text counts as no data, so the next write replaces it.
      return undefined;
    }
  }
}
