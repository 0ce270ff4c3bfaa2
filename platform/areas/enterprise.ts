/*
 * Serves the company's own profile and lets administrators change it. Both profile routes give the
 * same object, and updates are written straight into it, so other code that reads the settings
 * sees them at once. Only listed settings are taken over from a request. Logo and terms of use go
 * their own way, because their files have to be recorded first.
 */
import type { EnterpriseDTO } from '../../src/app/api/model/enterprise-dto';
import type { EnterprisePublicProfileDTO } from '../../src/app/api/model/enterprise-public-profile-dto';
import { enterprisesOperations } from '../../src/app/api/enterprises/enterprises.operations';
import { answer, type Area } from '../core/area';
import type { Call } from '../core/call';
import { refuse } from '../core/refusal';
import { audit } from './audit/trail';
import { record } from './media';

export const enterprise: Area = {
  routes: answer(enterprisesOperations, {
    getEnterprisePublicProfileUsingGET: ownEnterprise,
    getEnterprisePrivateProfileUsingGET: ownEnterprise,
    updateEnterpriseUsingPOST: update,
  }),
  control: {
    /** Changes what the company has licensed, or any other of its settings. */
    settings: (company, changes: Partial<EnterpriseDTO>) => void Object.assign(company.enterprise, changes),
  },
};

export function ownEnterprise({ company: { enterprise }, id }: Call): EnterpriseDTO {
  // Any id but that of the caller's company is a 404.
  return id('enterpriseId') === enterprise.enterpriseId ? enterprise : refuse(404);
}

/** The settings that administrators change; what the company has licensed stays as it is. */
const SETTINGS = [
  ...['name', 'description', 'baseColour', 'website', 'phone', 'email', 'emailReminders', 'newscomments'],
  ...[
    'newsReadConfirmationEnabledByDefault',
    'newsCommentingEnabledByDefault',
    'allowGuestUserNewsInteraction',
  ],
  ...[
    'showMessageTextsInPushNotifications',
    'userProfileEditingDisabled',
    'automaticLogin',
    'voiceMessaging',
  ],
  ...[
    'newsCommentNotifications',
    'learningContentNotifications',
    'emailCompanyLookAndFeel',
    'showTermsOfUse',
  ],
];

function update(call: Call): EnterpriseDTO {
  call.needs('manage:enterprise');
  const { company, me } = call;
  const enterprise = ownEnterprise(call);
  const sent = call.body<EnterprisePublicProfileDTO>();
  // Other fields are dropped without an error, so a client may send the whole profile back.
  const changes = Object.entries(sent).filter(([name]) => SETTINGS.includes(name));
  Object.assign(enterprise, Object.fromEntries(changes), {
    lastEditedBy: { userId: me.userId, screenName: me.screenName },
  });
  // A request without a logo keeps the present one.
  if (sent.logo?.mediaUUID) {
    enterprise.logo = record(company, sent.logo.mediaUUID);
  }
  const terms = sent.termsOfUse?.mediaUUID;
  // Sending the same terms again changes nothing. Without this comparison, each saved form would
  // make everybody accept them anew.
  if (terms && terms !== enterprise.termsOfUse?.mediaUUID) {
    enterprise.termsOfUse = record(company, terms);
    // Acceptance is reset before the live message goes out.
    company.people.forEach(person => (person.hasAcceptedTerms = false));
    company.live.send(company.people.keys(), { messageType: 'TERMS_OF_USE_CHANGED', enterprise });
  }
  // Names the company as it is called after the change. The entry lists the plain settings, not
  // logo or terms.
  audit(call, 'UPDATED', 'ENTERPRISE', enterprise.name, Object.fromEntries(changes));
  return enterprise;
}
