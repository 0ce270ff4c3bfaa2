import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  ApplicationConfig,
  ErrorHandler,
  inject,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import {
  Router,
  provideRouter,
  withDisabledInitialNavigation,
  withNavigationErrorHandler,
  withRouterConfig,
} from '@angular/router';
import { svgCacheInterceptor } from '@app/shared/svg-icon/svg-cache.interceptor';
import { provideTranslateLoader, provideTranslateService } from '@ngx-translate/core';
import { ROOT_ROUTES } from './app.routes';
import { accessRestrictedInterceptor } from './authentication/access-restricted.interceptor';
import { authInterceptor } from './authentication/auth.interceptor';
import { basePathInterceptor } from './authentication/base-path.interceptor';
import { LOAD_SESSION } from './authentication/session-loader';
import { endStartWithFirstPage } from './authentication/start-loader';
import { UserNotices } from './authentication/user-notices';
import { CrashReporter } from './config/crash-reporter';
import { ReloadOfferService } from './config/reload-offer.service';
import { APP_CONSTANTS } from './constants';
import { ShellStateService } from './events/shell-state.service';
import { HashedTranslationLoader } from './language/hashed-translation.loader';
import { LanguageService } from './language/language.service';
import { nextTask } from './next-task';
import { ShellNotices } from './shell/shell-notices';

/**
 * What the first page needs. Each line here is downloaded before anybody can sign in; what only
 * signed-in users need belongs into `app.session.ts`.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useExisting: CrashReporter },
    provideRouter(
      ROOT_ROUTES,
      // `main.ts` opens the first page once the frame around it stands.
      withDisabledInitialNavigation(),
      withNavigationErrorHandler(({ error, url }) => void inject(ReloadOfferService).offerAfter(error, url)),
      // Whoever stays on a page after "back" finds the history as it was.
      withRouterConfig({ canceledNavigationResolution: 'computed' }),
    ),

    // In this order: those after the base path have to see the server's address.
    provideHttpClient(
      withInterceptors([
        svgCacheInterceptor,
        basePathInterceptor,
        accessRestrictedInterceptor,
        authInterceptor,
      ]),
    ),

    provideTranslateService({
      loader: provideTranslateLoader(HashedTranslationLoader),
      fallbackLang: APP_CONSTANTS.defaultLanguage,
    }),

    { provide: UserNotices, useClass: ShellNotices },
    { provide: LOAD_SESSION, useValue: () => import('./app.session').then(m => m.startSession) },

    provideAppInitializer(() => {
      inject(LanguageService);
      inject(ShellStateService).setReady();
      endStartWithFirstPage(inject(Router));
      return nextTask();
    }),
  ],
};
