/*
 * Drives the event pages through their routes against a fake server, and checks what they send,
 * which errors they show and which fields they lock. A helper opens a page on a stored event that
 * a case can alter. Answers replaced after opening stand for a colleague's change, an event that
 * has begun or an answer that got lost. The expected values rest on a reader's zone one hour ahead
 * of UTC.
 */
import { FakeServer } from '@testing/fake-server';
import { PageSetUp, openPage } from '@testing/page';
import { eventsRoutes } from './events.routes';

const module = { id: 9, title: 'Espresso' };
const bakery = { teamId: 3, name: 'Bakery' };
/**
 * Far enough ahead to pass the check against past dates. The form shows it as 11:05 to 11:45.
 */
const TASTING = {
  ...{ id: 5, title: 'Tasting', module, host: { userId: 2, screenName: 'Bob' } },
  // Without a zone, as the server may write them.
  ...{ startDate: '2090-03-07T10:05:00', endDate: '2090-03-07T10:45:00' },
  ...{ eventConferenceType: 'OTHERS', conferenceUrl: 'https://meet.example' },
  targets: { sharedWithModule: false, teams: [{ team: bakery, canEdit: true }], users: [] },
};
const PAST = { startDate: '2020-03-07T10:05:00', endDate: '2020-03-07T10:45:00' };
/**
 * What is sent whether or not the event has begun. The times and the conference are missing here,
 * because they are left out once it has.
 */
const ALWAYS_SENT = {
  title: 'Tasting',
  description: '',
  module,
  venueName: '',
  venueAddress: '',
  venueLink: '',
};

/**
 * The special fields replace those of the single event only; the list keeps TASTING as it is.
 */
async function open(address: string, special: object = {}, setUp: PageSetUp = {}) {
  const server = new FakeServer()
    .on('GET /events/5', () => ({ ...TASTING, ...special }))
    .on('GET /events?', () => [TASTING])
    .on('GET /9/teams', () => [bakery])
    .on('PUT /events', () => ({}))
    .on('POST /events', () => ({}));
  const routes = [{ path: 'management/learners/events', children: eventsRoutes }];
  const page = await openPage(`/management/learners/events${address}`, { routes, server, ...setUp });
  // Looks the inputs up at each call, so that a test sees their present state. They come as hours
  // and minutes of the start, then of the end.
  const times = () => [...page.host.querySelectorAll<HTMLInputElement>('trelva-time-picker input')];
  return { ...page, times, errors: () => page.texts('trelva-form-control-error') };
}

