import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { UserNotices } from '@app/core/session/user-notices';
import { VersionService } from '@app/core/start/version.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { distinctUntilChanged, filter, map, skip, switchMap, timer } from 'rxjs';

/** Offers to load the page anew whenever another version of the client has been published. */
export function watchVersion(reload = () => location.reload()): void {
  const versions = inject(VersionService);
  const notices = inject(UserNotices);
  timer(0, APP_CONSTANTS.intervalInMsForVersion)
    .pipe(
      switchMap(() => versions.getVersion()),
      map(({ webVersion }) => webVersion.trim()),
      filter(version => version !== 'unknown'),
      distinctUntilChanged(),
      // The first one is the version that runs here.
      skip(1),
      takeUntilDestroyed(),
    )
    .subscribe({
      next: version => {
        console.debug(`New version available: ${version}`);
        void notices.offerReload().then(isWanted => isWanted && reload());
      },
      error: (error: Error) => console.error(`Could not fetch version information (${error.message})`),
    });
}
