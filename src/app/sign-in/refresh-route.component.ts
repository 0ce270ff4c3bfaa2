import { DOCUMENT, Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { showStartLoader } from '@app/core/session/start-loader';
import { VisitService } from '@app/core/session/visit.service';

/**
 * How every change of accounts ends: the page loads anew, which closes all sockets and forgets the
 * previous account's data, and the account used last signs in again.
 */
@Component({
  selector: 'trelva-refresh-route',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RefreshRouteComponent {
  constructor() {
    showStartLoader(true);
    inject(VisitService).goOn();
    // With the address to go on at, if there is one.
    const login = inject(Router).createUrlTree(['/login'], { queryParamsHandling: 'preserve' });
    inject(DOCUMENT).location.replace(inject(Location).prepareExternalUrl(login.toString()));
  }
}
