/*
 * Keeps, in memory, a set of unread sections per account. Events on the bus add to these sets and
 * take from them, and the icon of the page is redrawn after such an event from the state of the
 * current account. Writing goes to the keys of both the username and the e-mail address, while
 * reading looks up just the name it is given. A sign-in that begins empties everything.
 */
import { DOCUMENT, Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { enumOf } from '@app/api/model/enum-of';
import { UnreadSection } from '@app/core/events/bus-event';
import { EventBusService } from '@app/core/events/event-bus.service';
import { UserService } from '@app/core/session/user/user.service';
import { PageVisibilityService } from './page-visibility.service';

export const Sections = enumOf('NEWS', 'CHAT', 'QUIZZES', 'LEARNERS_TAB', 'VIDEO_REVIEW', 'STREAMS');

/**
 * Compared as prefixes of the current address, so `/home/3` counts as `NEWS` being open. The type
 * demands an entry for each section.
 */
const ROUTES: Record<UnreadSection, string> = {
  NEWS: '/home',
  CHAT: '/messages',
  QUIZZES: '/game',
  LEARNERS_TAB: '/learn',
  VIDEO_REVIEW: '/coaching/reviews',
  STREAMS: '/streams',
};

interface User {
  userId?: number;
  companyId?: string;
  username?: string;
  email?: string;
}

/**
 * The name is compared without regard to case, the company as it stands: `Ann` of `acme` becomes
 * `__ann_acme`. Leaving `name` out, or passing undefined, falls back to the username.
 */
const unreadKey = ({ companyId, username }: User, name = username) => `__${name?.toLowerCase()}_${companyId}`;

/** Which sections hold something new for which account, and the dot on the page's icon that says so. */
@Injectable({ providedIn: 'root' })
export class UnreadFlags {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly users = inject(UserService);
  private readonly visibility = inject(PageVisibilityService);
  private readonly flags = new Map<string, Set<UnreadSection>>();

  constructor() {
    const bus = inject(EventBusService);
    bus.on('login-started').subscribe(() => this.clear());
    bus
      .on('markNotificationUnread')
      .subscribe(({ payload }) => this.markUnread(payload.section, payload.user));
    bus.on('markNotificationRead').subscribe(({ payload }) => this.markRead(payload.section, payload.user));
    // Subscribed after the handlers that change the flags, because `showFavicon` reads what they
    // have written.
    for (const type of ['markNotificationUnread', 'markNotificationRead'] as const) {
      bus.on(type).subscribe(() => this.showFavicon());
    }
  }

  clear(): void {
    this.flags.clear();
  }

  /** Not for what the user is looking at. */
  markUnread(section: UnreadSection, user: User): void {
    const isOpen = this.router.url.startsWith(ROUTES[section]) && this.users.isCurrentUser(user);
    // An open chat still gets its mark while the page is hidden, since nobody sees the message
    // arrive. Other sections stay unmarked while they are open.
    if (!isOpen || (section === Sections.CHAT && !this.visibility.isPageVisible())) {
      this.flagsOf(user).forEach(flags => flags.add(section));
    }
  }

  markRead(section: UnreadSection, user: User): void {
    this.flagsOf(user).forEach(flags => flags.delete(section));
  }

  isUnread(section: UnreadSection, user: User): boolean {
    return !!this.flags.get(unreadKey(user))?.has(section);
  }

  isAccountUnread(user: User): boolean {
    // Asks for the size and not for the key, because `flagsOf` leaves empty sets behind, even when
    // something is marked as read.
    return !!this.flags.get(unreadKey(user))?.size;
  }

  hasUnread(): boolean {
    return this.isAccountUnread(this.users.currentUser);
  }

  /** An account may also have signed in by its e-mail address. */
  private flagsOf(user: User): Set<UnreadSection>[] {
    // `||` turns an empty address into undefined, so that the default of `unreadKey` applies. Both
    // keys are then the same, and the second round finds the set that the first one stored.
    return [unreadKey(user), unreadKey(user, user.email || undefined)].map(key => {
      const flags = this.flags.get(key) ?? new Set();
      this.flags.set(key, flags);
      return flags;
    });
  }

  private showFavicon(): void {
    const icon = this.document.querySelector('link[rel="icon"]');
    icon?.setAttribute('type', 'image/png');
    icon?.setAttribute('sizes', '32x32');
    icon?.setAttribute('href', `assets/images/favicon-32x32${this.hasUnread() ? '-noti' : ''}.png`);
  }
}
