/*
 * Offers the enterprise operations of `Rest` to the older pages. Some are passed on unchanged,
 * while those for the user's own enterprise get its id put in front by `ofOwn` or `ownId`. That id
 * comes from the session held in `Rest`, which `selectEnterprise` replaces, so later calls go to
 * the newly selected enterprise.
 */
import { Injectable, inject } from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { Unsaved } from '@app/api/model/unsaved';
import { WeblinkDTO } from '@app/api/model/weblink-dto';
import { Rest } from './rest.service';
import { Session } from './rest/gateway-api.service';

/** With `hasUpdateLogo`, its logo is a file that is still to be uploaded. */
type EditedLink<Link> = Omit<Link, 'logo'> & { logo?: MediaDTO | File; hasUpdateLogo?: boolean };

@Injectable({ providedIn: 'root' })
export class EnterpriseService {
  private readonly rest = inject(Rest);

  /**
   * These are taken off `Rest` without binding, so they must work without `this`. `rest` has to
   * stay declared above them, since fields are set from top to bottom.
   */
  readonly createEnterprise = this.rest.createEnterprise;
  readonly updateEnterprise = this.rest.updateEnterprise;
  readonly getEnterprisePrivateProfile = this.rest.getEnterprisePrivateProfile;
  readonly getEnterprisePublicProfile = this.rest.getEnterprisePublicProfile;

  readonly updateWelcomeEmailTemplate = this.ofOwn(this.rest.updateWelcomeEmailTemplate);
  readonly resetWelcomeEmail = this.ofOwn(this.rest.resetWelcomeEmail);
  readonly scheduleWelcomeEmail = this.ofOwn(this.rest.scheduleWelcomeEmail);
  readonly unscheduleWelcomeEmail = this.ofOwn(this.rest.unscheduleWelcomeEmail);
  readonly getPendingWelcomeEmailUsers = this.ofOwn(this.rest.getPendingWelcomeEmailUsers);
  readonly getCompanyExternalLinks = this.ofOwn(this.rest.getCompanyExternalLinks);
  readonly deleteCompanyExternalLink = this.ofOwn(this.rest.deleteCompanyExternalLink);

  disableEnterprise(enterpriseId: number) {
    return this.updateEnterprise(enterpriseId, { enterpriseId, enterpriseStatus: 'SUSPENDED' });
  }

  enableEnterprise(enterpriseId: number) {
    return this.updateEnterprise(enterpriseId, { enterpriseId, enterpriseStatus: 'ACTIVE' });
  }

  async listEnterprises(page?: number, filter?: string) {
    // Hands the filter back with the list, so a caller with several searches under way can match
    // answer and query.
    return { query: filter, enterprises: await this.rest.listEnterprises(page, filter) };
  }

  /** From here on the user works in that enterprise. */
  async selectEnterprise(enterpriseId: number): Promise<Session> {
    const session = await this.rest.selectEnterprise(enterpriseId);
    // Reached only when the server agreed; after a failure the former session stays.
    this.rest.setData(session);
    return session;
  }

  async getWelcomeEmailTemplates() {
    return (await this.rest.getWelcomeEmailTemplates(this.ownId)).templates;
  }

  async addCompanyExternalLink(link: EditedLink<Unsaved<WeblinkDTO>>): Promise<void> {
    // The logo is uploaded first, so a failed upload rejects and no link is added.
    return this.rest.addCompanyExternalLink(this.ownId, { ...link, logo: await this.storeLogo(link) });
  }

  async updateCompanyExternalLink(link: EditedLink<WeblinkDTO>): Promise<void> {
    return this.rest.updateCompanyExternalLink(this.ownId, { ...link, logo: await this.storeLogo(link) });
  }

  /** Absent without a session, and the operations refuse that. */
  private get ownId(): number {
    return this.rest.enterprise?.enterpriseId as number;
  }

  /** The operation for whichever enterprise is the current one when it is called. */
  private ofOwn<Args extends unknown[], Answer>(operation: (enterpriseId: number, ...args: Args) => Answer) {
    return (...args: Args) => operation(this.ownId, ...args);
  }

  private async storeLogo({ logo, hasUpdateLogo }: EditedLink<object>): Promise<MediaDTO | undefined> {
    // A new file must come with `hasUpdateLogo`, or it is passed on as if it were stored media. A
    // logo without the flag is kept as it is, and the flag without a logo uploads nothing.
    return logo && hasUpdateLogo ? this.rest.uploadMedia(logo as File) : (logo as MediaDTO | undefined);
  }
}
