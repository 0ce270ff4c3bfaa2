import { Injectable, Injector, inject } from '@angular/core';
import { Observable, defer, map, switchMap } from 'rxjs';
import { openDialog } from '../open-dialog';

/** Asks the user of the current account to accept the company's terms of use. */
@Injectable({ providedIn: 'root' })
export class TermsOfUseService {
  readonly #injector = inject(Injector);

  /** Yields whether the user agreed. The question stays until it is answered. */
  getUserConfirmation(isFirstTime: boolean): Observable<boolean> {
    return defer(() =>
      openDialog(this.#injector, () => import('./terms-modal.component').then(m => m.TermsModalComponent), {
        data: { isFirstTime },
        disableClose: true,
        closeOnNavigation: false,
      }),
    ).pipe(
      switchMap(dialog => dialog.afterClosed()),
      map(hasAgreed => hasAgreed === true),
    );
  }
}
