/*
 * Tests the sign-in page through its DOM against a fake server. Each test first sets up
 * `companies`, `config` and `localStorage`, then calls `open`, then types or submits and checks
 * what is shown, sent or announced. Setting these up after `open` would be too late for what the
 * page reads at its start.
 */
import { TestBed } from '@angular/core/testing';
import { ClientConfig } from '@app/core/start/client-config';
import { EventBusService } from '@app/core/events/event-bus.service';
import { settings } from '@app/core/start/settings';
import { FakeCompanies } from '@testing/fake-companies';
import { Page, openPage } from '@testing/page';
import { LoginPageComponent } from './login-page.component';

describe('sign-in page', () => {
  // `settings` is one object shared by all tests, so the original host is kept here and put back
  // after each.
  const { betaHost } = settings;
  let config: ClientConfig;
  let companies: FakeCompanies;
  let page: Page;

  const element = <E extends HTMLElement>(selector: string) => page.host.querySelector(selector) as E | null;
  // Assigning `value` from code fires no event, so the page would not notice the text without this
  // one.
  const type = (id: string, text: string) => {
    const input = element<HTMLInputElement>(`#${id}`)!;
    input.value = text;
    input.dispatchEvent(new Event('input'));
  };
  const open = async () => {
    page = await openPage(LoginPageComponent, { server: companies, user: null, config });
  };
  // Fills in all three fields and sends the event to the form itself, so the state of the button
  // plays no part.
  const submit = (password = 'secret') => {
    type('companyId', 'acme');
    type('username', 'anna');
    type('password', password);
    element('form')?.dispatchEvent(new Event('submit'));
  };

  beforeEach(() => {
    companies = new FakeCompanies().on('build-version.txt', () => 'M64');
    config = {};
  });

  afterEach(() => {
    // The storage outlives a test; a remembered user left there would fill in the next test's
    // form.
    localStorage.clear();
    settings.betaHost = betaHost;
  });

  // Columns: language picked on the page, language stored in the profile, language used in the
  // end, language saved. A pick wins over the profile and is saved only if it differs: "it" over
  // "en-US" is sent, "fr" over "fr" is not. With neither, "en-US" is used and saved.
  it.each([
    ['it', 'en-US', 'it', 'it'],
    ['fr', 'fr', 'fr', undefined],
    [undefined, 'de-CH', 'de-CH', undefined],
    [undefined, undefined, 'en-US', 'en-US'],
  ])('with %s picked and %s stored goes on in %s and saves %s', async (picked, stored, used, saved) => {
    const properties = { preferredLanguage: stored };
    companies.details = { user: { userId: 7, username: 'anna', screenName: 'Anna', properties } };
    companies.on('/rest/users/7/profile', ({ body }) => ({ userId: 7, ...(body as object) }));
    await open();
    const languages = vi.fn();
    // Subscribed after opening, so that announcements made while the page opened are not counted.
    TestBed.inject(EventBusService).on('LANGUAGE_SET').subscribe(languages);

    if (picked) {
      const choice = element<HTMLSelectElement>('select')!;
      choice.value = picked;
      choice.dispatchEvent(new Event('change'));
    }
    submit();
    // A pick is announced once on the page and again after the sign-in. Waiting for only one call
    // would let the checks run before the sign-in is through.
    await vi.waitFor(() => expect(languages.mock.calls.length).toBeGreaterThanOrEqual(picked ? 2 : 1));
    await vi.dynamicImportSettled();
    await page.settle();
    await vi.waitFor(() => {
      expect(languages).toHaveBeenLastCalledWith({ type: 'LANGUAGE_SET', payload: used });
      const requests = companies.requests.filter(({ url }) => url.includes('/profile'));
      // Compares the whole list, so a second or needless save fails too. An empty list would match
      // at once, which is why the waiting above comes first.
      expect(requests.map(({ body }) => body)).toEqual(
        saved ? [{ properties: { preferredLanguage: saved } }] : [],
      );
    });
  });

  it('sends the password as it was typed', async () => {
    await open();
    submit(' secret ');
    await vi.waitFor(() => expect(element('[role=alert]')?.textContent).toContain('login_error_user'));
    const { body } = companies.requests.find(({ url }) => url.endsWith('/token'))!;
    // The body is form-encoded; parsing it shows the blanks around the password as the server
    // would read them.
    expect(new URLSearchParams(String(body)).get('password')).toBe(' secret ');
  });

  // Covers nothing remembered, a username, an email that takes precedence over the username, and
  // broken JSON. The first and last fall back to the configured company "acme" and leave the box
  // unticked.
  it.each([
    [undefined, 'acme', '', false],
    ['{"companyId":"birch","username":"ben"}', 'birch', 'ben', true],
    [
      '{"companyId":"birch","username":"ben","email":"ben@birch.example"}',
      'birch',
      'ben@birch.example',
      true,
    ],
    ['{"companyId":"bir', 'acme', '', false],
  ])('fills in what is remembered: %s', async (remembered, companyId, username, isTicked) => {
    config = { companyId: 'acme' };
    if (remembered) {
      localStorage.setItem('PREFILL_KEY', remembered);
    }
    await open();
    expect(element<HTMLInputElement>('#companyId')?.value).toBe(companyId);
    expect(element<HTMLInputElement>('#username')?.value).toBe(username);
    expect(element<HTMLInputElement>('[type=checkbox]')?.checked).toBe(isTicked);
  });

  it.each([
    ['who is remembered', 'acme', 'anna'],
    ['who is not', '', ''],
  ])('asks the account that was used last for its password: %s', async (_, companyId, username) => {
    const { access_token: accessToken, refresh_token: refreshToken } = companies.issue('anna', 'acme');
    companies.details = { enterprise: { automaticLogin: false } };
    const [anna, ben] = [
      { companyId: 'acme', username: 'anna' },
      { companyId: 'birch', username: 'ben' },
    ];
    // A stored account with tokens of its own, while the enterprise has automatic login turned
    // off: the page has to ask for the password.
    const account = { ...anna, id: 'acme-anna', accessToken, refreshToken, lastLogin: 1, isSession: false };
    localStorage.setItem('marlune-accounts', JSON.stringify([account]));
    if (username) {
      // The key is company and username joined, "acme" + "anna". Only the first row stores it; the
      // other expects both fields to end up empty.
      localStorage.setItem('acmeanna', JSON.stringify(anna));
    }
    localStorage.setItem('PREFILL_KEY', JSON.stringify(ben));
    await open();
    // Ben, from the prefill, shows first. Checking this proves that the next line sees a change
    // and not the initial state.
    expect(element<HTMLInputElement>('#username')?.value).toBe('ben');
    await vi.waitFor(() => expect(element<HTMLInputElement>('#username')?.value).toBe(username), 3000);
    expect(element<HTMLInputElement>('#companyId')?.value).toBe(companyId);
  });

  it.each([
    [{}, []],
    [{ openIdLink: 'https://id.example/' }, ['OpenID Connect https://id.example/']],
    [
      { samlLoginLink: 'https://saml.example/', samlLoginIDPName: 'Acme', supportEmail: 'help@acme.example' },
      ['Acme https://saml.example/', 'contact_support mailto:help@acme.example'],
    ],
  ])('offers the links of the configuration: %o', async (configured, links) => {
    config = configured;
    await open();
    const shown = [...page.host.querySelectorAll('a')];
    // `href` read as a property is the full address, so the expected texts carry the closing
    // slash.
    expect(shown.map(({ textContent, href }) => `${textContent.trim()} ${href}`)).toEqual(links);
  });

  it('sends the company "beta" to its own host', async () => {
    // Must precede `open`: the form builds its link from this host once, when it is created.
    settings.betaHost = 'beta.example';
    await open();
    // Only the exact text counts: a capital letter or a trailing blank keeps the button usable.
    // "beta" comes last so that its link is still there for the final check.
    for (const [id, isSentAway] of [
      ['Beta', false],
      ['beta ', false],
      ['beta', true],
    ] as const) {
      type('companyId', id);
      await page.settle();
      expect(element<HTMLButtonElement>('[type=submit]')?.disabled, id).toBe(isSentAway);
    }
    expect(element<HTMLAnchorElement>('.field a')?.href).toBe('https://beta.example/');
  });
});
