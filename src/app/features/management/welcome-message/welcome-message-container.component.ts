/*
 * Edits the welcome e-mail one language at a time and saves the languages together. The route
 * delivers templates and profile before the component exists, and TemplateForms turns the
 * templates into forms. Saving merges the user's texts with what the server holds by then, sends
 * the result and takes it as the new starting point. Resetting goes to the server on its own and
 * touches a single language. The guard on the route asks isFormDirty() before the user leaves.
 */
import { ChangeDetectionStrategy, Component, TemplateRef, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatSelectModule } from '@angular/material/select';
import { EnterprisesApiService } from '@app/api/enterprises/enterprises-api.service';
import { EnterprisePublicProfileDTO } from '@app/api/model/enterprise-public-profile-dto';
import { WelcomeEmailTemplateModelDTO } from '@app/api/model/welcome-email-template-model-dto';
import { SUPPORTED_LANGUAGES } from '@app/core/language/languages';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { saveOnTop } from '@app/shared/forms/record/save-on-top';
import { routeData } from '@app/shared/layout/route-data';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { TemplateForms, mergeTemplates } from './template-form';
import { WelcomeMessageScheduleComponent } from './ui/welcome-message-schedule.component';

/**
 * The two names must match the keys that the route's resolver produces.
 */
export interface WelcomeMessageData {
  welcomeEmailTemplates: WelcomeEmailTemplateModelDTO;
  enterprisePublicProfile: EnterprisePublicProfileDTO;
}

/** When new users get their login details, and what the e-mail says in each language. */
@Component({
  selector: 'trelva-welcome-message-container',
  imports: [
    FormPageComponent,
    FormSimpleInputComponent,
    FormSimpleTextAreaComponent,
    MatButton,
    MatSelectModule,
    TranslatePipe,
    WelcomeMessageScheduleComponent,
  ],
  templateUrl: './welcome-message-container.component.html',
  styles: `
    h2 {
      font: var(--mat-sys-title-medium);
    }

    h2.wide {
      padding-block-start: 20px;
      border-block-start: 1px solid var(--mat-sys-outline-variant);
    }

    section {
      display: grid;
      gap: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WelcomeMessageContainerComponent implements PageWithForm {
  private readonly enterprisesApi = inject(EnterprisesApiService);
  private readonly rowActions = inject(RowActionService);
  /**
   * Read once during construction, so the fields below don't follow later changes of the route
   * data.
   */
  private readonly message = routeData<WelcomeMessageData>('message')();

  protected readonly enterprise = this.message.enterprisePublicProfile;
  protected readonly languages = SUPPORTED_LANGUAGES;
  /**
   * Decides which language is on screen and which one a reset applies to; the other languages keep
   * their forms and edits.
   */
  protected readonly language = signal<(typeof SUPPORTED_LANGUAGES)[number]>(SUPPORTED_LANGUAGES[0]);
  /**
   * Has to stand above the page, which takes its form as soon as it is built.
   */
  protected readonly templates = new TemplateForms(this.message.welcomeEmailTemplates.templates);
  /** What keeps the form from being sent may lie in a language that is not on screen. */
  protected readonly incompleteElsewhere = controlSignal(
    () => this.templates.form,
    form =>
      SUPPORTED_LANGUAGES.filter(
        language => language !== this.language() && form.controls[language.value]?.invalid,
      )
        .map(({ name }) => name)
        .join(', '),
  );
  protected readonly page = new FormPage({
    form: this.templates.form,
    // Three versions meet here: the texts as opened, as edited, and as stored now. If the user
    // changed the English subject from 'Welcome' to 'Hi' while a colleague changed its content to
    // 'Sit down', both changes are sent. A language that a colleague has added is kept as well.
    save: () =>
      saveOnTop({
        opened: this.templates.stored,
        edited: this.templates.form.getRawValue(),
        read: () =>
          this.enterprisesApi
            .welcomeEmailModelUsingGET(this.enterprise.enterpriseId)
            .pipe(map(({ templates }) => templates)),
        merge: mergeTemplates,
        // Passes on the merged templates instead of the server's answer, so that saved() receives
        // exactly what was sent.
        send: templates =>
          this.enterprisesApi
            .updateWelcomeEmailModelUsingPOST(this.enterprise.enterpriseId, { templates })
            .pipe(map(() => templates)),
      }),
    success: 'welcome_message_updated_successfully',
    // Makes the saved texts the base for the next merge and brings colleagues' changes into the
    // fields.
    saved: templates => this.templates.fill(templates),
  });

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  /**
   * The language is read before the question opens, so the request, the notice and the refill
   * agree on it. The answer holds templates for other languages too, but just this one is filled
   * in: resetting German leaves an unsaved English subject alone.
   */
  protected reset(messageTemplate: TemplateRef<unknown>): void {
    const { value, name } = this.language();
    this.rowActions
      .run({
        once: `reset welcome message ${value}`,
        confirm: {
          title: 'welcome_email_reset_template',
          message: 'welcome_email_reset_confirm',
          messageTemplate,
          primaryButtonText: 'reset',
        },
        request: () =>
          this.enterprisesApi.resetWelcomeMailTemplateUsingPOST(this.enterprise.enterpriseId, value),
        success: 'welcome_email_template_reset',
        successParams: { lang: name },
      })
      .subscribe(({ templates }) => this.templates.fill({ [value]: templates[value] }));
  }
}
