import { MediaDTO } from './media-dto';

/** The company's profile and the settings that its administrators change. */
export interface EnterprisePublicProfileDTO {
  enterpriseId: number;
  name: string;
  description?: string;
  /** A CSS colour; null when the company has taken its own back. */
  baseColour?: string | null;
  website?: string;
  phone?: string;
  email?: string;
  logo?: MediaDTO;
  emailReminders?: boolean;
  newscomments?: boolean;
  newsReadConfirmationEnabledByDefault?: boolean;
  newsCommentingEnabledByDefault?: boolean;
  allowGuestUserNewsInteraction?: boolean;
  showMessageTextsInPushNotifications?: boolean;
  userProfileEditingDisabled?: boolean;
  automaticLogin?: boolean;
  newsCommentNotifications?: boolean;
  learningContentNotifications?: boolean;
  voiceMessaging?: boolean;
  emailCompanyLookAndFeel?: boolean;
  showTermsOfUse?: boolean;
  termsOfUse?: MediaDTO;
  /** When the welcome message goes out; absent when it goes out at once. */
  welcomeMailSchedule?: string;
  guestUserEnabled?: boolean;
  externalManagedUsersAndTeams?: boolean;
  lastEditedBy?: { userId: number; screenName: string };
}
