import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { objectAddress } from '@app/core/util/object-address';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { Store } from '@ngrx/store';
import { selectCurrentChannelId } from '../state';

/**
 * Leads through the panel beside the open conversation. On a large screen the address stays the
 * conversation's; on a small one the panel's pages cover it, and "back" leads out of them.
 */
export class SidePanel {
  private readonly router = inject(Router);
  private readonly channelId = inject(Store).selectSignal(selectCurrentChannelId);

  readonly isBeside = isLargeScreen();

  open(page: 'details' | 'medias/files'): void {
    void this.router.navigateByUrl(`${this.conversation()}/(side:info/${page})`, {
      skipLocationChange: this.isBeside(),
    });
  }

  close(): void {
    void this.router.navigateByUrl(this.conversation(), { replaceUrl: true });
  }

  private conversation(): string {
    return objectAddress('channel', this.channelId());
  }
}
