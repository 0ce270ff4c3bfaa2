/*
 * Drives the pages about one user through their routes against a fake server, and checks both what
 * is shown and what is sent. `open` prepares the server and goes to an address; the groups below
 * cover the form for creating and editing, the permissions, and new user names and passwords. The
 * server's answers are replaced, held back or made to fail in the middle of a test, to play a
 * colleague's change, a slow answer or a lost one.
 */
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { draftsKey } from '@app/core/session/accounts/stored-account';
import { AccountActions, selectCurrentUser } from '@app/core/store';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { usersRoutes } from '../users.routes';

/**
 * The last two are the options of one entry, which the `slice(3)` below relies on.
 */
const OFFERED = [
  'manage:users',
  'manage:teams',
  'manage:reports_teams',
  'manage:own_ravlex_surveys',
  'manage:ravlex_surveys',
];

/**
 * A server can be passed in with answers of its own, to which those below are added. `special`
 * replaces or adds fields of the user whom the server returns.
 */
function open(address: string, special: Partial<UserProfileDTO> = {}, server = new FakeServer()) {
  const user = {
    userId: 2,
    firstName: 'Robert',
    lastName: 'Roe',
    screenName: 'Bob',
    username: 'bob',
    ...special,
  };
  // A POST is answered with what was sent and the user's id, so a saved first name comes back as
  // it was typed.
  server
    .on('/enterprises/', () => ({ name: 'Acme' }))
    .on('GET /rest/users/', () => user)
    .on('POST /rest/', ({ body }) => ({ userId: user.userId, ...(body as object) }))
    .on('/password/check', () => 'FAIR')
    .on('/users/search', () => []);
  // Opens an address and not a component, so that whatever `usersRoutes` attaches to a page takes
  // part in the test.
  return openPage(`/management/users/${address}`, {
    routes: [{ path: 'management/users', children: usersRoutes }],
    server,
    enterprise: { enterpriseId: 5, guestUserEnabled: true },
  });
}

