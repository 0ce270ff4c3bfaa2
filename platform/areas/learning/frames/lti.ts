/*
 * Signs the form that launches an external LTI tool, and checks such a form when it is posted
 * back. Both directions read the field names from `LTI_FORM_FIELDS` and go through `signatureOf`,
 * so a field added to that table is signed and checked alike.
 */
import { createHmac, randomUUID } from 'node:crypto';
import { LTI_FORM_FIELDS } from '../../../../src/app/api/model/lti-form-fields';
import type { LtiLaunchDTO } from '../../../../src/app/api/model/lti-launch-dto';
import type { Call } from '../../../core/call';
import { refuse } from '../../../core/refusal';
import type { Content } from '../model';
import { launchUrlOf } from './addresses';

export function ltiLaunch(call: Call, content: Content): LtiLaunchDTO {
  const launch: LtiLaunchDTO = {
    oauthSignature: '',
    oauthVersion: '1.0',
    oauthNonce: randomUUID(),
    oauthTimestamp: String(Math.floor(Date.now() / 1000)),
    oauthSignatureMethod: 'HMAC-SHA1',
    oauthConsumerKey: content.ltiQuizDetail?.consumerKey ?? refuse(404),
    resourceLinkTitle: content.title,
    roles: 'Learner',
    userId: String(call.me.userId),
    lisPersonContactEmailPrimary: call.me.email ?? '',
    resourceLinkId: String(content.appId),
    ltiVersion: 'LTI-1p0',
    ltiMessageType: 'basic-lti-launch-request',
  };
  // Taken while the signature is still unset, which does no harm because `signatureOf` leaves that
  // field out.
  const fields = LTI_FORM_FIELDS.map(([name, source]): Field => [name, launch[source]]);
  return { ...launch, oauthSignature: signatureOf(call, content, fields) };
}

/** What a tool checks: that the posted form is the one that the server signed. */
export function isSignedLaunch(call: Call, content: Content): boolean {
  const fields = LTI_FORM_FIELDS.map(([name]): Field => [name, call.field(name)]);
  return call.field('oauth_signature') === signatureOf(call, content, fields);
}

type Field = [name: string, value: string];

/** As OAuth 1 signs a form. */
function signatureOf({ company }: Call, content: Content, fields: Field[]): string {
  // Without an absolute launch address there is nothing to sign. Its query parameters are signed
  // among the fields, and the base address goes without them.
  const url = URL.parse(launchUrlOf(company, content) ?? '') ?? refuse(409);
  // The space sorts before every character that `encode` lets through, while `=` would come after
  // `-` and the digits. So `a` sorts ahead of `a1`, and `=` goes in only afterwards.
  const parameters = [...fields.filter(([name]) => name !== 'oauth_signature'), ...url.searchParams]
    .map(([name, value]) => `${encode(name)} ${encode(value)}`)
    .sort()
    .map(pair => pair.replace(' ', '='));
  return createHmac('sha1', `${encode(content.ltiQuizDetail?.sharedSecret ?? '')}&`)
    .update(['POST', url.origin + url.pathname, parameters.join('&')].map(encode).join('&'))
    .digest('base64');
}

/**
 * `encodeURIComponent` leaves these five signs alone, but OAuth wants them encoded: `(` becomes
 * `%28`.
 */
const encode = (text: string) =>
  encodeURIComponent(text).replace(/[!'()*]/g, sign => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`);
