/*
 * Starts the client in the browser, unless leaving a fragment takes its place. The configuration
 * has to arrive before the application is created, because it is handed over as a provider; the
 * first navigation follows in a later step. A failure on this way is logged and shown, while the
 * build's versions are gathered apart from it.
 */
import { Injector } from '@angular/core';
import { bootstrapApplication, platformBrowser } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { appConfig } from '@app/app.config';
import { clientConfig } from '@app/core/start/client-config';
import { CrashReporter } from '@app/core/start/crash-reporter';
import { pushToDataLayer } from '@app/core/start/data-layer';
import { leaveFragment } from '@app/core/start/leave-fragment';
import { loadConfig, loadWebVersion } from '@app/core/start/load-config';
import { showStartFailure } from '@app/core/start/start-failure';
import { LateProviders } from '@app/core/start/late-providers';
import { getPlatform, isInMobileShell } from '@app/core/mobile/platform';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { splitTask } from '@app/core/util/next-task';
import { RootComponent } from '@app/shell/root.component';

async function start(): Promise<void> {
  pushToDataLayer(window, { capacitorPlatform: getPlatform() });
  // Begun here but awaited only in describeBuild, so it loads beside the configuration without
  // delaying the start.
  const webVersion = loadWebVersion();
  // Nothing that shows asks for it yet.
  document.fonts.load("1rem 'Inter Variable'").catch(() => undefined);
  const lateProviders = new LateProviders(platformBrowser());
  const config = await loadConfig();
  // For a token provided twice the later entry counts, so these two win over appConfig.
  const providers = [
    ...appConfig.providers,
    { provide: clientConfig, useValue: config },
    { provide: LateProviders, useValue: lateProviders },
  ];
  const app = await bootstrapApplication(RootComponent, { providers }, lateProviders);
  await splitTask();
  app.injector.get(Router).initialNavigation();
  // Not awaited, so a failure in there doesn't bring up the start failure.
  void describeBuild(app.injector, webVersion);
}

/** Nobody waits for the versions: they only go with the reports. */
async function describeBuild(injector: Injector, webVersion: Promise<string>): Promise<void> {
  const reports = injector.get(CrashReporter);
  const version = await webVersion;
  // Set before the shell is asked, so the web version is on the reports even if getInfo fails.
  reports.setTag('marlune.web_version', version);
  pushToDataLayer(window, { webVersion: version });
  if (isInMobileShell()) {
    const shell = await injector.get(ShellPluginsService).getApp().getInfo();
    reports.setTag('marlune.capacitor_build', shell.build);
    reports.setTag('marlune.capacitor_version', shell.version);
  }
}

if (!leaveFragment()) {
  splitTask()
    .then(start)
    .catch((failure: unknown) => {
      console.error(failure);
      void showStartFailure();
    });
}