describe('the form of a user', () => {
  // Leaves out the screen name, which follows from the first and last name, as well as password
  // and contact details, so that each test can add its own.
  async function beginNew() {
    const page = await open('create');
    await page.type('first_name*', 'Mia');
    await page.type('last_name*', 'Moe');
    await page.type('username*', 'mia');
    return page;
  }

  const PHONE = 'phone_number_with_country_code';
  // A pair is typed into a field, a lone string is pressed. Until the user chooses, the method
  // follows the contact details: none gives NONE, a phone number SMS, and an address added to it
  // EMAIL. A chosen SMS stays although there is an address, but falls back to EMAIL when the
  // number is cleared. Turning the message off gives NONE even with an address.
  it.each<[string, ([field: string, text: string] | string)[]]>([
    ['NONE', []],
    ['SMS', [[PHONE, '+41']]],
    [
      'EMAIL',
      [
        [PHONE, '+41'],
        ['Email', 'mia@acme.example'],
      ],
    ],
    ['SMS', [[PHONE, '+41'], ['Email', 'mia@acme.example'], 'sms']],
    ['EMAIL', [[PHONE, '+41'], ['Email', 'mia@acme.example'], 'sms', [PHONE, '']]],
    ['NONE', [['Email', 'mia@acme.example'], 'send_message_with_login_details_by']],
  ])('sends the login details by %s after %j', async (method, steps) => {
    const page = await beginNew();
    for (const step of steps) {
      await (typeof step === 'string' ? page.press(step) : page.type(...step));
    }
    // None of the cases types a password, so without a message the new user would have no way to
    // learn one, and the page says so.
    expect(page.text()?.includes('user_create_no_password_warning')).toBe(method === 'NONE');
    await page.press('create');
    expect(page.server.asked('/users/create').map(address => address.split('?')[1])).toEqual([
      `welcomeNotificationMethod=${method}&promptPasswordChange=true`,
    ]);
  });

  it.each(['first_name*', 'last_name*', 'screen_name*', 'username*'])(
    'takes no blanks for %s',
    async name => {
      const page = await beginNew();
      // A lone blank counts as missing. That holds for the screen name too, which had been filled
      // in from the names.
      await page.type(name, ' ');
      expect([page.texts('mat-error'), page.button('create')?.matches(':disabled')]).toEqual([
        ['field_required'],
        true,
      ]);
    },
  );

  it('creates a guest whose screen name followed the names, once the server accepts the user name', async () => {
    const page = await beginNew();
    await page.press('this_is_a_guest_user');
    // Seven characters are too few and eight are enough, so these two passwords sit on either side
    // of the limit.
    await page.type('password', 'seven77');
    expect([page.text('#new-password-notes'), page.button('create')?.matches(':disabled')]).toEqual([
      'invalid_too_short',
      true,
    ]);
    await page.type('password', 'eight888');

    // Only the server knows which user names are taken. Its error code has to end up as a message
    // at a field, with the form still open for another try.
    page.server.fail('/users/create', 400, { errorCode: 'USERNAME_ALREADY_EXISTS' });
    await page.press('create');
    expect(page.texts('mat-error')).toEqual(['username_already_in_use']);

    page.server.heal('/users/create');
    await page.type('username*', 'mia2');
    await page.press('create');
    // The second request, after the refused one. The screen name in it was never typed.
    expect(page.server.sent('/users/create')[1]).toMatchObject({
      screenName: 'Mia Moe',
      username: 'mia2',
      plainPassword: 'eight888',
      role: 'ROLE_GUEST_USER',
    });
    await vi.waitFor(() => expect(page.address()).toBe('/management/users'));
  });

  it('waits for whoever signs in again, but without the password', async () => {
    const page = await beginNew();
    await page.type('password', 'eight888');
    // The account goes while the form still holds unsaved text, which is the case in which a draft
    // is kept.
    page.store.dispatch(AccountActions.removeAccount({ userId: 1, companyId: 'acme' }));
    await page.goTo('/management/users');
    // Looked at as raw text, so that a password would be found under whatever name it was stored.
    const kept = sessionStorage.getItem(draftsKey('acme-ann'));
    expect(kept).toContain('Mia');
    expect(kept).not.toContain('eight888');
    await page.goTo('/management/users/create');
    // The names come back from the draft, while the password has to be typed again.
    expect(['first_name*', 'screen_name*', 'password'].map(name => page.field(name)?.value)).toEqual([
      'Mia',
      'Mia Moe',
      '',
    ]);
  });

  it.each([
    ['the same password', 1, 'eight888'],
    ['another password', 2, 'nine9999'],
  ])(
    'after a lost answer and a second try with %s, has sent a new user %i times',
    async (_, times, password) => {
      const page = await beginNew();
      await page.type('password', 'eight888');
      // Status 0 is what Angular reports when no answer arrives, so the page can't tell whether
      // the user was created.
      page.server.fail('/users/create', 0);
      await page.press('create');
      await page.expectNotice('server_error');

      page.server.heal('/users/create');
      // From now on the server finds a user with the very data of the first request, as if that
      // had got through. With the same password the second try is content with this and sends
      // nothing; with another one the data differ, and it sends again.
      page.server
        .on('/users/search', () => [{ userId: 3 }])
        .on('GET /rest/users/3', () => ({ ...(page.server.sent('/users/create')[0] as object), userId: 3 }));
      await page.type('password', password);
      await page.press('create');
      await vi.waitFor(() => expect(page.address()).toBe('/management/users'));
      expect(page.server.sent('/users/create')).toHaveLength(times);
    },
  );

  // User 1 is the one signed in, so only in that case does the name in the store follow the saved
  // one.
  it.each([
    [1, 'Rob'],
    [2, undefined],
  ])('saves user %i without user name, role or a new screen name', async (userId, ownFirstName) => {
    const avatar = { mediaUUID: 'face', url: 'face.jpg' } as UserProfileDTO['avatar'];
    const page = await open(`edit/${userId}`, {
      userId,
      avatar,
      dateOfBirth: '18-04-1997',
      properties: { preferredLanguage: 'fr' },
    });
    await page.type('first_name*', 'Rob');
    await page.type('date_of_birth', '');
    // What somebody else has saved meanwhile stays.
    const stored = { userId, firstName: 'Bobby', lastName: 'Roe', screenName: 'Bob', title: 'Baker', avatar };
    // Replaces the answer after the page was opened, so what is read when saving differs from what
    // the form was filled with.
    page.server.on('GET /rest/users/', () => ({ ...stored, properties: { preferredLanguage: 'de' } }));
    await page.press('update_profile');

    await page.expectNotice('save_successfully');
    // The first name is the typed Rob and not the stored Bobby, since this page changed it. Title
    // and language were left alone here, so the stored Baker and `de` win over what was opened.
    // The emptied date goes out as null, and the avatar without its `url`.
    expect(page.server.sent(`/${userId}/profile/edit/private`)).toEqual([
      {
        ...{ firstName: 'Rob', lastName: 'Roe', screenName: 'Bob', title: 'Baker', role: null },
        ...{ email: '', phoneNumber: '', dateOfBirth: null, gender: null, country: '', locations: [] },
        avatar: { mediaUUID: 'face' },
        properties: { preferredLanguage: 'de' },
      },
    ]);
    expect(page.store.selectSignal(selectCurrentUser)().firstName).toBe(ownFirstName);
  });

  it('is left when the server saves one’s own profile without an answer', async () => {
    const page = await open('edit/1', { userId: 1 });
    // Without a profile in the answer there is nothing to put into the store, and that must not
    // keep the page from being left.
    page.server.on('POST /rest/', () => null);
    await page.press('update_profile');
    await vi.waitFor(() => expect(page.address()).toBe('/management/users'));
  });

  it.each([false, true])('asks before it is left only when it was changed: %s', async isChanged => {
    const page = await open('edit/2', { locations: ['Bern'] });
    if (isChanged) {
      await page.type('title', 'Baker');
    }
    page.button('discard')?.click();
    // An unchanged form is left without a dialog, a changed one shows the dialog and keeps its
    // address. Both values are therefore the same as `isChanged`.
    await vi.waitFor(
      () => expect([page.hasDialog(), page.address().endsWith('edit/2')]).toEqual([isChanged, isChanged]),
      3000,
    );
  });
});

