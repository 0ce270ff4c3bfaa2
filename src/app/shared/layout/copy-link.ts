/*
 * Fetches its services once, so it has to be called in an injection context; the function it
 * returns can run later, as in a click handler.
 */
import { inject } from '@angular/core';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';

/** Puts a web address on the clipboard, and says whether that worked. */
export function injectCopyLink(): (address: string) => Promise<void> {
  const plugins = inject(ShellPluginsService);
  const notices = inject(SnackBarNotificationService);
  return async address => {
    // A failed write ends in the notice, not in a rejected promise.
    try {
      await plugins.getClipboard().write({ string: address });
      notices.success('copy_link_success');
    } catch {
      notices.error('copy_link_fail');
    }
  };
}
