/*
 * Gathers the operations on enterprises, their welcome emails, links and locations as plain
 * functions. Most go to the enterprises service, locations to the alerts service, and a few to the
 * gateway's own service. Like the other groups it needs an injection context, which Rest provides
 * while it is constructed.
 */
import { inject } from '@angular/core';
import { Unsaved } from '@app/api/model/unsaved';
import { WeblinkDTO } from '@app/api/model/weblink-dto';
import { TemplateLanguage, WelcomeEmailTemplate } from '@app/api/model/welcome-email-template-model-dto';
import { EmergencyAlertsApiService } from '../../api/emergency-alerts-api.service';
import { EnterprisesApiService } from '../../api/enterprises-api.service';
import { timestamp } from '@app/core/rest/report-query';
import { EnterpriseChanges, GatewayApiService } from './gateway-api.service';

/**
 * This is the order in which callers pass a link search; the service takes the last two the other
 * way round.
 */
export type LinkSearch = [
  page?: number,
  pageSize?: number,
  filter?: string,
  sortOrder?: 'ASC' | 'DESC',
  sortField?: 'TIMESTAMP' | 'LINK_TEXT',
];

/** An `id` is always that of the enterprise. */
export function enterpriseOperations() {
  const alerts = inject(EmergencyAlertsApiService);
  const enterprises = inject(EnterprisesApiService);
  const gateway = inject(GatewayApiService);
  // Rest spreads this group last, so a key that another group also uses would silently replace the
  // other one there.
  return {
    listEnterprises: (page?: number, filter?: string) => enterprises.searchEnterpriseUsingGET(filter, page),
    getEnterprisePrivateProfile: (id: number) => enterprises.getEnterprisePrivateProfileUsingGET(id),
    getEnterprisePublicProfile: (id: number) => enterprises.getEnterprisePublicProfileUsingGET(id),
    createEnterprise: (record: EnterpriseChanges) => gateway.createEnterprise(record),
    updateEnterprise: (id: number, record: EnterpriseChanges) =>
      enterprises.updateEnterpriseUsingPOST(id, record),
    selectEnterprise: (id: number) => gateway.selectEnterprise(id),

    getWelcomeEmailTemplates: (id: number) => enterprises.welcomeEmailModelUsingGET(id),
    // Sends a record with a single language as its key, for example { templates: { de: template }
    // }, so the other languages aren't mentioned.
    updateWelcomeEmailTemplate: (id: number, language: TemplateLanguage, template: WelcomeEmailTemplate) =>
      enterprises.updateWelcomeEmailModelUsingPOST(id, { templates: { [language]: template } }),
    resetWelcomeEmail: (id: number, language: TemplateLanguage) =>
      enterprises.resetWelcomeMailTemplateUsingPOST(id, language),
    // The helper also accepts a missing date, which is why its result needs the cast; time is
    // required here. 03:04:05 UTC on 2 January 2030 is sent as 2030-01-02T03:04:05.000+0000.
    scheduleWelcomeEmail: (id: number, time: Date) =>
      enterprises.scheduleWelcomeEmailUsingPOST(id, timestamp(time) as string),
    unscheduleWelcomeEmail: (id: number, sendPending: boolean) =>
      enterprises.unscheduleWelcomeEmailUsingPOST(id, sendPending),
    getPendingWelcomeEmailUsers: (id: number, page?: number, pageSize?: number) =>
      enterprises.getPendingWelcomeEmailsReceiversUsingGET(id, page, pageSize),

    // Swaps order and field on the way: 'ASC', 'LINK_TEXT' becomes
    // sortField=LINK_TEXT&sortOrder=ASC.
    getCompanyExternalLinks: (id: number, ...[page, pageSize, filter, sortOrder, sortField]: LinkSearch) =>
      enterprises.getWeblinksUsingGET(id, page, pageSize, filter, sortField, sortOrder),
    addCompanyExternalLink: (id: number, link: Unsaved<WeblinkDTO>) =>
      enterprises.createWeblinkUsingPOST(id, link),
    // The link names itself by its own id, so it must have been saved before.
    updateCompanyExternalLink: (id: number, link: WeblinkDTO) =>
      enterprises.updateWeblinkUsingPOST(id, link.id, link),
    deleteCompanyExternalLink: (id: number, weblinkId: number) =>
      enterprises.deleteWeblinkUsingPOST(id, weblinkId),

    // The filter moves to the front: getLocations(1, 20, 'Bern') asks for
    // filter=Bern&page=1&pageSize=20.
    getLocations: (page?: number, pageSize?: number, filter?: string) =>
      alerts.listLocationsUsingGET(filter, page, pageSize),
    createTwitter: (data: object) => gateway.createTwitter(data),
  };
}
