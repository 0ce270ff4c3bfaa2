/*
 * Listens to the mobile shell for links and tapped push messages, and leads the ones it accepts to
 * the router. A link first passes clientAddress(), which drops foreign hosts and rewrites the
 * short "/hi" form; a push message gets its route from pushMessageRoute(). Both end in
 * redirectTo(), which decides by the path whether to navigate. Nothing is registered until
 * initEventListeners() runs inside the shell.
 */
import { ApplicationRef, Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { settings } from '@app/core/start/settings';
import { isInMobileShell } from './platform';
import { pushMessageRoute } from '@app/core/notifications/push-message-route';
import { ShellPluginsService } from './shell-plugins.service';

/** Turns links and notifications that open the app into navigations inside the client. */
@Injectable({ providedIn: 'root' })
export class ShellEventsService {
  private readonly application = inject(ApplicationRef);
  private readonly plugins = inject(ShellPluginsService);
  private readonly router = inject(Router);
  private isInit = false;

  initEventListeners(): void {
    if (this.isInit || !isInMobileShell()) {
      return;
    }
    // Set before anything asynchronous starts, so that a second call can't register the listeners
    // twice.
    this.isInit = true;
    const app = this.plugins.getApp();
    void app.getLaunchUrl().then(launch => {
      // Read when the launch link arrives, not when it was asked for: a user who has moved on by
      // then stays where they are.
      if (this.router.url.startsWith('/auth/redirect')) {
        this.followLink(launch?.url);
      }
    });
    void app.addListener('appUrlOpen', ({ url }) => this.followLink(url));
    // Reports each address that the in-app browser passes through; those on foreign hosts or other
    // paths drop out further on.
    void this.plugins.getInAppBrowser().addListener('urlChangeEvent', ({ url }) => this.followLink(url));
    void this.plugins
      .getPushNotifications()
      .addListener('pushNotificationActionPerformed', ({ notification }) => {
        const route = pushMessageRoute(notification.data);
        if (route) {
          void this.redirectTo(route);
        }
      });
  }

  /** Only the pages by which users sign in are opened from outside. */
  async redirectTo(address: string): Promise<void> {
    // The name must end at "/", "?", "#" or the end of the address: "/login?redirect=%2Fhome"
    // passes, "/authors" doesn't. Routes of push messages have to pass as well.
    if (!/^\/(auth|jwt-login|login)(?=[/?#]|$)/.test(address)) {
      return;
    }
    if (address.startsWith('/jwt-login')) {
      // The sign-on in the in-app browser ends here.
      await this.plugins
        .getInAppBrowser()
        .close()
        .catch((error: unknown) => console.error(error));
    }
    await this.application.whenStable();
    await this.router.navigateByUrl(address);
  }

  private followLink(link: string | undefined): void {
    const address = link && clientAddress(link);
    if (address) {
      void this.redirectTo(address);
    }
  }
}

/** The address inside the client that a link to one of the client's own hosts stands for. */
function clientAddress(link: string): string | undefined {
  // The URL constructor throws on such text, and no caller here would catch that.
  if (!URL.canParse(link)) {
    return undefined;
  }
  const { host, pathname, search, hash, searchParams } = new URL(link);
  // The host includes a port, so "localhost:4200" and "localhost" are different entries.
  if (host !== location.host && !settings.clientHosts.includes(host)) {
    return undefined;
  }
  if (pathname !== '/hi') {
    return `${pathname}${search}${hash}`;
  }
  // Reading decodes the values and URLSearchParams encodes them again, so "a%26b%23" reaches the
  // page unchanged. If either value is missing or empty, the link is ignored.
  const companyId = searchParams.get('c');
  const token = searchParams.get('t');
  return companyId && token ? `/auth/hi?${new URLSearchParams({ companyId, token }).toString()}` : undefined;
}