describe('the permissions of a user', () => {
  // An address with `user=2` would fit the first pattern as well, so the narrower one is
  // registered after it.
  const serverWith = (held: string[]) =>
    new FakeServer()
      .on('GET /rest/permissions/predicates', () => OFFERED)
      .on('predicates?user=2', () => held);

  // Each case gives the rights held, the clicks and the rights sent. A click on a held right takes
  // it away, and `retired:right`, which is not offered, is gone after saving. Surveys that are
  // taken away and given again start with `manage:own_ravlex_surveys`, and choosing the other
  // option replaces that one. In the last case both options are held, and a click elsewhere leaves
  // them both.
  it.each([
    [['manage:users'], ['users'], []],
    [['manage:reports_teams', 'retired:right'], ['teams'], ['manage:teams', 'manage:reports_teams']],
    [['manage:users'], ['select_all'], ['manage:teams', 'manage:users']],
    [['manage:ravlex_surveys'], ['users'], ['manage:users', 'manage:ravlex_surveys']],
    [['manage:ravlex_surveys'], ['ravlex_surveys', 'ravlex_surveys'], ['manage:own_ravlex_surveys']],
    [[], ['ravlex_surveys', 'manage_surveys_of_any_user'], ['manage:ravlex_surveys']],
    [OFFERED.slice(3), ['users'], ['manage:users', ...OFFERED.slice(3)]],
  ])('turns %j by clicks on %j into %j', async (held, clicks, saved) => {
    const page = await open('edit/permissions/2', {}, serverWith(held));
    // Looked at before the first click: as long as nothing is changed, there is nothing to save.
    expect([page.texts('h2'), page.button('save')?.matches(':disabled')]).toEqual([
      ['management', 'general'],
      true,
    ]);
    for (const name of clicks) {
      await page.press(name);
    }
    await page.press('save');
    expect(page.server.sent('POST /rest/permissions/predicates/2')).toEqual([saved]);
  });

  it('gives the option that was chosen last, not also the one that a colleague chose meanwhile', async () => {
    const page = await open('edit/permissions/2', {}, serverWith(['manage:users']));
    await page.press('ravlex_surveys');
    // Plays the colleague: the page was opened with `manage:users` alone, and finds this second
    // right when it reads again for saving.
    page.server.on('predicates?user=2', () => ['manage:users', 'manage:ravlex_surveys']);
    await page.press('save');
    // Simply joining the two lists would give both options of one entry. The one from this page
    // wins, and `manage:users`, which neither side touched, stays.
    expect(page.server.sent('POST /rest/permissions/predicates/2')).toEqual([
      ['manage:users', 'manage:own_ravlex_surveys'],
    ]);
  });

  it('takes a right back that was given without an answer', async () => {
    const page = await open('edit/permissions/2', {}, serverWith(['manage:users']));
    page.server.fail('POST /rest/permissions', 0);
    await page.press('ravlex_surveys');
    await page.press('save');
    // The right was stored after all, although the answer got lost.
    page.server.on('predicates?user=2', () => ['manage:users', 'manage:own_ravlex_surveys']);
    // This click brings the form back to the rights it was opened with. Comparing just those two
    // lists would show no change and leave the stored right in place, yet the second request has
    // to take it away.
    await page.press('ravlex_surveys');
    await page.press('save');
    expect(page.server.sent('POST /rest/permissions/predicates/2')[1]).toEqual(['manage:users']);
  });

  it('offers no form until the rights are known, and to try again', async () => {
    // Fails the request for the rights alone. The profile does arrive, but that isn't enough to
    // show the form.
    const page = await open('edit/permissions/2', {}, serverWith([]).fail('user=2'));
    expect(page.host.querySelector('form')?.hidden).toBe(true);
    page.server.heal('user=2');
    await page.press('try_again');
    expect([page.host.querySelector('form')?.hidden, page.text('trelva-avatar')]).toEqual([false, 'Bob']);
  });
});

