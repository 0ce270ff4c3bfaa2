/*
 * Manages the templates of the welcome mails, the time at which they go out, and the list of
 * people still waiting for one. The handlers get their company from administered, so its checks
 * run before a template or the schedule is touched. Changes are written to the audit trail once
 * they are made.
 */
import { enterprisesOperations } from '../../../src/app/api/enterprises/enterprises.operations';
import type { WelcomeEmailTemplateModelDTO } from '../../../src/app/api/model/welcome-email-template-model-dto';
import { answer, type Area } from '../../core/area';
import type { Call } from '../../core/call';
import type { Company } from '../../core/company';
import { summary } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { audit } from '../audit/trail';
import { ownEnterprise } from '../enterprise';
import { endSchedule, pendingPeople } from './messages';
import { DEFAULT_TEMPLATES, isTemplateLanguage, templatesOf } from './templates';

/** What new people are told, and when. */
export const welcomeMessages: Area = {
  routes: answer(enterprisesOperations, {
    welcomeEmailModelUsingGET: call => ({ templates: templatesOf(administered(call)) }),
    updateWelcomeEmailModelUsingPOST: call => {
      const company = administered(call);
      const { templates = {} } = call.body<WelcomeEmailTemplateModelDTO>();
      // All languages are checked before any is stored, so one bad template leaves the others
      // unchanged too.
      for (const [language, { subject, salutation, content }] of Object.entries(templates)) {
        if (!isTemplateLanguage(language) || !subject || !salutation || !content) {
          refuse(400);
        }
      }
      // A language that was sent is replaced as a whole; the rest stay as they are.
      Object.assign(templatesOf(company), templates);
      audit(call, 'UPDATED', 'WELCOME_EMAIL', 'Templates', { languages: Object.keys(templates) });
    },
    resetWelcomeMailTemplateUsingPOST: call => {
      const templates = templatesOf(administered(call));
      const language = call.query.text('language');
      if (!isTemplateLanguage(language)) {
        refuse(400);
      }
      // This puts the default object itself into the company's templates. Replace an entry rather
      // than editing its fields, or the defaults change with it.
      templates[language] = DEFAULT_TEMPLATES[language];
      audit(call, 'RESET', 'WELCOME_EMAIL', 'Templates', { language });
      return { templates };
    },
    scheduleWelcomeEmailUsingPOST: call => {
      const company = administered(call);
      const time = call.query.text('sendTimestamp');
      // A time that cannot be parsed gives NaN, which is never greater than now, so it is refused
      // like a past one. The refusal comes before the assignment and leaves an earlier schedule in
      // place.
      company.enterprise.welcomeMailSchedule = Date.parse(time) > Date.now() ? time : refuse(400);
      // Unless it was planned anew or called off since.
      company.at(time, () => company.enterprise.welcomeMailSchedule === time && endSchedule(company, true));
      audit(call, 'UPDATED', 'WELCOME_EMAIL', 'Schedule', { time });
    },
    unscheduleWelcomeEmailUsingPOST: call => {
      // The flag decides whether those still waiting get their mail now or the schedule just ends.
      const sendsPending = call.query.flag('sendPendingEmails');
      endSchedule(administered(call), sendsPending);
      audit(call, 'DELETED', 'WELCOME_EMAIL', 'Schedule', { sendsPending });
    },
    getPendingWelcomeEmailsReceiversUsingGET: call =>
      call.query.page(pendingPeople(administered(call))).map(summary),
  }),
};

/**
 * Neither call's result is used; they matter for the requests they refuse.
 */
function administered(call: Call): Company {
  call.needs('manage:users');
  ownEnterprise(call);
  return call.company;
}
