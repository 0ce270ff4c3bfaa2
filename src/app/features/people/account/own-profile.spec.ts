/*
 * Tests the pages of the user's own account, from the profile form and password to notifications,
 * language, absence and learning time. The pages run on the real routes and store, while a fake
 * server supplies answers that a test can replace, fail or hold back. Many tests change the
 * server's record after the page has opened, as another device would, and then check which values
 * are sent. Others check that a failed request leaves the page usable and the user's input or the
 * old state in place.
 */
import { ChangePasswordDTO } from '@app/api/model/change-password-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { selectCurrentUser } from '@app/core/store';
import { FakeCompanies } from '@testing/fake-companies';
import { FakeServer, Refusal } from '@testing/fake-server';
import { Page, PageSetUp, openPage } from '@testing/page';
import { vi } from 'vitest';
import { accountRoutes } from './account.routes';

/**
 * Registered without a method, this key answers PATCH and POST alike. Tests that care which one is
 * used put the method in front.
 */
const EDIT = '/rest/users/1/profile/edit/private';
/**
 * Two locations, so that one is left when the first is removed, and a team, so that a test can
 * tell whether teams are sent back.
 */
const PROFILE = {
  userId: 1,
  username: 'ann',
  firstName: 'Ann',
  lastName: 'Lee',
  screenName: 'Ann',
  dateOfBirth: '04-03-1990',
  gender: 'FEMALE',
  locations: ['Bern', 'Thun'],
  avatar: { mediaUUID: 'old', url: '/old.png' },
  teams: [{ teamId: 3, name: 'Bakery' }],
};

function open(address: string, setUp: PageSetUp = {}) {
  const server = new FakeServer()
    .on('/profile/view/private', () => PROFILE)
    .on(EDIT, ({ body }) => {
      // Echoes the changes as the stored profile. A picture is sent by its id and gets its url
      // here: mediaUUID 'new' comes back with '/new.png'.
      const { avatar, ...changes } = body as Partial<UserProfileDTO>;
      const stored = avatar && { ...avatar, url: `/${avatar.mediaUUID}.png` };
      return { userId: 1, screenName: 'Ann', ...changes, avatar: stored };
    });
  // setUp is spread last, so a server passed by a test takes the place of this one.
  return openPage(`/account${address}`, {
    routes: [{ path: 'account', children: accountRoutes }],
    server,
    ...setUp,
  });
}

const currentUser = (page: Page) => page.store.selectSignal(selectCurrentUser)();
/**
 * Gives undefined when there is no such button, so an expected true or false also proves that the
 * button exists.
 */
const isDisabled = (page: Page, name: string) => page.button(name)?.matches(':disabled');

describe('the account area', () => {
  it('opens the teams by itself only where there is room for them', async () => {
    const page = await open('', { isLarge: true });

    // Two steps lead here: the route redirects the bare address to my-profile, and the large
    // screen then moves on to the teams.
    await vi.waitFor(() => expect(page.address()).toBe('/account/my-profile/teams'));
    await page.settle();
    expect(page.texts('trelva-team-profile-card')).toEqual(['Bakery']);
  });

  it('shows the menu alone on a phone, with the language and without a tracker that is off', async () => {
    // The region is ignored when the language is named: 'de_AT' is shown as Deutsch.
    const page = await open('', { user: { properties: { preferredLanguage: 'de_AT' } } });

    expect(page.address()).toBe('/account/my-profile');
    expect(page.text('[href$=language] .details')).toBe('Deutsch');
    expect(page.button('learning_time_tracker')).toBeUndefined();
  });
});

