/*
 * Decides whether auto-play is on from the account's stored setting and the choice made since. A
 * toggle updates the signal and the storage together. The object has to be made in an injection
 * context.
 */
import { computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AccountStorageService } from '@app/core/session/accounts/account-storage.service';
import { selectCurrentUser } from '@app/core/store';
import { Store } from '@ngrx/store';
import { RPCAutoPlayStatus } from '@app/core/session/accounts/account-storage.service';

/** Whether the chatbot speaks by itself; each account remembers it on this device. */
export class AutoPlay {
  private readonly storage = inject(AccountStorageService);
  /**
   * The user is read once, so the setting stays tied to the account that was current at that
   * moment.
   */
  private readonly user = inject(Store).selectSignal(selectCurrentUser)();
  private readonly account = { companyId: this.user.companyId ?? '', username: this.user.username ?? '' };
  private readonly stored = toSignal(this.storage.getAccountData(this.account));
  private readonly chosen = signal<boolean | undefined>(undefined);

  /**
   * A choice of false also beats the stored setting, as only undefined falls through. Until the
   * storage answers, the result is false.
   */
  readonly isOn = computed(() => this.chosen() ?? this.stored()?.RPCAutoPlay === RPCAutoPlayStatus.ACTIVATED);

  onToggle(isOn: boolean): void {
    this.chosen.set(isOn);
    this.storage.setAccountData(this.account, {
      RPCAutoPlay: isOn ? RPCAutoPlayStatus.ACTIVATED : RPCAutoPlayStatus.DEACTIVATED,
    });
  }
}
