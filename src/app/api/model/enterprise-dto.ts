import { EnterprisePublicProfileDTO } from './enterprise-public-profile-dto';

/** The signed-in user's company: its profile, its licensed areas and its limits. */
export interface EnterpriseDTO extends EnterprisePublicProfileDTO {
  aliasName?: string;
  /** Where the company's users open the client. */
  frontendUrl?: string;
  /** Keeps the sign-in for this browser session only. */
  useSessionStorage?: boolean;
  maxFileUploadSizeBytes?: number;
  maxImageUploadSizeBytes?: number;
  totalCombinedAttachmentsSizeLimitBytes?: number;
  chatEnabled?: boolean;
  streamsEnabled?: boolean;
  learningEnabled?: boolean;
  learnerTabEnabled?: boolean;
  reviewsEnabled?: boolean;
  surveysEnabled?: boolean;
  emergencyAlertsEnabled?: boolean;
  videoChatEnabled?: boolean;
  videoChatLicenseManagementEnabled?: boolean;
  bigBlueButtonEnabled?: boolean;
  taskbaseQuizzesEnabled?: boolean;
  xapiEnabled?: boolean;
  openAiEnabled?: boolean;
  ravlexEnabled?: boolean;
  automaticTranslationsEnabled?: boolean;
  automaticUserDeletionEnabled?: boolean;
  learningTimeTrackerEnabled?: boolean;
  restrictedReporting?: boolean;
  showWordCloud?: boolean;
  /** Questions may have six answers in place of four. */
  unlimitedAnswerOptions?: boolean;
  /** How many posts may be pinned for the whole company; one when absent. */
  maxPinnedNews?: number;
}
