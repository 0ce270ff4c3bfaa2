/** What opens an LTI content, signed by the server. */
export interface LtiLaunchDTO {
  oauthSignature: string;
  oauthVersion: string;
  oauthNonce: string;
  oauthTimestamp: string;
  oauthSignatureMethod: string;
  oauthConsumerKey: string;
  resourceLinkTitle: string;
  roles: string;
  userId: string;
  lisPersonContactEmailPrimary: string;
  resourceLinkId: string;
  ltiVersion: string;
  ltiMessageType: string;
}
