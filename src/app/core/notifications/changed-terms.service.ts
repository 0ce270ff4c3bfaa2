import { ErrorHandler, Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { EMPTY, catchError, defer, exhaustMap, filter, tap } from 'rxjs';
import { EventBusService } from '../events/event-bus.service';
import { ofCurrentAccount } from '../events/of-current-account';
import { AccountActions, CurrentEnterpriseActions } from '../store';
import { NotificationPrompts } from './notification-prompts';

/** Asks the current user to accept changed terms of use, and signs out who refuses them. */
@Injectable({ providedIn: 'root' })
export class ChangedTermsService {
  private readonly changes$ = inject(EventBusService).on('TERMS_OF_USE_CHANGED').pipe(ofCurrentAccount());
  private readonly errors = inject(ErrorHandler);
  private readonly prompts = inject(NotificationPrompts);
  private readonly store = inject(Store);

  /** Called once, when somebody has signed in. */
  init(): void {
    this.changes$
      .pipe(
        tap(({ payload: { enterprise } }) =>
          this.store.dispatch(
            CurrentEnterpriseActions.setCurrentEnterpriseTermsOfUse({ termsOfUse: enterprise?.termsOfUse }),
          ),
        ),
        // An open dialog shows the newest terms by itself.
        exhaustMap(() =>
          defer(() => this.prompts.confirmChangedTerms()).pipe(
            catchError((error: unknown) => {
              this.errors.handleError(error);
              return EMPTY;
            }),
          ),
        ),
        filter(isAccepted => !isAccepted),
      )
      .subscribe(() => this.store.dispatch(AccountActions.unsubscribePNAndLogout()));
  }
}
