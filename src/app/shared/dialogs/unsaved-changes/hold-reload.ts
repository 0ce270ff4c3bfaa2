import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';

/** The browser asks before it reloads or closes the page. Call it where `inject()` works. */
export function holdReloadWhile(hasChanges: () => boolean): void {
  fromEvent(window, 'beforeunload')
    .pipe(takeUntilDestroyed())
    .subscribe(unload => {
      if (hasChanges()) {
        unload.preventDefault();
      }
    });
}
