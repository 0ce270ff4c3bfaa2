/*
 * Ties the native shell to the client once at start: the splash screen goes, permission for push
 * is asked, and the listeners are attached. A token that comes with the registration event is
 * stored under TOKEN, and its presence later decides whether a return to the foreground empties
 * the tray. A push that is received is handed on as a local notification, and a tap on that one
 * leads to a page.
 */
import { Injector } from '@angular/core';
import { Router } from '@angular/router';
import { ShellEventsService } from '@app/core/mobile/shell-events.service';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { PushMessageData, pushMessageRoute } from '@app/core/notifications/push-message-route';
import { scheduleLocalNotification } from '@app/core/notifications/schedule-local-notification';

const TOKEN = 'fcm_token';

/** Follows links into the app, and registers the device for push notifications. */
export function startInMobileShell(injector: Injector): void {
  const plugins = injector.get(ShellPluginsService);
  injector.get(ShellEventsService).initEventListeners();
  void plugins.getSplashScreen().hide();

  const app = plugins.getApp();
  const storage = plugins.getStorage();
  const push = plugins.getPushNotifications();
  const local = plugins.getLocalNotifications();

  const register = async () => {
    const isGranted = ({ receive }: { receive: string }) => receive === 'granted';
    // The second question is only put when the first wasn't answered with "granted". Without
    // either, nothing is registered.
    if (isGranted(await push.requestPermissions()) || isGranted(await push.checkPermissions())) {
      await push.register();
    }
  };
  // What the tray still holds can be read in the app now.
  const clearTray = async (isActive: boolean) => {
    if (isActive) {
      await push.removeAllDeliveredNotifications();
    }
  };

  // Not awaited, so the listeners below are requested in the same run, before the answer about
  // permissions can come back.
  register().catch((error: unknown) => console.error(error));
  const keepToken = async (value: string) => {
    await storage.set({ key: TOKEN, value });
    await clearTray((await app.getState()).isActive);
  };
  void push.addListener('registration', ({ value }) => void keepToken(value));
  void push.addListener('registrationError', error => console.error('failed to register token => ', error));
  void push.addListener('pushNotificationReceived', ({ title = '', body = '', data }) =>
    scheduleLocalNotification(local, { title, body, data }),
  );
  void local.addListener('localNotificationActionPerformed', ({ notification }) => {
    const route = pushMessageRoute((notification.extra ?? {}) as PushMessageData);
    if (route) {
      void injector.get(Router).navigateByUrl(route);
    }
  });
  void app.addListener('appStateChange', ({ isActive }) => {
    // The token is read anew at each change: before one has been stored, the tray keeps what it
    // holds.
    void storage.get({ key: TOKEN }).then(({ value: token }) => clearTray(isActive && !!token));
  });
}
