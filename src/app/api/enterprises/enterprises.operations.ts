/*
 * Declares the requests for enterprises: their profiles, their web links and the welcome email
 * with its template and schedule. Each entry joins a path template with small functions that
 * supply the path, query or body parts. Apart from creating and searching, the entries work on one
 * enterprise and so begin with `enterprise`.
 */
import { GET, POST, dateTime, paging } from '../core/operation';
import { EnterprisePublicProfileDTO } from '../model/enterprise-public-profile-dto';
import { Unsaved } from '../model/unsaved';
import { UserSummaryDTO } from '../model/user-summary-dto';
import { WeblinkDTO } from '../model/weblink-dto';
import { TemplateLanguage, WelcomeEmailTemplateModelDTO } from '../model/welcome-email-template-model-dto';

/**
 * With `weblink` it fills two placeholders: `enterprise(5)` and `weblink(9)` belong to
 * `/rest/enterprises/5/weblinks/9`.
 */
const enterprise = (enterpriseId: number) => ({ path: { enterpriseId } });
/**
 * Shared by create and update. `Partial` lets a caller pass some of the fields, so the compiler
 * does not report a forgotten one.
 */
const profile = (enterprisePublicProfileDTO: Partial<EnterprisePublicProfileDTO>) => ({
  body: { enterprisePublicProfileDTO },
});
const weblink = (weblinkId: number) => ({ path: { weblinkId } });
/**
 * Used for a new link and for a changed one. On update the link is identified by `weblink` in the
 * path.
 */
const weblinkBody = (weblinkDTO: Unsaved<WeblinkDTO>) => ({ body: { weblinkDTO } });

/**
 * Some paths occur twice and differ by method alone: GET on `templates/welcome` reads the
 * template, POST on it stores one. Deleting a web link is a POST to a path of its own.
 * `scheduleWelcomeEmailUsingPOST` lists the time as given under `required` and the result of
 * `dateTime` in the query, so callers may pass a `Date` or a string. For unscheduling,
 * `sendPendingEmails` has no default: false must be said explicitly.
 */
export const enterprisesOperations = {
  createEnterpriseUsingPOST: POST<EnterprisePublicProfileDTO>()('/rest/enterprises/create', profile),
  searchEnterpriseUsingGET: GET<EnterprisePublicProfileDTO[]>()(
    '/rest/enterprises/search/simple',
    (filter?: string) => ({ query: { filter } }),
    paging,
  ),
  getEnterprisePrivateProfileUsingGET: GET<EnterprisePublicProfileDTO>()(
    '/rest/enterprises/{enterpriseId}/profile/view/private',
    enterprise,
  ),
  getEnterprisePublicProfileUsingGET: GET<EnterprisePublicProfileDTO>()(
    '/rest/enterprises/{enterpriseId}/profile/view/public',
    enterprise,
  ),
  updateEnterpriseUsingPOST: POST<EnterprisePublicProfileDTO>()(
    '/rest/enterprises/{enterpriseId}/update',
    enterprise,
    profile,
  ),
  getWeblinksUsingGET: GET<WeblinkDTO[]>()(
    '/rest/enterprises/{enterpriseId}/weblinks',
    enterprise,
    paging,
    (filterString?: string, sortField?: 'TIMESTAMP' | 'LINK_TEXT', sortOrder?: 'ASC' | 'DESC') => ({
      query: { filterString, sortField, sortOrder },
    }),
  ),
  createWeblinkUsingPOST: POST()('/rest/enterprises/{enterpriseId}/weblinks', enterprise, weblinkBody),
  getWeblinkUsingGET: GET<WeblinkDTO>()(
    '/rest/enterprises/{enterpriseId}/weblinks/{weblinkId}',
    enterprise,
    weblink,
  ),
  updateWeblinkUsingPOST: POST()(
    '/rest/enterprises/{enterpriseId}/weblinks/{weblinkId}',
    enterprise,
    weblink,
    weblinkBody,
  ),
  deleteWeblinkUsingPOST: POST()(
    '/rest/enterprises/{enterpriseId}/weblinks/{weblinkId}/delete',
    enterprise,
    weblink,
  ),
  welcomeEmailModelUsingGET: GET<WelcomeEmailTemplateModelDTO>()(
    '/rest/enterprises/{enterpriseId}/templates/welcome',
    enterprise,
  ),
  updateWelcomeEmailModelUsingPOST: POST()(
    '/rest/enterprises/{enterpriseId}/templates/welcome',
    enterprise,
    (welcomeEmailTemplateModelDTO: WelcomeEmailTemplateModelDTO) => ({
      body: { welcomeEmailTemplateModelDTO },
    }),
  ),
  resetWelcomeMailTemplateUsingPOST: POST<WelcomeEmailTemplateModelDTO>()(
    '/rest/enterprises/{enterpriseId}/templates/welcome/reset',
    enterprise,
    (language: TemplateLanguage) => ({ required: { language }, query: { language } }),
  ),
  scheduleWelcomeEmailUsingPOST: POST()(
    '/rest/enterprises/{enterpriseId}/schedule/welcome',
    enterprise,
    (sendTimestamp: Date | string) => ({
      required: { sendTimestamp },
      query: { sendTimestamp: dateTime(sendTimestamp) },
    }),
  ),
  unscheduleWelcomeEmailUsingPOST: POST()(
    '/rest/enterprises/{enterpriseId}/unschedule/welcome',
    enterprise,
    (sendPendingEmails: boolean) => ({ required: { sendPendingEmails }, query: { sendPendingEmails } }),
  ),
  getPendingWelcomeEmailsReceiversUsingGET: GET<UserSummaryDTO[]>()(
    '/rest/enterprises/{enterpriseId}/schedule/welcome/pending',
    enterprise,
    paging,
  ),
};
