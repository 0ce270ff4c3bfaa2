import { LanguageCode } from './languages';

/** How the framework's pipes write dates and numbers in each language; English is built in. */
export const FRAMEWORK_LOCALES: Record<LanguageCode, (() => Promise<{ default: unknown }>) | undefined> = {
  'en-US': undefined,
  'de-CH': () => import('@angular/common/locales/de-CH'),
  fr: () => import('@angular/common/locales/fr'),
  it: () => import('@angular/common/locales/it'),
  'pt-BR': () => import('@angular/common/locales/pt'),
  'es-419': () => import('@angular/common/locales/es-419'),
};
