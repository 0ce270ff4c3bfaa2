import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  ANIMATION_MODULE_TYPE,
  ApplicationConfig,
  ErrorHandler,
  inject,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { REMOVE_STYLES_ON_COMPONENT_DESTROY } from '@angular/platform-browser';
import {
  RouteReuseStrategy,
  Router,
  provideRouter,
  withDisabledInitialNavigation,
  withNavigationErrorHandler,
  withRouterConfig,
} from '@angular/router';
import { svgCacheInterceptor } from '@app/shared/media/svg-icon/svg-cache.interceptor';
import { provideTranslateLoader, provideTranslateService } from '@ngx-translate/core';
import { ROOT_ROUTES } from './app.routes';
import { accessRestrictedInterceptor } from '@app/core/session/access-restricted.interceptor';
import { authInterceptor } from '@app/core/session/auth.interceptor';
import { basePathInterceptor } from '@app/core/session/base-path.interceptor';
import { requestOutcomesInterceptor } from '@app/core/session/request-outcomes';
import { LOAD_SESSION } from '@app/core/session/session-loader';
import { endStartWithFirstPage } from '@app/core/session/start-loader';
import { UserNotices } from '@app/core/session/user-notices';
import { CrashReporter } from '@app/core/start/crash-reporter';
import { FormReuseStrategy } from '@app/core/start/form-reuse.strategy';
import { ReloadOfferService } from '@app/core/start/reload-offer.service';
import { SteadyRouter } from '@app/core/start/steady-router';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { ShellStateService } from '@app/core/events/shell-state.service';
import { HashedTranslationLoader } from '@app/core/language/hashed-translation.loader';
import { LanguageService } from '@app/core/language/language.service';
import { splitTask } from '@app/core/util/next-task';
import { ShellNotices } from '@app/shell/shell-notices';

/**
 * What the first page needs. Each line here is downloaded before anybody can sign in; what only
 * signed-in users need belongs into `app.session.ts`.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    // Each style sheet that comes or goes, be it a spinner's, makes the browser restyle the whole page.
    { provide: REMOVE_STYLES_ON_COMPONENT_DESTROY, useValue: false },
    { provide: ErrorHandler, useExisting: CrashReporter },
    // Dialogs, menus and panels are there at once.
    { provide: ANIMATION_MODULE_TYPE, useValue: 'NoopAnimations' },
    provideRouter(
      ROOT_ROUTES,
      // `main.ts` opens the first page once the frame around it stands.
      withDisabledInitialNavigation(),
      withNavigationErrorHandler(({ error, url }) => void inject(ReloadOfferService).offerAfter(error, url)),
      // Whoever stays on a page after "back" finds the history as it was.
      withRouterConfig({ canceledNavigationResolution: 'computed' }),
    ),
    { provide: Router, useClass: SteadyRouter },
    { provide: RouteReuseStrategy, useValue: new FormReuseStrategy() },

    // In this order: those after the base path have to see the server's address.
    provideHttpClient(
      withInterceptors([
        svgCacheInterceptor,
        basePathInterceptor,
        requestOutcomesInterceptor,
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
      return splitTask();
    }),
  ],
};
