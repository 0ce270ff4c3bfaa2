import { Injectable, inject } from '@angular/core';
import { Observable, defer, map, switchMap } from 'rxjs';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';

export const loadTermsDialog = () => import('./terms-modal.component');

/** Asks the user of the current account to accept the company's terms of use. */
@Injectable({ providedIn: 'root' })
export class TermsOfUseService {
  readonly #dialogs = inject(DialogService);

  /** Yields whether the user agreed. The question stays until it is answered. */
  getUserConfirmation(isFirstTime: boolean): Observable<boolean> {
    // Loaded here: code that doesn't arrive is a failure, and must not pass for a refusal.
    return defer(loadTermsDialog).pipe(
      switchMap(({ TermsModalComponent }) =>
        this.#dialogs.open(TermsModalComponent, { data: { isFirstTime } }),
      ),
      map(hasAgreed => hasAgreed === true),
    );
  }
}
