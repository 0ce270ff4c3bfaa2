import deCH from '../../../assets/i18n/common.de-CH.json' with { loader: 'file' };
import enUS from '../../../assets/i18n/common.en-US.json' with { loader: 'file' };
import es419 from '../../../assets/i18n/common.es-419.json' with { loader: 'file' };
import fr from '../../../assets/i18n/common.fr.json' with { loader: 'file' };
import it from '../../../assets/i18n/common.it.json' with { loader: 'file' };
import ptBR from '../../../assets/i18n/common.pt-BR.json' with { loader: 'file' };
import { LanguageCode } from './languages';

/** Where each language's texts lie. The build puts a hash into the address; types see the texts. */
export const TRANSLATION_FILES = {
  'en-US': enUS,
  'de-CH': deCH,
  fr,
  it,
  'pt-BR': ptBR,
  'es-419': es419,
} as unknown as Record<LanguageCode, string>;
