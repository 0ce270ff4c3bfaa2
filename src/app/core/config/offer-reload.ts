import { inject } from '@angular/core';
import { NavigationError } from '@angular/router';
import { UserNotices } from '../authentication/user-notices';

/** After a release the files of an older page are gone: an area that can't be loaded needs the new page. */
export function offerReload({ error, url }: NavigationError): void {
  if (!isMissingFile(error)) {
    return;
  }
  void inject(UserNotices)
    .offerReload()
    .then(isWanted => {
      if (isWanted) {
        location.assign(url);
      }
    });
}

/** How Chromium, Firefox and Safari say that a module could not be loaded. */
function isMissingFile(error: unknown): boolean {
  return (
    error instanceof TypeError &&
    /dynamically imported module|importing a module script failed/i.test(error.message)
  );
}