describe('the form of one’s own profile', () => {
  function choose(page: Page, file: File) {
    const field = page.host.querySelector('[type=file]') as HTMLInputElement;
    // The files of an input cannot be filled with an array, so the property is defined on the
    // element itself. It is configurable so that a second choice can define it again.
    Object.defineProperty(field, 'files', { configurable: true, value: [file] });
    field.dispatchEvent(new Event('change'));
    return page.settle();
  }

  it('sends the whole record as it is now, without its teams, and what was cleared as null', async () => {
    const page = await open('/my-profile/edit');

    await page.type('enter_preferred_screen_name', 'Annie');
    await page.type('date_of_birth', '');
    await page.press('not_specified');
    // Removes the first location, Bern, which leaves Thun.
    await page.press('remove');
    // Meanwhile, on the phone.
    page.server.on('/profile/view/private', () => ({
      ...PROFILE,
      screenName: 'Anna',
      phoneNumber: '+41',
      properties: { emailReminders: true },
      avatar: { mediaUUID: 'newer', url: '/newer.png' },
    }));
    // Saving has to combine the edits made here with the record as the server has it by now, not
    // with the one loaded when the page opened.
    await page.press('update_profile');

    await page.expectNotice('save_successfully');
    const [sent] = page.server.sent(`POST ${EDIT}`);
    // Name, date, gender and locations come from the form; phone number, picture and properties
    // were untouched here and come from the newer record. The cleared date and gender are sent as
    // null, not left out.
    expect(sent).toMatchObject({
      username: 'ann',
      lastName: 'Lee',
      screenName: 'Annie',
      dateOfBirth: null,
      gender: null,
      locations: ['Thun'],
      phoneNumber: '+41',
      avatar: { mediaUUID: 'newer' },
      properties: { emailReminders: true },
    });
    expect(page.field('phone_number_placeholder')?.value).toBe('+41');
    expect(page.host.querySelector('.picture img')?.getAttribute('src')).toBe('/newer.png');
    expect(sent).not.toHaveProperty('teams');
    // The name typed here wins over 'Anna', which was set on the phone in the meantime.
    expect(page.text('trelva-profile-card-header')).toBe('Annie');
  });

  it('takes blanks for no name', async () => {
    const page = await open('/my-profile/edit');

    await page.type('enter_preferred_screen_name', '  ');

    // Two spaces count as empty, so the required error appears and the form cannot be sent.
    expect(page.texts('trelva-form-control-error')).toEqual(['Screen Name is required']);
    expect(isDisabled(page, 'update_profile')).toBe(true);
  });

  it('reads the profile anew when a save is answered with nothing', async () => {
    const page = await open('/my-profile/edit');
    // The save itself returns nothing, so the name Annie can reach the header only through a fresh
    // load of the profile.
    page.server.on(EDIT, () => null).on('/profile/view/private', () => ({ ...PROFILE, screenName: 'Annie' }));

    await page.press('update_profile');

    await page.expectNotice('save_successfully');
    expect(page.text('trelva-profile-card-header')).toContain('Annie');
  });

  it('uploads a chosen picture first and once, and saves nothing when that fails', async () => {
    URL.createObjectURL = () => 'blob:picture';
    URL.revokeObjectURL = () => undefined;
    const page = await open('/my-profile/edit');
    page.server.on('/media/upload', () => ({ mediaUUID: 'new' })).fail('/media/upload');

    // The extension in capitals must be accepted as well.
    await choose(page, new File(['x'], 'me.PNG'));
    await page.press('update_profile');
    await page.expectNotice('server_error');
    // The upload comes before the save, so its failure must keep the profile request from going
    // out at all.
    expect(page.server.sent(EDIT)).toEqual([]);

    page.server.heal('/media/upload');
    await page.press('update_profile');
    await page.expectNotice('save_successfully');
    // Exactly one save, which carries the id from the upload. The untouched date goes back in the
    // format in which it came.
    expect(page.server.sent(EDIT)).toMatchObject([
      { avatar: { mediaUUID: 'new' }, dateOfBirth: '04-03-1990' },
    ]);

    // It would take the place of one that was chosen on another device since.
    const uploads = page.server.asked('/media/upload').length;
    await page.type('enter_preferred_screen_name', 'Annie');
    await page.press('update_profile');
    // Waiting for the second save matters: counting the uploads earlier would pass before one had
    // a chance to start.
    await vi.waitFor(() => expect(page.server.sent(EDIT)).toHaveLength(2));
    expect(page.server.asked('/media/upload')).toHaveLength(uploads);
  });

  // With a limit of 5 bytes, 'x' is small enough and fails for its format. 'too many bytes' has
  // 14, and although it is a gif too, the size is what gets reported.
  it.each([
    ['me.gif', 'x', 'invalid_file_format'],
    ['me.gif', 'too many bytes', 'error_image_upload_exceed_limit'],
  ])('keeps the picture when %s with "%s" is refused', async (name, content, notice) => {
    const page = await open('/my-profile/edit', { enterprise: { maxImageUploadSizeBytes: 5 } });

    await choose(page, new File([content], name));

    await page.expectNotice(notice);
    expect(page.host.querySelector('.picture img')?.getAttribute('src')).toBe('/old.png');
  });

  it('asks before a removed location is lost', async () => {
    const page = await open('/my-profile/edit');

    // Removing a chip is not typing, yet it has to count as an unsaved change, or the guard would
    // let the user leave without a question.
    await page.press('remove');
    await page.press('notifications');
    await (await page.dialog()).press('stay');

    expect(page.address()).toBe('/account/my-profile/edit');
  });

  it('suggests locations again after a failed look-up', async () => {
    const page = await open('/my-profile/edit');
    const field = page.field('enter_multiple_location') as HTMLInputElement;
    // Types like a user would, with focus first and then an input event, and waits until exactly
    // one look-up for the text has gone out.
    const write = async (text: string) => {
      field.dispatchEvent(new Event('focusin'));
      field.value = text;
      field.dispatchEvent(new Event('input'));
      await vi.waitFor(() => expect(page.server.asked(`filter=${text}`)).toHaveLength(1));
    };
    // The failure of the first look-up must not end the stream of later ones: 'Bas' still has to
    // bring Basel.
    page.server.fail('filter=Zur').on('filter=Bas', () => [{ name: 'Basel' }]);

    await write('Zur');
    await write('Bas');
    await page.press('Basel');

    expect(page.texts('mat-chip-row')).toEqual(['Bern', 'Thun', 'Basel']);
  });
});

