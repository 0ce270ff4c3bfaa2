/*
 * Checks the usage page with its time zone menu against a fake server, and `TimeZoneService` by
 * itself in the last test. The page tests follow a zone from the menu into the request, the
 * settings and the export, and cover searches with and without the names from the server.
 */
import { TestBed } from '@angular/core/testing';
import { setUpClient } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { openQuizReport } from '@testing/quiz-reports';
import { TimeZoneService } from './time-zone.service';
import { Settings } from '@app/core/session/settings/settings.service';

/**
 * The question mark keeps it from matching the export, whose path goes on with `/export`.
 */
const COUNTS = '/hourofdayanswerscount?';
/**
 * Sixty names contain an "a", more than a search shows, and "Europe/Zurich" has none.
 */
const ZONES = ['Europe/Zurich', ...Array.from({ length: 60 }, (_, index) => `Asia/Town${index}`)];

const usageServer = () =>
  new FakeServer()
    .on('/timezones/names', () => ZONES)
    .on(COUNTS, () => [
      { answersCount: 5, correctAnswersCount: 3 },
      { answersCount: 2, correctAnswersCount: 2 },
    ]);
const open = (server = usageServer()) => openQuizReport('/quiz-usage', server);

describe('the quiz usage report', () => {
  it('stacks wrong answers on correct ones, in the browser’s zone until another is chosen', async () => {
    const page = await open();
    expect(page.queries(COUNTS)).toEqual([{ timeZone: Intl.DateTimeFormat().resolvedOptions().timeZone }]);
    await vi.waitFor(() =>
      expect(page.charts.drawn.get('quizUsageChart')?.datasets).toMatchObject([
        { label: 'correct', data: [3, 2] },
        { label: 'wrong', data: [2, 0] },
      ]),
    );

    await page.chooseBakery();
    // Set before the zone is chosen, so that the request for the new zone is the one that fails.
    page.server.fail(COUNTS);
    await page.press(/^timezone/);
    // Not among `ZONES`: it comes from the usual zones, which the menu offers without a search.
    await page.screen.press('Brazil/East');
    await page.expectQuery(COUNTS, { teamId: '3', timeZone: 'Brazil/East' });
    expect(page.text('[role=alert]')).toBe('server_error');
    // The old bars must not remain, as they would count hours in the former zone.
    expect(page.charts.drawn.size).toBe(0);
    expect(TestBed.inject(Settings).get('filters.timezone')).toBe('Brazil/East');
    expect(await page.exported('')).toBe(
      'hourofdayanswerscount/export?teamId=3&timeZone=Brazil%2FEast&format=XLSX',
    );
  });

  it('says that a search has failed while the zones are missing, and finds them on another try', async () => {
    const server = usageServer();
    // Must precede the opening, since the selector asks for the names as soon as it is created.
    server.fail('/timezones/names');
    const page = await open(server);
    await page.press(/^timezone/);
    await page.screen.type('Search for timezone', 'zur');
    await vi.waitFor(() => expect(page.screen.button('try_again')).toBeDefined());

    server.heal('/timezones/names');
    await page.screen.press('try_again');
    await vi.waitFor(() => expect(page.screen.texts('.option')).toEqual(['Europe/Zurich']));
  });

  // Spaces and capitals do not matter, matches end at 50 (Town0 to Town49), and a blank text
  // brings the six usual zones.
  it.each([
    [' ZUR ', 1, 'Europe/Zurich'],
    ['a', 50, 'Asia/Town49'],
    ['  ', 6, 'Europe/Zurich'],
  ])('finds for "%s" %i zones, the last of them %s', async (text, count, last) => {
    const page = await open();
    await page.press(/^timezone/);
    await page.screen.type('Search for timezone', text);
    await vi.waitFor(() => expect(page.screen.texts('.option')).toHaveLength(count));
    expect(page.screen.texts('.option').at(-1)).toBe(last);
  });

  it('keeps the time zones that it has when asking again fails', async () => {
    const { server } = setUpClient();
    const zones = TestBed.inject(TimeZoneService);
    expect(zones.getTimeZones()).toEqual([]);

    server.on('GET /rest/info/timezones/names', () => ['Europe/Zurich', 'UTC']);
    await zones.update();
    // Changes just the copy that the caller got; the service must still have both names at the
    // end.
    zones.getTimeZones().pop();
    server.fail('/rest/info/timezones/names');
    await zones.update();

    expect(zones.getTimeZones()).toEqual(['Europe/Zurich', 'UTC']);
  });
});
