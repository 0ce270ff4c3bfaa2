import { LiveAnnouncer } from '@angular/cdk/a11y';
import {
  ApplicationRef,
  EnvironmentInjector,
  ErrorHandler,
  Injectable,
  createComponent,
  inject,
  inputBinding,
  outputBinding,
} from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { AsyncSubject, Observable, filter, firstValueFrom, take, takeUntil } from 'rxjs';
import { HttpErrorResponse } from '@angular/common/http';
import { TextParams, UiText } from '@app/core/language/text-key';
import { RequestOutcomes } from '@app/core/session/request-outcomes';
import { notSaved } from '@app/shared/forms/not-saved';
import {
  SnackBarNotificationComponent,
  SnackBarNotificationData,
  SnackBarNotificationResult,
  SnackBarNotificationType,
} from './snack-bar-notification.component';

export type {
  SnackBarNotificationData,
  SnackBarNotificationResult,
  SnackBarNotificationType,
} from './snack-bar-notification.component';

/** What a notice says about a failure: always the same, or what fits the error. */
export type FailureText = UiText | ((error: unknown) => UiText);

const DURATION = 4000;

/** The short notices that tell how an action ended. One is on screen at a time; a new one replaces it. */
@Injectable({ providedIn: 'root' })
export class SnackBarNotificationService {
  private readonly application = inject(ApplicationRef);
  private readonly injector = inject(EnvironmentInjector);
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);
  private readonly announcer = inject(LiveAnnouncer);
  private readonly errors = inject(ErrorHandler);
  private readonly requests = inject(RequestOutcomes);

  private onScreen?: { closed$: Observable<SnackBarNotificationResult>; close: () => void };

  success(message: UiText, params?: TextParams): void {
    this.addSnackBarNotification({ message, params }, 'success');
  }

  warning(message: UiText, params?: TextParams): void {
    this.addSnackBarNotification({ message, params }, 'warning');
  }

  /** For what the client itself refuses. What was thrown goes to `failure`. */
  error(message: UiText, params?: TextParams): void {
    this.addSnackBarNotification({ message, params }, 'error');
  }

  /**
   * Tells that an action failed, until the same succeeds. What is no failed request is a fault of ours, and is
   * reported too.
   */
  failure(error: unknown, text: FailureText = notSaved): void {
    const message = typeof text === 'function' ? text(error) : text;
    const notice = this.addSnackBarNotification({ message }, 'error');
    if (error instanceof HttpErrorResponse) {
      this.requests
        .successAfter(error)
        .pipe(takeUntil(notice))
        .subscribe(() => this.removeSnackBarNotification(notice));
    } else {
      this.errors.handleError(error);
    }
  }

  /**
   * Shows a notice, and tells once how it was closed. An "action" notice stays until it is closed or the
   * user goes to another page; `keepOnNavigation` lets it stay even then.
   */
  addSnackBarNotification(
    data: SnackBarNotificationData,
    type: SnackBarNotificationType,
    keepOnNavigation = false,
  ): Observable<SnackBarNotificationResult> {
    this.onScreen?.close();

    const closed = new AsyncSubject<SnackBarNotificationResult>();
    const closed$ = closed.asObservable();
    const close = (result: SnackBarNotificationResult = { dismissedByAction: false }) => {
      if (this.onScreen?.closed$ === closed$) {
        this.onScreen = undefined;
        notice.destroy();
        closed.next(result);
        closed.complete();
      }
    };
    const notice = createComponent(SnackBarNotificationComponent, {
      environmentInjector: this.injector,
      bindings: [inputBinding('data', () => ({ ...data, type })), outputBinding('closed', close)],
    });
    this.onScreen = { closed$, close };
    this.application.attachView(notice.hostView);
    const element: HTMLElement = notice.location.nativeElement;
    document.body.append(element);
    element.showPopover?.();
    void this.announcer.announce(
      this.translate.instant(data.message, data.params),
      type === 'error' ? 'assertive' : 'polite',
    );

    if (type !== 'action') {
      const timer = setTimeout(close, DURATION);
      closed$.subscribe(() => clearTimeout(timer));
    } else if (!keepOnNavigation) {
      this.router.events
        .pipe(
          filter(event => event instanceof NavigationEnd),
          // Something may only have opened beside the page.
          filter(() => !this.router.currentNavigation()?.extras.skipLocationChange),
          take(1),
          takeUntil(closed$),
        )
        .subscribe(() => close());
    }
    return closed$;
  }

  get isFree(): boolean {
    return !this.onScreen;
  }

  /** Waits until nothing is on screen: for what may come later and would push a notice away. */
  async whenFree(): Promise<void> {
    while (this.onScreen) {
      await firstValueFrom(this.onScreen.closed$);
    }
  }

  /** Closes the notice that `addSnackBarNotification` answered with, unless another has replaced it. */
  removeSnackBarNotification(notice: Observable<SnackBarNotificationResult>): void {
    if (this.onScreen?.closed$ === notice) {
      this.onScreen.close();
    }
  }
}
