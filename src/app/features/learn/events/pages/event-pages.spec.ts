/*
 * Tests the event pages through the real learn routes against a fake server, from the address to
 * the text, buttons and windows that result. One test covers the lists and the rest open event 4
 * with the fields that matter to them. Expected texts are translation keys, as the pages show them
 * untranslated here.
 */
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { learnRoutes } from '../../learn.routes';

/**
 * Mounted under learn because the pages link to absolute addresses such as /learn/events/4.
 */
const routes = [{ path: 'learn', children: learnRoutes }];

/**
 * The changes are spread last, so they win over the defaults. A request for the video chat fails
 * unless a meeting is given, and then it answers with that address.
 */
function open(changes: object, meeting?: string) {
  const event = { id: 4, title: 'Tasting', module: { id: 5 }, eventConferenceType: 'OTHERS', ...changes };
  const server = new FakeServer().on('/events/4', () => event).fail('/video-chat');
  return openPage('/learn/events/4', {
    routes,
    server: meeting ? server.on('/video-chat', () => meeting) : server,
  });
}

describe('events', () => {
  // Takes the spy off window.open, so that no row counts the calls of another.
  afterEach(() => vi.restoreAllMocks());

  it('begin with the upcoming ones, and say of each list that it is empty', async () => {
    const page = await openPage('/learn/events', {
      routes,
      server: new FakeServer().on('/events?', () => []),
    });
    expect(page.text('trelva-empty-view')).toBe('empty_upcoming_events');
    await page.press('past');
    // The second list loads after the press, so its text has to be waited for.
    await vi.waitFor(() => expect(page.text('trelva-empty-view')).toBe('no_events_hosted'));
    // The last request counts, since the first one was for the upcoming events.
    expect(page.server.asked('/events?').at(-1)).toContain('filter=PAST_EVENT');
  });

  // recordings('a', 'b') gives { recordings: [{ recordingUrl: 'a' }, { recordingUrl: 'b' }] }.
  const recordings = (...urls: string[]) => ({ recordings: urls.map(recordingUrl => ({ recordingUrl })) });

  // Each row holds the button, the changes to the event, the answer of the video chat and the
  // address that should open. Undefined in the last place means that a notice is expected and no
  // window. The rows cover an address from the event, one from the server, the first of two
  // recordings, a failed request and addresses that are not web addresses.
  it.each([
    [
      'join_now',
      { conferenceUrl: 'https://meet.example/a', ended: true },
      undefined,
      'https://meet.example/a',
    ],
    ['join_now', { eventConferenceType: 'BBB' }, 'https://room.example/b', 'https://room.example/b'],
    [
      'view_recording',
      recordings('https://r.example/1', 'https://r.example/2'),
      undefined,
      'https://r.example/1',
    ],
    ['join_now', { eventConferenceType: 'BBB' }, undefined, undefined],
    ['join_now', { eventConferenceType: 'BBB' }, 'javascript:alert(1)', undefined],
    ['join_now', { conferenceUrl: 'javascript:alert(1)' }, undefined, undefined],
    ['view_recording', recordings('data:text/html,x'), undefined, undefined],
  ])('at %s for %j and the meeting %s open %s', async (button, changes, meeting, opened) => {
    const openWindow = vi.spyOn(window, 'open').mockReturnValue(null);
    const page = await open(changes, meeting);
    await page.press(button);
    if (!opened) {
      await page.expectNotice('server_error');
    }
    // Comparing the whole list of calls also catches a second window, or one that opens besides
    // the notice.
    expect(openWindow.mock.calls).toEqual(opened ? [[opened, '_blank', 'noopener']] : []);
  });

  it.each([
    [false, ['view_recording', 'join_now']],
    [true, ['join_now', 'view_recording']],
  ])('that have ended (%s) offer as the main button the last of %j', async (ended, buttons) => {
    const page = await open({ ...recordings('https://r.example'), ended });
    expect(page.texts('[card-buttons] button')).toEqual(buttons);
    // The class marks a filled button. Cutting off the first name leaves the last of the two, so
    // exactly one button may be filled.
    expect(page.texts('[card-buttons] .mat-mdc-unelevated-button')).toEqual(buttons.slice(1));
  });

  // Each event here has a recording, yet no buttons may show with the type NONE. The venue is a
  // link text for a web address, a plain name where the link is refused, and absent without
  // either.
  it.each([
    [{ venueLink: 'https://venue.example' }, 'venue visit_website'],
    [{ venueName: 'Roastery', venueLink: 'javascript:alert(1)' }, 'venue Roastery'],
    [{}, undefined],
  ])('without a conference show for %j only: %s', async (changes, venue) => {
    const page = await open({ eventConferenceType: 'NONE', ...recordings('https://r.example'), ...changes });
    expect([page.text('.venue'), page.text('[card-buttons]')]).toEqual([venue, undefined]);
  });
});
