import { bootstrapApplication } from '@angular/platform-browser';
import { RootComponent } from '@app/core/shell/root.component';
import { appConfig } from '@app/core/app.config';

void bootstrapApplication(RootComponent, appConfig);
