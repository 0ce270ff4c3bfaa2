import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { Router } from '@angular/router';
import { isInMobileShell } from '@app/core/mobile/platform';

/** The mobile app may have been opened by a link, which arrives a little later and wins. */
const LAUNCH_LINK_MS = 1000;

/** Leads to the sign-in page, and with it into the client. */
@Component({
  selector: 'trelva-redirect-route',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RedirectRouteComponent {
  constructor() {
    const router = inject(Router);
    const timer = setTimeout(
      () => void router.navigateByUrl('/login', { replaceUrl: true }),
      isInMobileShell() ? LAUNCH_LINK_MS : 0,
    );
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }
}
