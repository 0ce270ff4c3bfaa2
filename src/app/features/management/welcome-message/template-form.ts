import { FormControl, FormGroup } from '@angular/forms';
import {
  TemplateLanguage,
  WelcomeEmailTemplate,
  WelcomeEmailTemplateModelDTO,
} from '@app/api/model/welcome-email-template-model-dto';
import { SUPPORTED_LANGUAGES } from '@app/core/language/languages';
import { requiredText } from '@app/shared/forms/required-text';

type TemplateForm = FormGroup<Record<keyof WelcomeEmailTemplate, FormControl<string>>>;

function createTemplateForm(stored?: WelcomeEmailTemplate): TemplateForm {
  return new FormGroup({
    subject: requiredText(stored?.subject),
    salutation: requiredText(stored?.salutation),
    content: requiredText(stored?.content),
  });
}

/** The welcome e-mail in every language. One without a template may stay so, but not have half of one. */
export class TemplateForms {
  readonly byLanguage = {} as Record<TemplateLanguage, TemplateForm>;
  /** Holds the languages that count: those that are stored, and those in which something is written. */
  readonly form = new FormGroup<Partial<Record<TemplateLanguage, TemplateForm>>>({});

  constructor({ templates }: WelcomeEmailTemplateModelDTO) {
    for (const { value: language } of SUPPORTED_LANGUAGES) {
      const template = createTemplateForm(templates[language]);
      this.byLanguage[language] = template;
      if (templates[language]) {
        this.form.addControl(language, template);
      } else {
        template.valueChanges.subscribe(() => this.countIfWritten(language));
      }
    }
  }

  toModel(): WelcomeEmailTemplateModelDTO {
    return { templates: this.form.getRawValue() };
  }

  private countIfWritten(language: TemplateLanguage): void {
    const template = this.byLanguage[language];
    if (Object.values(template.getRawValue()).some(Boolean)) {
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
