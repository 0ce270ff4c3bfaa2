import { FormControl, FormGroup } from '@angular/forms';
import {
  TemplateLanguage,
  WelcomeEmailTemplate,
  WelcomeEmailTemplateModelDTO,
} from '@app/api/model/welcome-email-template-model-dto';
import { SUPPORTED_LANGUAGES } from '@app/core/language/languages';
import { fields } from '@app/shared/forms/record/merge';
import { requiredText } from '@app/shared/forms/required-text';

type TemplateForm = FormGroup<Record<keyof WelcomeEmailTemplate, FormControl<string>>>;
type Templates = WelcomeEmailTemplateModelDTO['templates'];

const createTemplateForm = (): TemplateForm =>
  new FormGroup({ subject: requiredText(), salutation: requiredText(), content: requiredText() });

/** The welcome e-mail in every language. One without a template may stay so, but not have half of one. */
export class TemplateForms {
  readonly byLanguage = {} as Record<TemplateLanguage, TemplateForm>;
  /** Holds the languages that count: those that are stored, and those in which something is written. */
  readonly form = new FormGroup<Partial<Record<TemplateLanguage, TemplateForm>>>({});
  /** As they were before the user changed them. */
  readonly stored: Templates = {};

  constructor(templates: Templates) {
    for (const { value: language } of SUPPORTED_LANGUAGES) {
      const template = createTemplateForm();
      this.byLanguage[language] = template;
      template.valueChanges.subscribe(() => this.countIfWritten(language));
    }
    this.fill(templates);
  }

  /** Shows what is stored in these languages. */
  fill(templates: Templates): void {
    Object.assign(this.stored, templates);
    for (const [language, template] of Object.entries(templates)) {
      this.byLanguage[language as TemplateLanguage].patchValue(template);
    }
  }

  private countIfWritten(language: TemplateLanguage): void {
    const template = this.byLanguage[language];
    if (this.stored[language] || Object.values(template.getRawValue()).some(Boolean)) {
      this.form.addControl(language, template);
      if (template.dirty) {
        this.form.markAsDirty();
      }
    } else {
      this.form.removeControl(language);
      template.markAsPristine({ onlySelf: true });
    }
  }
}

const mergeTexts = fields<Partial<WelcomeEmailTemplate>>();
const mergeTemplate = (opened = {}, edited = {}, stored = {}) =>
  mergeTexts(opened, edited, stored) as WelcomeEmailTemplate;

/** Text by text. */
export const mergeTemplates = fields<Templates>(
  Object.fromEntries(SUPPORTED_LANGUAGES.map(({ value }) => [value, mergeTemplate])),
);
