/*
 * Holds the texts of the welcome e-mail by language; `Partial` lets a language lack a template, so
 * a look-up can yield undefined.
 */
import { EnumValue } from './enum-of';
import { UserProfileDTO } from './user-profile-dto';

export interface WelcomeEmailTemplateModelDTO {
  templates: Partial<Record<TemplateLanguage, WelcomeEmailTemplate>>;
}

export interface WelcomeEmailTemplate {
  subject: string;
  salutation: string;
  content: string;
}

export type TemplateLanguage = EnumValue<typeof UserProfileDTO.LanguagesEnum>;
