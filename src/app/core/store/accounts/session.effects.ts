/*
 * Acts on the current account's sign-in and sign-out. On sign-in it registers the device for push
 * messages and tags crash reports with the company. The sign-out with push messages runs in two
 * steps: the device is unregistered, then a logout action is dispatched, which another effect here
 * passes to the authentication service. All push requests go through one helper that swallows
 * errors, so a failed request neither ends an effect nor blocks the sign-out.
 */
import { Injectable, inject } from '@angular/core';
import { DeviceDTO } from '@app/api/model/device-dto';
import { PushNotificationApiService } from '@app/api/push-notification/push-notification-api.service';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { Observable, catchError, defer, map, of, switchMap, tap } from 'rxjs';
import { ngAuthenticationService } from '../../session/ng-authentication.service';
import { CrashReporter } from '../../start/crash-reporter';
import { isInMobileShell } from '../../mobile/platform';
import { ShellPluginsService } from '../../mobile/shell-plugins.service';
import { selectCurrentUserInfo } from '../current-user/current-user.selectors';
import * as AccountActions from './account.actions';

/** Registers this device for the current account's push messages, and carries out the sign-out. */
@Injectable()
export class SessionEffects {
  private readonly actions$ = inject(Actions);
  private readonly authentication = inject(ngAuthenticationService);
  private readonly crashReporter = inject(CrashReporter);
  private readonly plugins = inject(ShellPluginsService);
  private readonly push = inject(PushNotificationApiService);
  /**
   * A signal, so that the sign-out can read the user of that very moment without a subscription.
   */
  private readonly currentUser = inject(Store).selectSignal(selectCurrentUserInfo);

  /**
   * A further sign-in cancels waiting for the earlier registration. The error is caught inside
   * withDevice; if it reached this outer stream, it would disturb the effect itself.
   */
  readonly subscribePushNotification$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AccountActions.connectCurrentAccountSuccess),
        switchMap(() => this.withDevice(device => this.push.subscribeUsingPOST(device))),
      ),
    { dispatch: false },
  );

  readonly tagCrashReports$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AccountActions.connectCurrentAccountSuccess),
        tap(({ account }) => this.crashReporter.setTag('marlune.company_id', account.companyId)),
      ),
    { dispatch: false },
  );

  /**
   * Unregisters the device and leaves the account signed in; the effect below signs out as well.
   */
  readonly unsubscribePushNotification$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AccountActions.unsubscribePushNotification),
        switchMap(() => this.withDevice(device => this.push.unsubscribeUsingPOST(device))),
      ),
    { dispatch: false },
  );

  /** The device is unregistered first, while the account's token still counts. */
  readonly unsubscribePNAndLogout$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AccountActions.unsubscribePNAndLogout),
      switchMap(() => this.withDevice(device => this.push.unsubscribeUsingPOST(device))),
      map(() => AccountActions.logout()),
    ),
  );

  readonly logout$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AccountActions.logout),
        tap(() => {
          const { userId, username, companyId } = this.currentUser();
          // The id is compared with undefined because 0 is a number that a plain truth check would
          // drop. If any of the three is missing, nothing is signed out.
          if (userId !== undefined && username && companyId) {
            void this.authentication.logout(userId, username, companyId);
          }
        }),
      ),
    { dispatch: false },
  );

  /** Yields once, also without a push token and when the request fails: neither may hold up the rest. */
  private withDevice(request: (device: DeviceDTO) => Observable<unknown>): Observable<unknown> {
    // A browser has no device to register here, but must still yield a value, or the logout that
    // waits for it would never be dispatched.
    if (!isInMobileShell()) {
      return of(undefined);
    }
    // defer starts the reading on subscription and turns a thrown error or a rejected promise into
    // a stream error, which catchError below handles just like a failed request.
    return defer(() => this.plugins.getStorage().get({ key: 'fcm_token' })).pipe(
      switchMap(({ value: token }) =>
        token ? request({ token, deviceType: DeviceDTO.DeviceTypeEnum.CAPACITOR }) : of(undefined),
      ),
      catchError((error: unknown) => {
        // The value replaces the error, so that a sign-out goes on while the server can't be
        // reached.
        console.warn('The push registration could not be changed.', error);
        return of(undefined);
      }),
    );
  }
}
