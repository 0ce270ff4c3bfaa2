/*
 * Tests the frame of the client together with what it starts: when header and menu show, how the
 * drawer changes the address, when the watches speak up, and which second presses are swallowed.
 * The first two tests open pages and navigate; the watches run on fake timers, so minutes pass at
 * once. The tests of the presses set the time stamps of their events themselves, as the code under
 * test compares those and not a clock.
 */
import { TestBed } from '@angular/core/testing';
import { TokenStore } from '@app/core/session/token-store';
import { UserNotices } from '@app/core/session/user-notices';
import { VersionService } from '@app/core/start/version.service';
import { EventBusService } from '@app/core/events/event-bus.service';
import { ShellStateService } from '@app/core/events/shell-state.service';
import { defer, of } from 'rxjs';
import { SessionLoader } from '@app/core/session/session-loader';
import { EmptyPage } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { HeaderSide } from './header-side/header-side';
import { RootComponent } from './root.component';
import { ignoreSecondClicks } from './second-click';
import { watchOffline } from './watch-offline';
import { watchVersion } from './watch-version';

describe('RootComponent', () => {
  it('shows header and menu around the pages of signed-in users only', async () => {
    const page = await openPage(RootComponent, {
      routes: [{ path: 'old', redirectTo: 'login' }],
      server: new FakeServer().on('build-version.txt', () => '1'),
    });
    // Goes to an address and tells whether the header and the menu are in the page, in this order.
    const frame = async (address: string) => {
      await page.goTo(address);
      return ['trelva-header', 'trelva-main-menu'].map(part => !!page.host.querySelector(part));
    };
    expect(await frame('/error/unavailable')).toEqual([false, false]);
    await TestBed.inject(SessionLoader).load();
    TestBed.inject(TokenStore).current = {
      id: 'acme-anna',
      companyId: 'acme',
      username: 'anna',
      server: 'https://acme.example',
      access_token: 'a',
      refresh_token: 'r',
    };
    // Being signed in isn't enough: the frame stays away until the shell state is ready.
    expect(await frame('/home')).toEqual([false, false]);
    TestBed.inject(ShellStateService).setReady();
    await vi.waitFor(async () => expect(await frame('/home')).toEqual([true, true]));
    for (const address of [
      '/login/change-password',
      '/auth/refresh',
      '/jwt-login?jwt=x',
      '/lisoma-login',
      '/old',
    ]) {
      // Still signed in and ready, so here the address alone hides the frame. "/old" redirects to
      // the login, which shows that the address after redirects counts. The second argument names
      // the address that failed.
      expect(await frame(address), address).toEqual([false, false]);
    }
    // The frame comes back after the sign-in pages, without another call of setReady().
    expect(await frame('/account')).toEqual([true, true]);
  });
});

it('the contacts open and close beside a page that stays as it is', async () => {
  // The query is there to show that opening and closing the drawer keeps it, just like the page in
  // the primary outlet.
  const page = await openPage('/news?sort=title', {
    routes: [{ path: 'contacts', outlet: 'header-side', component: EmptyPage }],
  });
  const drawer = TestBed.inject(HeaderSide);
  drawer.toggle('contacts');
  await vi.waitFor(() => expect(page.address()).toBe('/news(header-side:contacts)?sort=title'));
  drawer.toggle('contacts');
  await vi.waitFor(() => expect(page.address()).toBe('/news?sort=title'));
});

describe('the watches of the shell', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('announce a lost connection once for every long time offline', () => {
    const lost = vi.fn();
    TestBed.inject(EventBusService).on('connection-lost').subscribe(lost);
    TestBed.runInInjectionContext(watchOffline);
    // The state is announced first and the time passes afterwards, so the seconds are those spent
    // in that state.
    const pass = (state: 'online' | 'offline', seconds: number) => {
      window.dispatchEvent(new Event(state));
      vi.advanceTimersByTime(seconds * 1000);
    };
    // Nine seconds offline are too short, and the long time online after them doesn't count
    // towards the limit.
    pass('offline', 9);
    pass('online', 60);
    expect(lost).toHaveBeenCalledTimes(0);
    pass('offline', 25);
    // A repeated offline event in the same outage brings no second announcement, although 50
    // seconds pass in all.
    pass('offline', 25);
    expect(lost).toHaveBeenCalledTimes(1);
    pass('online', 1);
    pass('offline', 10);
    // One second online ends the outage; ten seconds offline are then enough for a new
    // announcement. With the nine above, this pins the limit.
    expect(lost).toHaveBeenCalledTimes(2);
  });

  it('offer a reload for each newer version, and reload when it is taken', async () => {
    // What successive reads return. After "1", neither "unknown" nor "1" with a line break is a
    // new version. The first "2" brings an offer, the second "2" doesn't repeat it, and "3" brings
    // the next.
    const versions = ['1', 'unknown', '1\n', '2', '2', '3'];
    // The first offer is declined and the second accepted, so just one reload may follow.
    const offerReload = vi.fn().mockResolvedValueOnce(false).mockResolvedValueOnce(true);
    const reload = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: UserNotices, useValue: { offerReload } },
        {
          provide: VersionService,
          useValue: { getVersion: () => defer(() => of({ webVersion: versions.shift() ?? '3' })) },
        },
      ],
    });
    TestBed.runInInjectionContext(() => watchVersion(reload));
    await vi.advanceTimersByTimeAsync(2 * 60_000);
    expect(offerReload).toHaveBeenCalledTimes(0);
    await vi.advanceTimersByTimeAsync(2 * 60_000);
    expect(offerReload).toHaveBeenCalledTimes(1);
    expect(reload).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(5 * 60_000);
    expect(offerReload).toHaveBeenCalledTimes(2);
    expect(reload).toHaveBeenCalledTimes(1);
  });
});

describe('a second press', () => {
  // The presses of other files count, too.
  let start = new Event('press').timeStamp;
  // Registered once for all cases, since the listeners stay on the window and remember the last
  // press between tests.
  beforeAll(ignoreSecondClicks);
  // A second between the cases keeps the last press of one from pairing with the first of the
  // next: the closest two are 600 ms apart, beyond the limit of 350.
  beforeEach(() => void (start += 1000));

  // The limits are 350 ms and 30 px. 340 ms at the same place is a double click, so the second ×
  // is not heard; 400 ms is too late, and 40 px too far away.
  it.each([
    ['at once on what has taken its place', 340, 0, ['×']],
    ['later there', 400, 0, ['×', '×']],
    ['at once elsewhere', 340, 40, ['×', '×']],
  ])('%s', (_, delay, clientX, heard) => {
    const clicks: string[] = [];
    // Each press gets a button of its own with the same text. The second one therefore lands on
    // another element, as when a dialog closes above a similar button.
    const press = (time: number, place: number) => {
      const button = document.createElement('button');
      button.textContent = '×';
      button.addEventListener('click', () => clicks.push('×'));
      document.body.append(button);
      for (const kind of ['mousedown', 'click']) {
        const event = new MouseEvent(kind, { bubbles: true, detail: 2, clientX: place });
        // An event's time stamp can't be set through its constructor, so a property on the event
        // itself covers the inherited one.
        button.dispatchEvent(Object.defineProperty(event, 'timeStamp', { value: time }));
      }
      button.remove();
    };
    press(start, 0);
    press(start + delay, clientX);
    expect(clicks).toEqual(heard);
  });
});
