/*
 * Tests the LTI configuration page through its route, with a fake clipboard in place of the
 * device's. One test follows copying through success and failure, the other the validation in the
 * platform dialog before and after the input is corrected.
 */
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { openPage } from '@testing/page';
import { libraryRoutes } from '../library/library.routes';

/**
 * The default is evaluated per call, so each test that passes no mock gets a fresh one.
 */
const open = (write = vi.fn()) =>
  openPage('/lti-configuration/7', {
    routes: libraryRoutes,
    providers: [{ provide: ShellPluginsService, useValue: { getClipboard: () => ({ write }) } }],
  });

describe('the LTI configuration', () => {
  it('copies an address, and says when that fails', async () => {
    // The first write succeeds and the second is rejected, so the order of the two presses below
    // matters.
    const write = vi.fn().mockResolvedValueOnce(undefined).mockRejectedValueOnce(new Error('denied'));
    const { press, expectNotice } = await open(write);
    await press('copy: quiz_edit_lti_url');
    await expectNotice('copy_text_success');
    expect(write).toHaveBeenCalledWith({ string: 'https://dev.marlune.example/rest/launch' });
    await press('copy: callback_url');
    await expectNotice('copy_text_fail');
  });

  it('asks of a platform its addresses and one of the two keys', async () => {
    const { press, dialog } = await open();
    await press('add_platform');
    const form = await dialog();
    const errors = () => form.texts('.form-control-error');
    await form.type('platform_id*', 'ftp://a.example');
    await form.press('add_platform');
    // The platform id is filled in but has the wrong scheme, so it gets the address error and not
    // the required one. The two empty keys share one message.
    expect(errors()).toEqual([
      'url_should_start_with_http',
      'field_required',
      'field_required',
      'jwks_url_or_public_key_error',
    ]);

    // A scheme in capitals is accepted, and a public key alone satisfies the rule for the keys.
    await form.type('platform_id*', 'HTTPS://a.example');
    await form.type('client_id*', 'c1');
    await form.type('auth_endpoint_url*', 'https://a.example/auth');
    await form.type('public_key', 'key');
    expect(errors()).toEqual([]);
    // Even with a public key present, a filled-in key address still needs its scheme.
    await form.type('jwks_endpoint_url', 'a.example/keys');
    expect(errors()).toEqual(['url_should_start_with_http']);
  });
});
