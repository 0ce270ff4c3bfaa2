import { Injectable, inject } from '@angular/core';
import { UserNotices } from '@app/core/session/user-notices';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { defer, lastValueFrom, map, retry, timer } from 'rxjs';
import { VersionService } from './version.service';

/** Angular's code for a part of a page that could not be loaded. */
const DEFERRED_PART_FAILED = -750;

/** Offers the new page when something can't be loaded: after a release the files of an older page are gone. */
@Injectable({ providedIn: 'root' })
export class ReloadOfferService {
  private readonly notices = inject(UserNotices);
  private readonly versions = inject(VersionService);
  private isOffering = false;
  /** The page that the user wanted last and didn't get. */
  private wanted?: string;

  async offerAfter(error: unknown, page?: string): Promise<void> {
    if (isMissingFile(error)) {
      await this.offer(page);
    }
  }

  async offer(page?: string): Promise<void> {
    this.wanted = page ?? this.wanted;
    if (this.isOffering) {
      return;
    }
    this.isOffering = true;
    await this.waitForServer();
    const isAccepted = await this.notices.offerReload();
    this.isOffering = false;
    if (isAccepted) {
      location.assign(this.wanted ?? location.href);
    }
    this.wanted = undefined;
  }

  /** Without a line, a reload would take away the page that is still there. */
  private waitForServer(): Promise<void> {
    return lastValueFrom(
      defer(() => this.versions.getVersion()).pipe(
        map(({ webVersion }) => {
          if (webVersion === 'unknown') {
            throw new Error('The server is out of reach');
          }
        }),
        retry({
          delay: (_, attempt) => {
            if (attempt === 1) {
              this.notices.showError('offline_warning');
            }
            return timer(APP_CONSTANTS.reloginTimeoutMs);
          },
        }),
      ),
    );
  }
}

function isMissingFile(error: unknown): boolean {
  return (
    (error instanceof Error && 'code' in error && error.code === DEFERRED_PART_FAILED) ||
    // How Chromium, Firefox and Safari say that a module could not be loaded.
    (error instanceof TypeError &&
      /dynamically imported module|importing a module script failed/i.test(error.message))
  );
}