describe('the event form', () => {
  it('saves the stored times unshifted, without a removed host, and without the address of a conference that is off', async () => {
    const { server, press } = await open('/edit/5');
    await press('remove: Bob');
    await press('none');
    await press('save');
    // A time without a zone is read as UTC, so 10:05 goes out as 10:05Z though the field shows
    // 11:05. The removed host needs no entry, since toEqual treats an undefined field as absent.
    expect(server.sent('PUT /events/5')).toEqual([
      {
        ...ALWAYS_SENT,
        startDate: '2090-03-07T10:05:00.000Z',
        endDate: '2090-03-07T10:45:00.000Z',
        eventConferenceType: 'NONE',
        conferenceUrl: '',
      },
    ]);
  });

  it('keeps the times, the conference and the module of an event that has started', async () => {
    const { server, press, times, button } = await open('/edit/5', { ...PAST, started: true });
    expect(times().map(field => field.disabled)).toEqual([true, true, true, true]);
    expect(button('remove: Espresso')).toBeUndefined();
    await press('save');
    expect(server.sent('PUT /events/5')).toMatchObject([ALWAYS_SENT]);
    // toMatchObject lets extra fields pass, so the names are compared as well: that shows that no
    // times and no conference were sent.
    expect(Object.keys(server.sent('PUT /events/5')[0] as object).sort()).toEqual(
      [...Object.keys(ALWAYS_SENT), 'host'].sort(),
    );
  });

  it.each([
    ['/edit/5', 'save', 'big_blue_button'],
    ['/duplicate/5', 'create', 'others'],
  ])('knows at %s a conference that the company has switched off', async (address, button, chosen) => {
    // An edited event keeps the conference it was stored with. A copy falls back to "others",
    // which requires an address, and as there is none its button is disabled.
    const planned = { eventConferenceType: 'BBB', conferenceUrl: undefined };
    const page = await open(address, planned, { enterprise: { bigBlueButtonEnabled: false } });
    expect(page.field(chosen)?.checked).toBe(true);
    expect(page.button(button)).toHaveProperty('disabled', chosen === 'others');
  });

  // In the last row 10:05 in the user's zone is 09:05Z. The colleague's move to 2091 gives way as
  // a whole, because the day, the start and the end are merged as one group.
  it.each([
    ['create_event_title', 'Cupping', { title: 'Cupping' }],
    ['enter_videoconferencing_url', 'https://b.example', { conferenceUrl: 'https://b.example' }],
    // The day, the start and the end belong together.
    ['hours', '10', { startDate: '2090-03-07T09:05:00.000Z', endDate: '2090-03-07T10:45:00.000Z' }],
  ])('sends a new %s on top of what a colleague has changed', async (field, typed, sent) => {
    const { server, type, press } = await open('/edit/5');
    const moved = { startDate: '2091-04-08T12:00:00', endDate: '2091-04-08T13:00:00' };
    const changed = { title: 'Tea', host: undefined, venueName: 'Bar', conferenceUrl: 'https://c.example' };
    // Replaced only after the form has opened, so the form started from TASTING and the save meets
    // a record that differs from it.
    server.on('GET /events/5', () => ({ ...TASTING, ...moved, ...changed }));
    await type(field, typed);
    await press('save');
    await vi.waitFor(() => expect(server.sent('PUT /events/5')).toHaveLength(1));
    // The colleague's values are the base, and the typed field is spread last, over them.
    expect(server.sent('PUT /events/5')).toEqual([
      {
        ...{ ...ALWAYS_SENT, title: 'Tea', venueName: 'Bar' },
        ...{ eventConferenceType: 'OTHERS', conferenceUrl: 'https://c.example' },
        ...{ startDate: '2091-04-08T12:00:00.000Z', endDate: '2091-04-08T13:00:00.000Z' },
        ...sent,
      },
    ]);
  });

  it.each([
    ['create_event_title', 'Cupping', '2090-03-07T22:00:00.000Z', '2090-03-08T00:00:00.000Z'],
    ['hours', '22', '2090-03-07T21:00:00.000Z', '2090-03-08T00:00:00.000Z'],
    ['select_a_date', '3/9/2090', '2090-03-09T22:00:00.000Z', '2090-03-10T00:00:00.000Z'],
  ])(
    'with a new %s lets an event end on the next day of its reader’s zone',
    async (field, typed, startDate, endDate) => {
      // In the reader's zone this runs from 23:00 on March 7 to 01:00 on March 8. Typing 22 moves
      // the start to 21:00Z and leaves the end alone. Choosing March 9 keeps the one day between
      // start and end, so the event ends on March 10.
      const { server, type, press } = await open('/edit/5', {
        startDate: '2090-03-07T22:00:00',
        endDate: '2090-03-08T00:00:00',
      });
      await type(field, typed);
      await press('save');
      await vi.waitFor(() => expect(server.sent('PUT /events/5')).toHaveLength(1));
      expect(server.sent('PUT /events/5')).toMatchObject([{ startDate, endDate }]);
    },
  );

  it.each([
    ['the answer to its creation was lost', 0],
    ['the server broke down after storing it', 500],
  ])('becomes one event when %s', async (_, status) => {
    const { server, type, press, notice, address } = await open('/duplicate/5');
    // Status 0 stands for a request that got no answer.
    server.fail('POST /events', status);
    await type('create_event_title', 'Tasting two');
    await press('create');
    await vi.waitFor(() => expect(notice()).toBe('server_error'));
    const created = { ...TASTING, id: 6, title: 'Tasting two' };
    // From here on the server lists the event that the failed request had stored after all. The
    // second press has to find it there instead of creating another.
    server.on('GET /events?', () => [TASTING, created]).on('GET /events/6', () => created);
    await press('create');
    await vi.waitFor(() => expect(address()).toBe('/management/learners/events'));
    // Failed requests are counted too, so one entry means that the second press sent no creation.
    expect(server.sent('POST /events')).toHaveLength(1);
    expect(server.sent('PUT /events')).toEqual([]);
  });

  it('copies an event that has started without its times', async () => {
    const { field, times, button } = await open('/duplicate/5', { ...PAST, started: true });
    expect(field('create_event_title')?.value).toBe('Tasting copy_with_bracket');
    // The expression is false only for a field that is both empty and enabled.
    expect(times().map(({ value, disabled }) => value || disabled)).toEqual([false, false, false, false]);
    // The start date is required and the copy has none.
    expect(button('create')).toHaveProperty('disabled', true);
  });

  // In the second row the event ends when it starts, which already counts as too early. In the
  // third, the 88 characters grow to 106 with the copy mark, which is too long for a title.
  it.each([
    ['/edit/5', PAST, 'date_must_not_be_in_the_past'],
    ['/edit/5', { endDate: TASTING.startDate }, 'end_time_cannot_be_before_start_time'],
    ['/duplicate/5', { title: 'x'.repeat(88) }, 'text_limit_error'],
  ])('says at once why %s with %j can’t be saved', async (address, special, error) => {
    const { errors, host } = await open(address, special);
    expect(errors()).toEqual([error]);
    expect(host.querySelector('[type=submit]')).toHaveProperty('disabled', true);
  });

  it.each([
    ['hours', '24', 'invalid_time'],
    ['select_a_date', 'soon', 'invalid_date'],
    ['enter_videoconferencing_url', '', 'field_required'],
    ['enter_videoconferencing_url', 'HTTPS://meet.example', 'url_should_start_with_http'],
    ['enter_venue_link', 'javascript:alert(1)//https://', 'url_should_start_with_http'],
  ])('refuses %s "%s"', async (name, typed, error) => {
    const { type, errors, button } = await open('/edit/5');
    await type(name, typed);
    expect(errors()).toEqual([error]);
    expect(button('save')).toHaveProperty('disabled', true);
  });

  it('doesn’t save a start that has passed while the form stood open', async () => {
    const { server, press, errors } = await open('/edit/5');
    // One minute after the start. Without fake timers this mocks only the date, so real timers go
    // on running and waiting still works.
    vi.setSystemTime(new Date('2090-03-07T10:06:00Z'));
    // Registered before the assertions, so that the clock is put back even if one of them fails.
    onTestFinished(() => void vi.useRealTimers());
    await press('save');
    expect(errors()).toEqual(['time_must_not_be_in_the_past']);
    expect(server.sent('PUT /events/5')).toEqual([]);
  });

  it.each([
    ['create_event_title', 'Cupping', { title: 'Cupping' }, undefined],
    ['minutes_label', '30', {}, 'event_begun_not_moved'],
  ])(
    'saves after a new %s an event that has begun meanwhile, where it is',
    async (field, typed, sent, told) => {
      const { server, type, press, notice, times } = await open('/edit/5');
      vi.setSystemTime(new Date('2090-03-07T10:06:00Z'));
      onTestFinished(() => void vi.useRealTimers());
      // The event is now reported as started, and the first save fails, so the form stays open and
      // its fields can be looked at before the second save.
      server.on('GET /events/5', () => ({ ...TASTING, started: true })).fail('PUT /events', 500);
      await type(field, typed);
      await press('save');
      await vi.waitFor(() => expect(notice()).toBe('server_error'));
      // A field that isn't disabled would give false here. The typed 30 has made way for the
      // stored 05.
      expect(times().map(({ value, disabled }) => disabled && value)).toEqual(['11', '05', '11', '45']);
      server.on('PUT /events', () => ({}));
      await press('save');
      await vi.waitFor(() => expect(server.sent('PUT /events/5')).toHaveLength(2));
      // The whole body is compared: the second request holds no times and no conference. The user
      // is told of it only if they had tried to move the event.
      expect(server.sent('PUT /events/5')[1]).toEqual({ ...ALWAYS_SENT, host: TASTING.host, ...sent });
      await vi.waitFor(() => expect(notice()).toBe(told));
    },
  );

  it.each([
    [true, 'big_blue_button'],
    [false, 'others'],
  ])('begins with the company’s own conference if there is one: %s', async (bigBlueButtonEnabled, chosen) => {
    const { field } = await open('/create', {}, { enterprise: { bigBlueButtonEnabled } });
    expect(field(chosen)?.checked).toBe(true);
    // When the company has switched its own conference off, a new event doesn't even offer it.
    expect(!!field('big_blue_button')).toBe(bigBlueButtonEnabled);
  });
});

