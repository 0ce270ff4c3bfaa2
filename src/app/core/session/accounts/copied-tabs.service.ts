import { Injectable, inject } from '@angular/core';
import { isInMobileShell } from '@app/core/mobile/platform';
import { AccountsStorageService } from './accounts-storage.service';
import { StoredAccount } from './stored-account';

/** How long a copy may take to answer. */
const ANSWER_WITHIN_MS = 1000;

type Tokens = Pick<StoredAccount, 'accessToken' | 'refreshToken' | 'issuedAt'>;

/**
 * Where accounts end with the tab, a copied tab has a record of its own, and the first to renew the tokens would
 * end the session of the others. So they tell each other, in memory. Each account has a channel that only those
 * tabs listen to which hold its record.
 */
@Injectable({ providedIn: 'root' })
export class CopiedTabsService {
  private readonly accounts = inject(AccountsStorageService);
  private readonly channels = new Map<string, BroadcastChannel>();

  /** A tab that the browser had put to sleep learns here what it has missed. */
  async init(): Promise<void> {
    if (!isInMobileShell()) {
      (await this.accounts.getAccounts()).forEach(account => this.share(account));
    }
  }

  /** Called whenever the account has new tokens. */
  share({ id, isSession, accessToken, refreshToken, issuedAt }: StoredAccount): void {
    if (isSession) {
      const tokens: Tokens = { accessToken, refreshToken, issuedAt };
      this.channelOf(id).postMessage(tokens);
    }
  }

  /** The account with the tokens of a copy that has renewed them while this tab was asleep or closed. */
  async findNewer(account: StoredAccount): Promise<StoredAccount | undefined> {
    if (!account.isSession) {
      return undefined;
    }
    this.share(account);
    await new Promise(resolve => setTimeout(resolve, ANSWER_WITHIN_MS));
    const own = await this.accounts.getAccountById(account.id);
    return own?.refreshToken === account.refreshToken ? undefined : own;
  }

  private channelOf(id: string): BroadcastChannel {
    const known = this.channels.get(id);
    if (known) {
      return known;
    }
    const channel = new BroadcastChannel(`marlune-account ${id}`);
    channel.onmessage = ({ data }: MessageEvent<Tokens>) => void this.compare(id, data);
    this.channels.set(id, channel);
    return channel;
  }

  /** The latest tokens win: those of the others are taken over, or get ours for an answer. */
  private async compare(id: string, tokens: Tokens): Promise<void> {
    const own = await this.accounts.getAccountById(id);
    const [ownTime, time] = [own?.issuedAt ?? 0, tokens.issuedAt ?? 0];
    if (!own?.isSession) {
      this.channels.get(id)?.close();
      this.channels.delete(id);
    } else if (time > ownTime) {
      const updated = await this.accounts.updateAccount(id, tokens);
      if (updated) {
        this.accounts.useTokens(updated);
      }
    } else if (time < ownTime) {
      this.share(own);
    }
  }
}
