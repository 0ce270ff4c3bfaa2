import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { merge } from 'rxjs';
import { openAnew } from '../util/open-anew';
import { ngAuthenticationService } from '../session/ng-authentication.service';
import { AccountUser, ReceivedMessage } from '../events/bus-event';
import { EventBusService } from '../events/event-bus.service';
import { selectAccountByUser } from '../store';
import { UserService } from '../session/user/user.service';
import { MessageClaims } from './message-claims';
import { NotificationContent, writeNotification } from './notification-content';
import { NotificationPrompts } from './notification-prompts';

const EVENTS = [
  'USER_ADDED_TO_TEAM',
  'USER_REMOVED_FROM_TEAM',
  'TEAM_DELETED',
  'NEW_REVIEW_REQUEST',
  'REVIEW_REQUEST_COMPLETED',
  'SURVEY_AVAILABLE',
  'SYSTEM_NEWS_COMMENT',
  'NEWS_ATTACHMENTS',
  'STREAM_POST',
  'STREAM_POST_COMMENT',
  'MessageDTO',
] as const;

/** The day on which the user last answered the offer of notifications: once a day is enough. */
const OFFERED_KEY = 'marlune-notifications-offered';

/** Raises browser notifications for the messages of all signed-in accounts. */
@Injectable({ providedIn: 'root' })
export class NotificationsService {
  private readonly authentication = inject(ngAuthenticationService);
  private readonly bus = inject(EventBusService);
  private readonly prompts = inject(NotificationPrompts);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);
  private readonly claims = new MessageClaims();
  /** What arrives while the user is asked waits for the same answer. */
  private offering?: Promise<void>;

  /** Called once, when somebody has signed in. */
  init(): void {
    merge(...EVENTS.map(type => this.bus.on(type))).subscribe(({ payload }) => void this.announce(payload));
  }

  private async announce(message: ReceivedMessage): Promise<void> {
    const { receivedForUser: account, ...content } = message;
    const isCurrent = this.users.isCurrentUser(account);
    const notification = writeNotification(message, isCurrent, (key, params) =>
      this.translate.instant(key, params),
    );
    if (!notification || !('Notification' in globalThis)) {
      return;
    }
    const isVisible = document.visibilityState === 'visible';
    const isOnScreen = message.messageType === 'CHAT' && isVisible && this.router.url.startsWith('/messages');
    // A tab that shows the chat comes first and stays silent for all; then the one that the user looks at.
    const patience = isOnScreen ? 0 : (isVisible ? 100 : 300) + (isCurrent ? 0 : 100);
    const name = JSON.stringify([account.companyId, account.userId, content]);
    if ((await this.claims.claim(name, patience)) && !isOnScreen) {
      await this.notifyMe(notification, account);
    }
  }

  /** Browsers ask for their permission only after a click, and a user who is surprised says no for good. */
  private async notifyMe(notification: NotificationContent, account: AccountUser): Promise<void> {
    // Without the permission it shows nothing, and tells whether the browser could.
    if (Notification.permission === 'default' && createNotification('')) {
      await (this.offering ??= this.offer().finally(() => (this.offering = undefined)));
    }
    if (Notification.permission === 'granted') {
      this.show(notification, account);
    }
  }

  private async offer(): Promise<void> {
    const today = new Date().toDateString();
    if (localStorage.getItem(OFFERED_KEY) !== today) {
      const isWanted = await this.prompts.offerNotifications();
      localStorage.setItem(OFFERED_KEY, today);
      if (isWanted) {
        await Notification.requestPermission();
      }
    }
  }

  private show({ title, body, goTo }: NotificationContent, account: AccountUser): void {
    const { userId, companyId, username = '' } = account;
    const connected = this.store.selectSignal(selectAccountByUser(userId, companyId))();
    const notification = createNotification(title.length > 64 ? `${title.slice(0, 60)}...` : title, {
      body: body.length > 95 ? `${body.slice(0, 95)}...` : body,
      icon: connected?.enterpriseLogoUrl,
    });
    if (!notification) {
      return;
    }
    notification.onclick = async () => {
      window.focus();
      if (this.users.isCurrentUser(account)) {
        // A question about the way to another page counts for this one, too.
        const isAsking = !!this.router.currentNavigation();
        void openAnew(this.router, goTo, true);
        if (!isAsking && !isWriting()) {
          closeDialogs();
        }
      } else if (await this.prompts.mayReload()) {
        await this.authentication.switchAccount(companyId, username);
      }
    };
  }
}

/** Those that the browser's "back" closes. What has an entry of its own in the history goes as the way begins. */
function closeDialogs(): void {
  // `Location` tells them of this as of "back", and the router doesn't listen to it.
  window.dispatchEvent(new Event('hashchange'));
}

/** Something was typed in a dialog, and not only to search: it stays, above the page that opens. */
const isWriting = () =>
  !!document.querySelector(
    'mat-dialog-container .ng-dirty:not(form, mat-form-field, [type=search], [role=combobox])',
  );

/** Yields nothing on Android, where browsers leave notifications to service workers; the client has none. */
function createNotification(title: string, options?: NotificationOptions): Notification | undefined {
  try {
    return new Notification(title, options);
  } catch {
    return undefined;
  }
}
