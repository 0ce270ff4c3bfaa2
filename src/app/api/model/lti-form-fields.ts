import { LtiLaunchDTO } from './lti-launch-dto';

/** The fields of an LTI launch form, in their order, and what fills each. */
export const LTI_FORM_FIELDS: readonly (readonly [name: string, source: keyof LtiLaunchDTO])[] = [
  ['oauth_signature', 'oauthSignature'],
  ['oauth_version', 'oauthVersion'],
  ['oauth_nonce', 'oauthNonce'],
  ['oauth_timestamp', 'oauthTimestamp'],
  ['oauth_signature_method', 'oauthSignatureMethod'],
  ['oauth_consumer_key', 'oauthConsumerKey'],
  ['resource_link_title', 'resourceLinkTitle'],
  ['roles', 'roles'],
  ['user_id', 'userId'],
  ['lis_person_contact_email_primary', 'lisPersonContactEmailPrimary'],
  ['resource_link_id', 'resourceLinkId'],
  ['lti_version', 'ltiVersion'],
  ['lti_message_type', 'ltiMessageType'],
];