describe('the audience of an event', () => {
  // With no choice made, the stored audience is sent back. Choosing everyone empties the teams,
  // and going back to teams and users doesn't bring Bakery back.
  it.each([
    [[], TASTING.targets],
    [['module_share_everyone'], { sharedWithModule: true, teams: [], users: [] }],
    [
      ['module_share_everyone', 'module_share_teams_and_users'],
      { sharedWithModule: false, teams: [], users: [] },
    ],
  ])('is sent after %j', async (choices, sent) => {
    // The empty address opens the list, from which the sharing dialog is reached.
    const { server, press, dialog, expectNotice } = await open(
      '',
      {},
      {
        user: { permissions: { allowedToManageReportsTeams: true } },
        enterprise: { restrictedReporting: true },
      },
    );
    await press('manage_sharing: Tasting');
    const audience = await dialog();
    // For this user and company, the teams on offer are limited by the query itself.
    await vi.waitFor(() =>
      expect(server.asked('/9/teams')[0]).toContain('filter=&onlyReports=true&excludeSmallTeams=true&page=0'),
    );
    for (const choice of choices) {
      await audience.press(choice);
    }
    await audience.press('apply');
    await expectNotice('target_list_update_success');
    expect(server.sent('POST /events/5/targets')).toMatchObject([sent]);
  });

  it('becomes what its dialog shows, also after another that has arrived without an answer', async () => {
    const { server, press, dialog, expectNotice } = await open('');
    const everyone = { sharedWithModule: true, teams: [], users: [] };
    // The request gets no answer, yet the server has stored the audience, as its next answer
    // shows.
    server.fail('POST /events/5/targets', 0);
    await press('manage_sharing: Tasting');
    await (await dialog()).press('module_share_everyone');
    await (await dialog()).press('apply');
    await expectNotice('server_error');
    server.on('GET /events/5', () => ({ ...TASTING, targets: everyone }));
    await press('manage_sharing: Tasting');
    // Applied without a new choice. The audience has to be sent even though the dialog shows it
    // unchanged, because the server already holds the other one.
    await (await dialog()).press('apply');
    await vi.waitFor(() =>
      expect(server.sent('POST /events/5/targets')).toMatchObject([everyone, TASTING.targets]),
    );
  });
});