describe('changing the password', () => {
  async function change(prepare: (server: FakeServer) => void) {
    const server = new FakeCompanies()
      .on('/changePassword', () => undefined)
      .on('/password/check', () => 'FAIR');
    // Runs after the defaults and before the page opens, so a test's own answers take precedence
    // from the first request on.
    prepare(server);
    const page = await open('/my-profile/change-password', { server });
    await page.type('current_password', 'old');
    await page.type('new_password', 'secret');
    return page;
  }

  // Each row breaks one request. A failed strength check does not stop the change, a 403 means the
  // old password was wrong, and a 400 that the new one was refused. When only the token request
  // fails, the password has changed already and the user must sign in again.
  it.each<[string, (server: FakeServer) => void]>([
    ['trelva_login_password_reset_help_block', server => server.fail('/password/check')],
    ['wrong_password', server => server.fail('/changePassword', 403)],
    ['bad_new_password', server => server.fail('/changePassword', 400)],
    ['password_changed_sign_in_again', server => server.fail('/oauth2/token', 400)],
  ])('ends with %s and empty fields', async (notice, prepare) => {
    const page = await change(prepare);

    await page.press('update_password');

    await page.expectNotice(notice);
    // In all four cases the change is sent exactly once.
    expect(page.server.sent('/changePassword')).toEqual([{ oldPassword: 'old', newPassword: 'secret' }]);
    // Emptied fields must not count as touched, or the required errors would show up beside the
    // notice.
    expect([page.field('current_password')?.value, page.field('new_password')?.value]).toEqual(['', '']);
    expect(page.texts('trelva-form-control-error')).toEqual([]);
  });

  it.each([
    ['the same password', 'old', 'secret', 'trelva_login_password_reset_help_block', 2],
    ['another one', 'old', 'other', 'password_changed_sign_in_again', 3],
    ['another old one', 'guess', 'other', 'wrong_password', 2],
  ])('after a lost answer, a second try with %s', async (_, oldPassword, newPassword, notice, requests) => {
    // Status 0 means that no answer arrived, so the page cannot know whether the password was
    // changed.
    const page = await change(server => server.fail('/changePassword', 0));
    await page.press('update_password');
    await page.expectNotice('server_error');
    // Behaves as if the lost request had taken effect: 'secret' is now the current password and
    // any other old one gets a 403.
    page.server.on('/changePassword', ({ body }) => {
      if ((body as ChangePasswordDTO).oldPassword !== 'secret') {
        throw new Refusal(403);
      }
    });
    await page.type('current_password', oldPassword);
    await page.type('new_password', newPassword);
    await page.press('update_password');
    await page.expectNotice(notice);
    // The count includes the lost first try. For 'old' with 'other' two more requests follow, and
    // the change can only succeed through one that gives 'secret' as the old password. A wrong
    // guess is sent once and not tried again with 'secret'.
    expect(page.server.asked('/changePassword')).toHaveLength(requests);
  });

  it('sends no password that the server has judged unfit', async () => {
    const page = await change(server => server.on('/password/check', () => 'TOO_SHORT'));
    // The verdict has to be on the page before the button is pressed, or the test would not show
    // that it blocks the change.
    await vi.waitFor(() => expect(page.text('trelva-password-policy')).toBe('too_short'));

    await page.press('update_password');

    expect(page.server.asked('/changePassword')).toEqual([]);
    // Nothing was sent, so the new password stays in the field for the user to improve.
    expect(page.field('new_password')?.value).toBe('secret');
  });
});