describe('new login details', () => {
  // Somebody with both an address and a number is written to by e-mail; the number is used when it
  // is all there is.
  it.each([
    [{ email: 'bob@acme.example', phoneNumber: '+41' }, 'change_username_message', 'EMAIL'],
    [{ phoneNumber: '+41' }, 'change_username_message_sms', 'SMS'],
  ])('sends the password of a renamed %o, once', async (user, hint, deliveryMethod) => {
    const page = await open('edit/username/2', user);
    // Holds the answer back, so that the first request is still under way at the second press,
    // which must not send another.
    page.server.hold('/changeUsername');
    // As the new password will be sent to the user, there is no field to type it, and the request
    // carries an empty one.
    expect([page.text('.hint-box'), page.field('new_password')]).toEqual([hint, undefined]);
    await page.type('new_username*', 'rob');
    await page.press('change_username');
    await page.press('change_username');
    expect(page.server.sent('/2/changeUsername')).toEqual([
      { username: 'rob', password: '', deliveryMethod },
    ]);
  });

  it('wants a typed password to rename somebody who cannot be reached', async () => {
    // This user has neither an e-mail address nor a phone number.
    const page = await open('edit/username/2');
    // Pressed with both fields empty, to bring out their messages.
    await page.press('change_username');
    expect(page.texts('mat-error, #new-password-notes')).toEqual(['field_required', 'field_required']);
    await page.type('new_username*', 'rob');
    await page.type('new_password', 'eight888');
    await page.press('change_username');
    // No message goes out, so the request names no `deliveryMethod`.
    expect(page.server.sent('/2/changeUsername')).toEqual([{ username: 'rob', password: 'eight888' }]);
  });

  it('keeps no typed password when the address names somebody else', async () => {
    const page = await open('reset-password/2');
    await page.type('new_password', 'eight888');
    // The router keeps a component when just a parameter of its route changes, so the field isn't
    // emptied by the move itself. Otherwise the password meant for user 2 could be set for user 3.
    await page.goTo('/management/users/reset-password/3');
    expect(page.field('new_password')?.value).toBe('');
  });

  it('lets the server make up a password only while it is sent', async () => {
    const page = await open('reset-password/2', { phoneNumber: '+41' });
    // The hint, and whether the password can be set as things stand.
    const state = () => [page.text('.hint-box'), !page.button('set_password')?.matches(':disabled')];
    // E-mail isn't among the choices, as the user has only a phone number.
    expect(page.texts('mat-radio-button')).toEqual(['sms', 'do_not_send_a_message']);
    expect(state()).toEqual(['welcome_notification_method_sms_message', true]);

    await page.press('do_not_send_a_message');
    // Without a message nobody would learn a password made up by the server, so the button waits
    // for a typed one.
    expect(state()).toEqual(['welcome_notification_method_none_message', false]);
    await page.type('new_password', 'eight888');
    await page.press('set_password');

    await page.expectNotice('user_password_reset_success');
    // The method goes in the address and the typed password in the body.
    expect(
      page.server.sent('/2/setPassword?welcomeNotificationMethod=NONE&promptPasswordChange=true'),
    ).toEqual([{ newPassword: 'eight888' }]);
  });
});
