import { APP_CONSTANTS } from '@app/core/util/constants';

export interface LanguageOption {
  code: LanguageCode;
  /** The short form. */
  value: string;
  /** The language's own name. */
  name: string;
}

export const SUPPORTED_LANGUAGES = [
  { code: 'en-US', value: 'EN', name: 'English' },
  { code: 'de-CH', value: 'DE', name: 'Deutsch' },
  { code: 'fr', value: 'FR', name: 'Français' },
  { code: 'it', value: 'IT', name: 'Italiano' },
  { code: 'pt-BR', value: 'PT', name: 'Português' },
  { code: 'es-419', value: 'ES', name: 'Español' },
] as const;

export type LanguageCode = (typeof SUPPORTED_LANGUAGES)[number]['code'];

/** A new list, which the caller may filter and sort. */
export function getSupportedLanguages(): LanguageOption[] {
  return [...SUPPORTED_LANGUAGES];
}

/** The language for a code such as "de_AT", or for the browser's language when there is no code. */
export function matchSupportedLanguage(code?: string): LanguageOption | undefined {
  const wanted = (code || navigator.languages?.[0] || navigator.language || APP_CONSTANTS.defaultLanguage)
    .toLowerCase()
    .replaceAll('_', '-');
  const primary = (tag: string) => tag.toLowerCase().split('-')[0];
  return (
    SUPPORTED_LANGUAGES.find(language => language.code.toLowerCase() === wanted) ??
    SUPPORTED_LANGUAGES.find(language => primary(language.code) === primary(wanted))
  );
}
