import { InjectionToken } from '@angular/core';

/** What "/assets/config.json" may set. Every field is optional, and so is the file. */
export interface ClientConfig {
  pageTitle?: string;
  brandDefaultColor?: string;
  brandDarkColor?: string;
  supportEmail?: string;
  samlLoginLink?: string;
  samlLoginIDPName?: string;
  openIdLink?: string;
  openIdIDPName?: string;
  /** Prefills the company id of the sign-in form. */
  companyId?: string;
  enableRoleplayChatbotLTI?: boolean;
  /** In bytes. */
  tempImageMaxUploadSize?: number;
}

export const clientConfig = new InjectionToken<ClientConfig>('clientConfig');
