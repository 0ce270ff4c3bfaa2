/*
 * Connects the notification actions to the server. List requests share loadPage, which takes page
 * and filter to one call and turns the answer into a success or failure action. Marking and the
 * bell's dot have calls of their own, and their success actions go out only after the server has
 * answered. The signals give the store's state at the moment an action is handled.
 */
import { Injectable, inject } from '@angular/core';
import { NotificationDTO } from '@app/api/model/notification-dto';
import { NotificationCenterApiService } from '@app/api/notification-center/notification-center-api.service';
import { ofCurrentAccount } from '@app/core/events/of-current-account';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { EMPTY, Observable, catchError, filter, map, mergeMap, of, switchMap, takeUntil } from 'rxjs';
import * as NotificationCenterActions from './notification-center.actions';
import {
  selectFilterReadStatus,
  selectIsNotificationRead,
  selectNotificationCenterIsLoading,
  selectNotificationCenterNotifications,
  selectNotificationCenterPage,
  selectShowBellRedDot,
} from './notification-center.selectors';

const { pageSize } = APP_CONSTANTS;

@Injectable()
export class NotificationCenterEffects {
  private readonly actions$ = inject(Actions);
  private readonly notificationsCenterService = inject(NotificationCenterApiService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly store = inject(Store);
  private readonly page = this.store.selectSignal(selectNotificationCenterPage);
  private readonly notifications = this.store.selectSignal(selectNotificationCenterNotifications);
  private readonly isLoading = this.store.selectSignal(selectNotificationCenterIsLoading);
  private readonly filterReadStatus = this.store.selectSignal(selectFilterReadStatus);
  /**
   * Lets opening the list skip the extra request when there is no dot to clear.
   */
  private readonly showBellRedDot = this.store.selectSignal(selectShowBellRedDot);

  /**
   * A later load drops the answer to an earlier one, so after a quick change from ALL to UNREAD
   * the slower ALL answer can't arrive last and win.
   */
  readonly loadNotificationCenterList$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationCenterActions.loadNotificationCenterList),
      switchMap(({ filterReadStatus }) =>
        this.loadPage(filterReadStatus, notifications =>
          NotificationCenterActions.loadNotificationCenterListSuccess({ notifications }),
        ),
      ),
    ),
  );

  /**
   * A second request for a next page replaces the first one.
   */
  readonly nextNotificationCenterList$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationCenterActions.nextNotificationCenterList),
      switchMap(({ filterReadStatus }) =>
        this.loadPage(filterReadStatus, notifications =>
          NotificationCenterActions.nextNotificationCenterListSuccess({ notifications }),
        ).pipe(
          // The list may show something else by now.
          takeUntil(this.actions$.pipe(ofType(NotificationCenterActions.loadNotificationCenterList))),
        ),
      ),
    ),
  );

  /** Every account's socket tells what is unread; the bell is the current one's. */
  readonly wsHasUnreadNotification$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationCenterActions.wsUnreadNotification),
      ofCurrentAccount(),
      map(({ hasUnreadNotification, unreadNotificationsCount, showBellRedDot }) =>
        NotificationCenterActions.updateUnreadNotification({
          hasUnreadNotification,
          unreadNotificationsCount,
          showBellRedDot,
        }),
      ),
    ),
  );

  /**
   * repeatLoading runs while the array is built, before the success action reaches the reducer, so
   * it sees the loading state as it was when the server answered. Errors are caught inside the
   * inner stream, which leaves the effect listening for the next attempt.
   */
  readonly markAllNotificationRead$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationCenterActions.markAllNotificationRead),
      mergeMap(() =>
        this.notificationsCenterService.markAllAsReadUsingPOST().pipe(
          mergeMap(() => [
            NotificationCenterActions.markAllNotificationReadSuccess(),
            ...this.repeatLoading(),
          ]),
          catchError(error => this.tellFailure(error)),
        ),
      ),
    ),
  );

  /**
   * A notification that is already read is filtered out before any call. Several can be marked in
   * quick succession: mergeMap lets their requests run side by side, where switchMap would drop
   * the earlier answers.
   */
  readonly markNotificationAsRead$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationCenterActions.markNotificationAsRead),
      filter(({ notificationId }) => !this.store.selectSignal(selectIsNotificationRead(notificationId))()),
      mergeMap(({ notificationId }) =>
        this.notificationsCenterService.markNotificationAsReadUsingPOST(notificationId).pipe(
          map(() => NotificationCenterActions.markNotificationAsReadSuccess({ notificationId })),
          catchError(error => this.tellFailure(error)),
        ),
      ),
    ),
  );

  /** Who opens the list has seen that something is new; the dot goes when the server says so. */
  readonly updateNotificationCenterState$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationCenterActions.loadNotificationCenterList),
      filter(() => this.showBellRedDot()),
      mergeMap(() =>
        this.notificationsCenterService.updateNotificationCenterStateUsingPOST().pipe(
          map(() => NotificationCenterActions.updateNotificationCenterBellRedDotSuccess()),
          catchError(() => EMPTY),
        ),
      ),
    ),
  );

  /**
   * The two list effects differ only in the success action, which they pass in as succeed. Both
   * share one failure action, and no notice is shown for it, unlike a failed mark.
   */
  private loadPage(
    filterReadStatus: NotificationCenterActions.FilterReadStatus,
    succeed: (notifications: NotificationDTO[]) => Action,
  ): Observable<Action> {
    // The reducer has handled an action before effects receive it, so page() already includes any
    // change the reducer made for this request.
    return this.notificationsCenterService
      .getNotificationsListUsingGET(filterReadStatus, this.page(), pageSize)
      .pipe(
        map(succeed),
        catchError(() => of(NotificationCenterActions.loadNotificationCenterListFailure())),
      );
  }

  /** A page that is still on its way says what was unread before the mark: it is asked for again. */
  private repeatLoading(): Action[] {
    const filterReadStatus = this.filterReadStatus();
    // With nothing on its way, no answer from before the mark can still arrive, and nothing is
    // asked for again.
    if (!this.isLoading()) {
      return [];
    }
    // Notifications already held mean that a next page was under way; an empty list means it was
    // the first. The repeated action passes through the switchMap of its effect, which drops the
    // outdated answer.
    return [
      this.notifications().length
        ? NotificationCenterActions.nextNotificationCenterList({ filterReadStatus })
        : NotificationCenterActions.loadNotificationCenterList({ filterReadStatus }),
    ];
  }

  /**
   * Hands the error to the notice service and completes without an action, so the state keeps what
   * it had before the failed mark.
   */
  private tellFailure(error: unknown): Observable<never> {
    this.notices.failure(error);
    return EMPTY;
  }
}
