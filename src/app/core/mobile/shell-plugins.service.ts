import { Injectable } from '@angular/core';
import type { LocalNotificationsPlugin } from '@capacitor/local-notifications';
import type { NetworkPlugin } from '@capacitor/network';
import type { PreferencesPlugin } from '@capacitor/preferences';
import type { PushNotificationsPlugin } from '@capacitor/push-notifications';
import type { SplashScreenPlugin } from '@capacitor/splash-screen';
import { isInMobileShell } from './platform';
import { browserStorage, nativeStorage } from './secure-storage';
import type {
  AppInformationPlugin,
  ClipboardPlugin,
  DocumentHandlerPlugin,
  InAppBrowserPlugin,
  MicrophonePlugin,
  SecureStorage,
  SystemBrowserPlugin,
} from './shell-plugins';

/**
 * The mobile shell's plugins. Each loads its code with its first call, and works in a browser too,
 * except push notifications and the microphone.
 */
@Injectable({ providedIn: 'root' })
export class ShellPluginsService {
  private readonly splashScreen = lazyPlugin<SplashScreenPlugin>(async () => {
    const { SplashScreen } = await import('@capacitor/splash-screen');
    // The loader resolves to a function and not to the plugin: a Capacitor plugin is a proxy that
    // seems to have a "then" method, so a promise would try to unwrap it. The other loaders do the
    // same for this reason.
    return () => SplashScreen;
  });
  private readonly storage = lazyPlugin<PreferencesPlugin>(async () => {
    const { Preferences } = await import('@capacitor/preferences');
    return () => Preferences;
  });
  private readonly localNotifications = lazyPlugin<LocalNotificationsPlugin>(async () => {
    const { LocalNotifications } = await import('@capacitor/local-notifications');
    return () => LocalNotifications;
  });
  private readonly pushNotifications = lazyPlugin<PushNotificationsPlugin>(async () => {
    const { PushNotifications } = await import('@capacitor/push-notifications');
    return () => PushNotifications;
  });
  private readonly app = lazyPlugin<AppInformationPlugin>(async () => {
    const { App } = await import('@capacitor/app');
    return () => App;
  });
  private readonly network = lazyPlugin<NetworkPlugin>(async () => {
    const { Network } = await import('@capacitor/network');
    return () => Network;
  });
  private readonly microphone = shellPlugin<MicrophonePlugin>('Microphone');
  private readonly documentHandler = shellPlugin<DocumentHandlerPlugin>('DocumentHandler', {
    downloadAndOpen: async file => file,
  });
  /**
   * In a browser the page opens in a new tab that the client can't follow. Closing does nothing,
   * and listeners are accepted but hear nothing, so callers need no check of the platform.
   */
  private readonly inAppBrowser = shellPlugin<InAppBrowserPlugin>('InAppBrowser', {
    openWebView: async ({ url }) => window.open(url, '_blank', 'noopener'),
    close: async () => undefined,
    addListener: async () => ({ remove: async () => undefined }),
  });
  // A browser opens windows and fills the clipboard only right after a click: nothing may load first.
  private readonly browser = isInMobileShell()
    ? lazyPlugin<SystemBrowserPlugin>(async () => {
        const { Browser } = await import('@capacitor/browser');
        return () => Browser;
      })
    : { open: async ({ url }: { url: string }) => void window.open(url, '_blank', 'noopener') };
  /**
   * The browser's variant is a plain object, without a proxy that would wait for a download before
   * it writes.
   */
  private readonly clipboard = isInMobileShell()
    ? lazyPlugin<ClipboardPlugin>(async () => {
        const { Clipboard } = await import('@capacitor/clipboard');
        return () => Clipboard;
      })
    : { write: writeToClipboard };

  getSplashScreen(): SplashScreenPlugin {
    return this.splashScreen;
  }

  /** Preferences by key. */
  getStorage(): PreferencesPlugin {
    return this.storage;
  }

  getClipboard(): ClipboardPlugin {
    return this.clipboard;
  }

  getLocalNotifications(): LocalNotificationsPlugin {
    return this.localNotifications;
  }

  /** Only inside the shell. */
  getPushNotifications(): PushNotificationsPlugin {
    return this.pushNotifications;
  }

  /** Only inside the shell. */
  getMicrophone(): MicrophonePlugin {
    return this.microphone;
  }

  /** Opens addresses outside the app. */
  getBrowser(): SystemBrowserPlugin {
    return this.browser;
  }

  getApp(): AppInformationPlugin {
    return this.app;
  }

  getDocumentHandler(): DocumentHandlerPlugin {
    return this.documentHandler;
  }

  getInAppBrowser(): InAppBrowserPlugin {
    return this.inAppBrowser;
  }

  getNetwork(): NetworkPlugin {
    return this.network;
  }

  getSecureStorage(): SecureStorage {
    // Both storages have the same operations, but their entries lie in different places: the
    // shell's plugin or the browser's local storage.
    return isInMobileShell() ? nativeStorage : browserStorage;
  }
}

/** A plugin whose code is loaded by the first call of any of its methods. */
function lazyPlugin<T extends object>(load: () => Promise<() => T>): T {
  // Shared by all methods of the proxy, so calls that come while the code is loading wait for the
  // same download.
  let loaded: Promise<() => T> | undefined;
  return new Proxy({} as T, {
    // Any name yields a function, even "then". A proxy must therefore not be awaited or returned
    // from an async function, which would take it for a promise. It also means that each method
    // returns a promise, whatever the plugin's own returns.
    get:
      (_, method) =>
      async (...args: unknown[]) => {
        // The function is called after the await, so the plugin itself doesn't pass through a
        // promise.
        const plugin = (await (loaded ??= load()))() as Record<PropertyKey, (...args: unknown[]) => unknown>;
        // The call goes through the plugin object, which keeps its "this". A method that the
        // plugin lacks gives undefined instead of an error.
        return plugin[method]?.(...args);
      },
  });
}

/** A plugin that the shell registers under this name, and what stands for it in a browser. */
function shellPlugin<T extends object>(name: string, web?: T): T {
  return lazyPlugin<T>(async () => {
    const { registerPlugin } = await import('@capacitor/core');
    const plugin = registerPlugin<T>(name, web && { web });
    return () => plugin;
  });
}

/**
 * Reaches writeText() without an earlier await, so the browser still counts it as part of the
 * click.
 */
async function writeToClipboard({ string }: { string: string }): Promise<void> {
  // Browsers leave the clipboard out on pages that aren't secure. The caller gets a rejected
  // promise, as this function is async.
  if (!('clipboard' in navigator)) {
    throw new Error('Clipboard API not available in this browser');
  }
  await navigator.clipboard.writeText(string);
}
