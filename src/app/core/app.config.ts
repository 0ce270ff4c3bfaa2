import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { ApplicationConfig, provideZonelessChangeDetection } from '@angular/core';
import { MAT_RIPPLE_GLOBAL_OPTIONS } from '@angular/material/core';
import { MAT_FORM_FIELD_DEFAULT_OPTIONS } from '@angular/material/form-field';
import { provideRouter } from '@angular/router';
import { BASE_PATH, BASE_PATH_PLACEHOLDER } from '@app/api/core';
import { provideTranslateLoader, provideTranslateService } from '@ngx-translate/core';
import { ROOT_ROUTES } from './app.routes';
import { basePathInterceptor } from './authentication/base-path.interceptor';
import { APP_CONSTANTS } from './constants';
import { HashedTranslationLoader } from './language/hashed-translation.loader';

export const appConfig: ApplicationConfig = {
  providers: [
    provideZonelessChangeDetection(),
    provideRouter(ROOT_ROUTES),
    provideHttpClient(withInterceptors([basePathInterceptor])),
    { provide: BASE_PATH, useValue: BASE_PATH_PLACEHOLDER },
    provideTranslateService({
      loader: provideTranslateLoader(HashedTranslationLoader),
      fallbackLang: APP_CONSTANTS.defaultLanguage,
    }),
    {
      provide: MAT_FORM_FIELD_DEFAULT_OPTIONS,
      useValue: { appearance: 'outline', floatLabel: 'always', subscriptSizing: 'dynamic' },
    },
    { provide: MAT_RIPPLE_GLOBAL_OPTIONS, useValue: { disabled: true } },
  ],
};