describe('the notification switches', () => {
  // Whether each switch is on, in page order: email reminders come first, then muted chats, then
  // muted news.
  const positions = (page: Page) =>
    [...page.host.querySelectorAll('[role=switch]')].map(one => one.getAttribute('aria-checked') === 'true');

  // A company without streams has one switch fewer, and so does a guest even where streams are
  // enabled.
  it.each([
    ['ROLE_USER', true, 4],
    ['ROLE_USER', false, 3],
    ['ROLE_GUEST_USER', true, 3],
  ] as const)('for %s with streams %s are %i', async (role, streamsEnabled, count) => {
    const page = await open('/my-profile/notifications', { user: { role }, enterprise: { streamsEnabled } });

    expect(positions(page)).toHaveLength(count);
  });

  it('send a second flip after the first', async () => {
    const page = await open('/my-profile/notifications');
    // Holds the requests back and collects them in the order they were sent, so that the test
    // decides when and how each is answered.
    const saves = page.server.hold(`PATCH ${EDIT}`);
    await page.press('mute_all_chat_notifications');
    await page.press('mute_all_chat_notifications');
    // Both flips are made, but concatMap in NotificationSwitch keeps the second waiting until the
    // first save has ended.
    expect(page.server.sent(EDIT)).toEqual([{ allChannelsMuted: true }]);

    saves[0]?.answer({ allChannelsMuted: true });
    await page.settle();
    // The answer to the first flip says true, yet the switch shows false: finalize clears the
    // latest flip only if it is the one just saved, and here a newer one is still waiting.
    expect([page.server.sent(EDIT).at(-1), positions(page)[1]]).toEqual([{ allChannelsMuted: false }, false]);
  });

  it('stay where they were put while others are answered, and go back when saving fails', async () => {
    const page = await open('/my-profile/notifications', {
      user: { properties: { preferredLanguage: 'fr' } },
    });
    const saves = page.server.hold(`PATCH ${EDIT}`);

    await page.press('enterprise_email_reminder_title');
    await page.press('mute_all_chat_notifications');
    await page.press('mute_news_post_notifications');
    // Each switch has its own queue, so three different ones are sent at once without waiting for
    // each other.
    expect(page.server.sent(EDIT)).toEqual([
      { properties: { emailReminders: true } },
      { allChannelsMuted: true },
      { newsFeedNotificationsMuted: true },
    ]);

    // Answered in the opposite order, to show that no switch depends on another's answer. The
    // third is still open and shows the position it was given.
    saves[1]?.answer({ allChannelsMuted: true });
    saves[0]?.answer({ properties: { emailReminders: true } });
    await page.settle();
    expect(positions(page)).toEqual([true, true, true]);
    // The answer held only emailReminders, so the store must merge it into the properties;
    // replacing them would lose the language.
    expect(currentUser(page).properties).toEqual({ preferredLanguage: 'fr', emailReminders: true });

    // Without an answer the confirmed value stays false. Once the save ends, the latest flip is
    // cleared and the switch falls back to it.
    saves[2]?.fail();
    await page.expectNotice('server_error');
    expect(positions(page)).toEqual([true, true, false]);
  });
});

describe('the choice of the language', () => {
  it('follows the server’s answer, and changes nothing without one', async () => {
    const page = await open('/my-profile/language', { user: { properties: { preferredLanguage: 'en-US' } } });
    // The server answers 'it' to a request for 'fr', so that the test can tell the answer from the
    // user's choice.
    page.server.on(EDIT, () => ({ properties: { preferredLanguage: 'it' } })).fail(EDIT);

    await page.press('Français');
    await page.expectNotice('server_error');
    expect(page.texts('[aria-pressed=true]')).toEqual(['English']);

    page.server.heal(EDIT);
    await page.press('Français');
    // Index 0 is the try that failed.
    expect(page.server.sent(EDIT)[1]).toEqual({ properties: { preferredLanguage: 'fr' } });
    expect(page.texts('[aria-pressed=true]')).toEqual(['Italiano']);
  });
});

