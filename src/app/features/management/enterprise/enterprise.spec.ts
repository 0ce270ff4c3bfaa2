/*
 * Runs the settings page against a fake server and checks what a save sends and what the page and
 * the store show afterwards. `open` starts from `PROFILE`, with changes for the single test.
 * Several tests replace an answer once the page is open, which stands for a colleague's change
 * between loading and saving.
 */
import { selectCurrentEnterprise } from '@app/core/store';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { enterpriseRoutes } from './enterprise.routes';

/**
 * Written in the server's terms, so `automaticLogin: false` shows as a switch that is on. The
 * terms are stored although their switch is off, and the name holds markup that has to appear as
 * plain text.
 */
const PROFILE = {
  ...{
    enterpriseId: 1,
    name: '<i>Acme</i>',
    baseColour: '#2e5170',
    guestUserEnabled: true,
    automaticLogin: false,
  },
  ...{ newscomments: true, allowGuestUserNewsInteraction: true, newsCommentingEnabledByDefault: true },
  ...{ logo: { mediaUUID: 'logo' }, termsOfUse: { mediaUUID: 'terms' }, showTermsOfUse: false },
};
const GUESTS = 'enterprise_allow_guest_user_news_interaction';

/**
 * The update answers the name 'Apex' whatever was sent, so a test can tell the server's answer
 * from the form's own value.
 */
function open(changes: object = {}) {
  return openPage('/enterprise', {
    routes: [
      { path: 'enterprise', children: enterpriseRoutes },
      { path: 'away', children: [] },
    ],
    server: new FakeServer()
      .on('/profile/view/public', () => ({ ...PROFILE, ...changes }))
      .on('/1/update', () => ({ ...PROFILE, name: 'Apex', lastEditedBy: { userId: 1, screenName: 'Ann' } }))
      .on('/media/upload', () => ({ mediaUUID: 'new' }))
      .on('/import-from-external-system', () => ({})),
    texts: { terms_of_use_confirmation: 'Terms of {{companyName}}' },
  });
}

describe('the settings of the company', () => {
  it('sends the switches as the server means them, and shows its answer everywhere', async () => {
    const page = await open();
    // This switch starts on, so pressing it turns it off and sends `automaticLogin: true`.
    await page.press('enterprise_user_autologin_disable');
    // Comments go off, and the guests' permission has to be sent as false although it was stored
    // as true.
    await page.press('enterprise_news_comments');
    await page.press('update');
    await page.expectNotice('enterprise_update_successfully');
    expect(page.server.sent('/update')).toMatchObject([
      {
        ...{
          automaticLogin: true,
          newsCommentingEnabledByDefault: true,
          allowGuestUserNewsInteraction: false,
        },
        ...{ logo: { mediaUUID: 'logo' }, termsOfUse: { mediaUUID: 'terms' }, showTermsOfUse: false },
      },
    ]);
    expect(page.text('header p')).toBe('last_edited_by Ann');
    expect(page.store.selectSignal(selectCurrentEnterprise)().name).toBe('Apex');
    // Arriving without a dialog shows that the form no longer counts as changed after the save.
    await page.goTo('/away');
    expect(page.address()).toBe('/away');
  });

  it('leaves the terms as a colleague has published them meanwhile', async () => {
    const page = await open({ showTermsOfUse: true });
    const terms = { showTermsOfUse: false, termsOfUse: { mediaUUID: 'newer' } };
    // The page has loaded with the switch on; only the read during the save meets these newer
    // terms. As the user touched neither the switch nor the file, both go out as the colleague
    // left them.
    page.server.on('/profile/view/public', () => ({ ...PROFILE, ...terms }));
    await page.press('update');
    await page.expectNotice('enterprise_update_successfully');
    expect(page.server.sent('/update')).toMatchObject([terms]);
  });

  it('requires the terms that were on screen, though a colleague has taken them out meanwhile', async () => {
    const page = await open();
    // Only the switch is changed, yet the file shown with it counts as the user's choice too and
    // is sent along.
    await page.press('accept_terms_of_use');
    page.server.on('/profile/view/public', () => ({ ...PROFILE, termsOfUse: undefined }));
    await page.press('update');
    await page.expectNotice('enterprise_update_successfully');
    expect(page.server.sent('/update')).toMatchObject([
      { showTermsOfUse: true, termsOfUse: { mediaUUID: 'terms' } },
    ]);
  });

  // Neither answer has a name, so the page has to read the profile again, which by then is called
  // 'Apex'.
  it.each([null, {}])('loads the settings again when their update answers %j', async answer => {
    const page = await open();
    page.server
      .on('/1/update', () => answer)
      .on('/profile/view/public', () => ({ ...PROFILE, name: 'Apex' }));
    await page.press('update');
    await page.expectNotice('enterprise_update_successfully');
    expect([page.field('name*')?.value, page.store.selectSignal(selectCurrentEnterprise)().name]).toEqual([
      'Apex',
      'Apex',
    ]);
  });

  it('shows the guests’ switch as off while nobody may comment, and remembers it', async () => {
    const page = await open();
    await page.press('enterprise_news_comments');
    // Off on screen only: the control keeps its true, which the second press brings back.
    expect(page.field(GUESTS)).toMatchObject({ checked: false, disabled: true });
    await page.press('enterprise_news_comments');
    expect(page.field(GUESTS)).toMatchObject({ checked: true, disabled: false });
  });

  it('takes a picked colour for an unsaved change', async () => {
    const page = await open();
    await page.type('pick_colour', '#AA0011');
    expect(page.field(/enterprise_base_colour/)?.value).toBe('#aa0011');
    // Not awaited, because the navigation can't finish before the dialog is answered.
    void page.router.navigateByUrl('/away');
    expect((await page.dialog()).isOpen()).toBe(true);
  });

  it('needs a file for its terms, and asks before everybody has to accept a new one', async () => {
    const page = await open({ termsOfUse: undefined });
    await page.press('accept_terms_of_use');
    // The switch without a file makes the form invalid, which blocks the button.
    expect([page.text('[role=alert]'), page.button('update')?.matches(':disabled')]).toEqual([
      'media_required',
      true,
    ]);

    const input = page.host.querySelector('[accept=".pdf"]')!;
    // The browser lets no script assign a plain array to `files`, so the property is redefined on
    // this element.
    Object.defineProperty(input, 'files', {
      value: [new File(['%PDF'], 'terms.pdf', { type: 'application/pdf' })],
    });
    input.dispatchEvent(new Event('change'));
    await page.press('update');
    const question = await page.dialog();
    // The tags stay visible, so the name was inserted as text and not as HTML.
    expect(question.text('p')).toBe('Terms of <i>Acme</i>');
    await question.press('cancel');
    // Cancelling comes before the upload, so not even the file has been sent.
    expect(page.server.asked('POST /')).toEqual([]);

    await page.press('update');
    await (await page.dialog()).press('confirm');
    await page.expectNotice('enterprise_update_successfully');
    // 'new' is the id that the upload answered, which shows that the file went first.
    expect(page.server.sent('/update')).toMatchObject([
      { showTermsOfUse: true, termsOfUse: { mediaUUID: 'new' } },
    ]);
  });

  it('offers only what the company has, and synchronises without saving', async () => {
    const page = await open({ guestUserEnabled: false, externalManagedUsersAndTeams: true });
    expect(page.field(GUESTS)).toBeUndefined();
    await page.press('enterprise_trigger_user_sync');
    await (await page.dialog()).press('confirm');
    await page.expectNotice('user_sync_complete');
    // The synchronisation has its own request and leaves the form alone.
    expect(page.server.asked('/update')).toEqual([]);
  });
});
