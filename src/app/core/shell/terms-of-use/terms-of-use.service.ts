import { Injectable, inject } from '@angular/core';
import { DialogService } from '@app/shared/dialog/dialog.service';
import { Observable, defer, map, switchMap } from 'rxjs';

/** Asks the user of the current account to accept the company's terms of use. */
@Injectable({ providedIn: 'root' })
export class TermsOfUseService {
  readonly #dialog = inject(DialogService);

  /** Yields whether the user agreed. The question stays until it is answered. */
  getUserConfirmation(isFirstTime: boolean): Observable<boolean> {
    return defer(() => import('./terms-modal.component')).pipe(
      switchMap(({ TermsModalComponent }) =>
        this.#dialog
          .open(TermsModalComponent, { data: { isFirstTime }, disableClose: true, closeOnNavigation: false })
          .afterClosed(),
      ),
      map(hasAgreed => hasAgreed === true),
    );
  }
}
