/*
 * Holds the default welcome texts by language and gives each company its own record of them. The
 * `${user}` and `${companyName}` in them are plain text here, to be replaced when a message is
 * written.
 */
import type {
  TemplateLanguage,
  WelcomeEmailTemplate,
} from '../../../src/app/api/model/welcome-email-template-model-dto';
import { stateOf } from '../../core/company';

/**
 * The backslash keeps `${user}` from being evaluated, while the greeting is filled in: `Hello`
 * gives `Hello ${user}`.
 */
const template = (subject: string, greeting: string, content: string): WelcomeEmailTemplate => ({
  subject,
  salutation: `${greeting} \${user}`,
  content,
});

export const DEFAULT_TEMPLATES: Record<TemplateLanguage, WelcomeEmailTemplate> = {
  EN: template(
    'Welcome on board',
    'Hello',
    'Your account at ${companyName} is ready. Your login details are below.',
  ),
  DE: template(
    'Herzlich willkommen',
    'Guten Tag',
    'Ihr Konto bei ${companyName} ist bereit. Hier sind Ihre Zugangsdaten.',
  ),
  FR: template(
    'Bienvenue parmi nous',
    'Bonjour',
    'Votre compte chez ${companyName} est prêt. Voici vos identifiants.',
  ),
  IT: template(
    'Ti diamo il benvenuto',
    'Ciao',
    'Il tuo account presso ${companyName} è pronto. Ecco i tuoi dati di accesso.',
  ),
  PT: template(
    'Boas-vindas',
    'Olá',
    'Sua conta em ${companyName} está pronta. Estes são seus dados de acesso.',
  ),
  ES: template(
    'Le damos la bienvenida',
    'Hola',
    'Su cuenta en ${companyName} está lista. Estos son sus datos de acceso.',
  ),
};

/**
 * Only the outer record is copied. Replace a company's entry as a whole: changing a field inside a
 * default template would change it for every company.
 */
export const templatesOf = stateOf(() => ({ ...DEFAULT_TEMPLATES }));

/**
 * Case matters: `EN` passes, `en` does not. Inherited names such as `constructor` do not count
 * either.
 */
export const isTemplateLanguage = (text: string): text is TemplateLanguage =>
  Object.hasOwn(DEFAULT_TEMPLATES, text);
