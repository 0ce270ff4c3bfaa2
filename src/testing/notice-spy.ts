/*
 * Replaces the notice service by an object that hands each notice to a function of the test.
 */
import { Provider } from '@angular/core';
import {
  SnackBarNotificationData,
  SnackBarNotificationService,
  SnackBarNotificationType,
} from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { NEVER, isObservable } from 'rxjs';

/** For tests without a page: every notice goes to `spy` in place of the screen. */
export function provideNoticeSpy(
  spy: (data: SnackBarNotificationData, type: SnackBarNotificationType) => unknown,
): Provider {
  // Inheriting from the prototype keeps the service's methods without running its constructor.
  const notices: unknown = Object.create(SnackBarNotificationService.prototype, {
    addSnackBarNotification: {
      value: (...notice: Parameters<typeof spy>) => {
        const closed = spy(...notice);
        // A spy that returns an observable decides when the notice closes; after any other result
        // it never does.
        return isObservable(closed) ? closed : NEVER;
      },
    },
    requests: { value: { successAfter: () => NEVER } },
    errors: { value: { handleError: console.error } },
  });
  return { provide: SnackBarNotificationService, useValue: notices };
}
