/*
 * Feeds withoutSecrets with reports that hide secrets in addresses, free text, named fields and
 * JSON inside strings. It checks both sides: the secrets are gone, and what a reader of the report
 * needs is still there.
 */
import { withoutSecrets } from './crash-report-sender';

describe('a crash report', () => {
  it('carries no token, password or login link', () => {
    const report = withoutSecrets({
      message: 'Refused: Bearer abc.DEF-1_2 for https://a.example/auth/hi?companyId=acme&token=t0ken',
      request: { url: 'https://client.example/jwt-login?jwt=eyJhbGciOi.eyJzdWIi.c2ln#top' },
      breadcrumbs: [
        { category: 'navigation', data: { from: '/login?redirect=%2Fhome', to: '/auth/hi?token=t0ken' } },
        { message: 'password: s3cret, access_token="t0ken" eyJhbGciOi.eyJzdWIi.c2ln' },
      ],
      extra: { refresh_token: 't0ken', oldPassword: 's3cret', body: '{"newPassword":"s3cret"}' },
      user: { id: 7 },
    });
    // Searched as one text, so a secret left at any depth is found.
    const text = JSON.stringify(report);
    // "%2Fhome" goes too, as the whole query is cut: "/login?redirect=%2Fhome" becomes "/login…".
    expect(text).not.toMatch(/t0ken|s3cret|eyJ|abc\.DEF|%2Fhome/);
    expect(report.user).toEqual({ id: 7 });
    expect(report.request.url).toContain('https://client.example/jwt-login');
    expect(report.breadcrumbs[0]?.category).toBe('navigation');
  });

  // A telling name masks its whole value, even the number 4711. The name "tokens" doesn't end in
  // "token", so its object is kept and searched inside. In free text a password is cut up to the
  // line's end, which also takes the closing brace; false and null stay.
  it.each([
    [{ password: 'Ristretto please' }, { password: '…' }],
    [
      { pwd: 4711, tokens: { accessToken: 'a' } },
      { pwd: '…', tokens: { accessToken: '…' } },
    ],
    [{ message: 'password: Ristretto, please\nat line 3' }, { message: 'password: …\nat line 3' }],
    [{ body: '{"newPassword":"Ristretto \\" please"}' }, { body: '{"newPassword":…' }],
    [
      { initialPassword: false, token: null },
      { initialPassword: false, token: null },
    ],
    [{ body: '{"initialPassword": false}' }, { body: '{"initialPassword": false}' }],
  ])('makes %j into %j', (report, clean) => {
    expect(withoutSecrets(report)).toEqual(clean);
  });

  it('survives what can’t be written as text', () => {
    const scope: Record<string, unknown> = {};
    // A record that holds itself makes JSON.stringify throw, so this part must be set aside before
    // and put back unchanged.
    scope['self'] = scope;
    const report = { message: 'token=t0ken', sdkProcessingMetadata: scope };
    expect(withoutSecrets(report)).toEqual({ message: 'token=…', sdkProcessingMetadata: scope });
  });
});
