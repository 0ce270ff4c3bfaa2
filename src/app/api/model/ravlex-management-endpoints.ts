/** Where the survey add-on's pages lie. */
export interface RavlexManagementEndpoints {
  /**
   * Each address is optional, so its presence must be checked before a link to the page is built.
   */
  myAssessmentsEndpointUrl?: string;
  questionnairesEndpointUrl?: string;
  profilesEndpointUrl?: string;
  surveysEndpointUrl?: string;
  reportsEndpointUrl?: string;
  userManagementEndpointUrl?: string;
  settingsEndpointUrl?: string;
  supportEndpointUrl?: string;
}