describe('out of office', () => {
  const AWAY = {
    outOfOfficeStart: '2021-05-01T00:00:00.000Z',
    outOfOfficeEnd: '2021-05-05T00:00:00.000Z',
    outOfOfficeMessage: 'Hiking',
  };

  it('sends the stored days back as they came, and shows what the server makes of them', async () => {
    const page = await open('/my-profile/away', { user: AWAY });
    page.server
      .on('/profile/view/private', () => ({ ...PROFILE, ...AWAY }))
      .on(EDIT, () => ({ ...AWAY, isOutOfOffice: true }));
    // The stored timestamp is shown in the field as month, day and year.
    expect(page.field('start_date')?.value).toBe('05/01/2021');

    await page.press('update_status');

    await page.expectNotice('save_successfully');
    // An exact match: the stored days go back as the same strings, and a PATCH carries these three
    // values and nothing else.
    expect(page.server.sent(`PATCH ${EDIT}`)).toEqual([AWAY]);
    expect(page.text('trelva-profile-out-of-office p')).toBe('Hiking');
  });

  it('keeps the absence that another device has set, under a message that was written here', async () => {
    // Opened without an absence; the server's record gets one only after that.
    const page = await open('/my-profile/away');
    page.server
      .on('/profile/view/private', () => ({ ...PROFILE, ...AWAY }))
      .on(EDIT, () => ({ ...AWAY, isOutOfOffice: true }));
    await page.type('away_message', 'Sailing');
    await page.press('update_status');
    await page.expectNotice('save_successfully');
    // Only the message was written here, so the days come from the server's record. Sending the
    // form's empty days would wipe out the absence.
    expect(page.server.sent(EDIT)).toEqual([{ ...AWAY, outOfOfficeMessage: 'Sailing' }]);
    expect(page.field('start_date')?.value).toBe('05/01/2021');
  });

  it('takes an absence back with the whole record as the server has it now', async () => {
    const page = await open('/my-profile/away', { user: { ...AWAY, isOutOfOffice: true } });
    page.server
      .on('/profile/view/private', () => ({ ...PROFILE, ...AWAY, screenName: 'Renamed elsewhere' }))
      .on(EDIT, () => ({ isOutOfOffice: false }));

    await page.press('clear');
    await page.press('update_status');

    await page.expectNotice('save_successfully');
    // Taking an absence back goes out as a POST of the whole record, while setting one is a PATCH.
    // The new screenName shows that the record was read anew at that moment, so the change from
    // elsewhere is not overwritten.
    expect(page.server.sent(`POST ${EDIT}`)).toMatchObject([
      {
        screenName: 'Renamed elsewhere',
        outOfOfficeStart: null,
        outOfOfficeEnd: null,
        outOfOfficeMessage: null,
      },
    ]);
    // The whole element has to go, not just its text.
    expect(page.text('trelva-profile-out-of-office')).toBeUndefined();
  });

  // The rows cover a missing end, text that is no date, an end before its start and a span of a
  // hundred years. A single error is expected each time, even where both fields are wrong.
  it.each([
    ['05/01/2021', '', 'invalid_date'],
    ['soon', 'later', 'invalid_date'],
    ['05/05/2021', '05/01/2021', 'end_date_cannot_be_before_start_date'],
    ['05/01/2021', '05/01/2121', 'maximum_time_span_is_one_year'],
  ])('refuses "%s" to "%s" with %s', async (start, end, error) => {
    const page = await open('/my-profile/away');

    await page.type('start_date', start);
    await page.type('end_date', end);

    expect(page.texts('trelva-form-control-error')).toEqual([error]);
    expect(isDisabled(page, 'update_status')).toBe(true);
  });
});

describe('the learning time', () => {
  it('can be exported only while the total belongs to the range, and loads again after a failure', async () => {
    // Replaced so that the export opens no print dialog and the call can be counted.
    const print = vi.spyOn(window, 'print').mockImplementation(() => undefined);
    // The general handler answers the first range with 0 minutes. The two starting dates have
    // their own outcomes: May 1 fails and May 2 brings 125 minutes.
    const server = new FakeServer()
      .on('/apps/track', () => ({ totalMinutes: 0 }))
      .fail('from=2021-05-01')
      .on('from=2021-05-02', () => ({ totalMinutes: 125 }));
    const page = await open('/my-profile/tracker', { server, isLarge: true });
    expect(page.text('.total')).toBe('0 hours 0 minutes');
    // A total of zero is still a loaded total, so it may be exported.
    expect(isDisabled(page, 'export')).toBe(false);

    await page.type('start_date', '05/01/2021');
    // The total on the page still belongs to the old range while the new one loads, and exporting
    // it would pair it with the wrong dates.
    expect(isDisabled(page, 'export')).toBe(true);
    await vi.waitFor(() => expect(page.button('try_again')).toBeDefined());
    // After a failure there is no total for the chosen range, so the export stays blocked.
    expect(isDisabled(page, 'export')).toBe(true);

    // Choosing another date loads again without a press on try_again, so the failure must not have
    // ended the loading for good.
    await page.type('start_date', '05/02/2021');
    await page.press('export');
    const dialog = await page.dialog();
    // 125 minutes are 2 times 60 and 5 left over.
    expect(dialog.text()).toContain('2 hours 5 minutes');
    await dialog.press('export');
    await vi.waitFor(() => expect(print).toHaveBeenCalledOnce());
  });
});
