import type { Locale } from 'date-fns';
import { de, enUS, es, fr, it, ptBR } from 'date-fns/locale';
import { LanguageCode } from './languages';

/** Month and day names, duration words and short date forms of each language. */
export const dateLocaleByLanguage: Readonly<Record<LanguageCode, Locale>> = {
  'en-US': enUS,
  'de-CH': de,
  fr,
  it,
  'pt-BR': ptBR,
  'es-419': es,
};
