import { bootstrapApplication } from '@angular/platform-browser';
import { appConfig } from '@app/core/app.config';
import { ClientConfig, clientConfig } from '@app/core/config/client-config';
import { RootComponent } from '@app/core/shell/root.component';

async function start(): Promise<void> {
  const config = (await (await fetch('/assets/config.json')).json()) as ClientConfig;
  await bootstrapApplication(RootComponent, {
    providers: [...appConfig.providers, { provide: clientConfig, useValue: config }],
  });
}

void start();
