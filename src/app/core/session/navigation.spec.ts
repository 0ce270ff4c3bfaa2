/*
 * Opens addresses in a router with one guarded page, '/home', and checks where different users end
 * up, before and after a sign-in. Users are put straight into the store, without a server, once
 * the session is loaded. The guard sends those it refuses to a sign-in page with the wanted
 * address as `redirect`, and RedirectHandlerService later leads back from there. What a page kept
 * in its history entry has to survive this detour.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { Store } from '@ngrx/store';
import { EmptyPage, setUpClient } from '@testing/client';
import { CurrentUserActions, CurrentUserState } from '../store';
import { authGuard } from './auth.guard';
import { RedirectHandlerService } from './redirect-handler.service';
import { SessionLoader } from './session-loader';
import { UserNotices } from './user-notices';

const notices = { showReleaseNote: vi.fn() };

/** Opens the address as this user; without one, nobody has signed in and no session was ever loaded. */
async function openAs(user: Partial<CurrentUserState> | undefined, address: string): Promise<string> {
  setUpClient({
    routes: [{ path: 'home', component: EmptyPage, canMatch: [authGuard] }],
    user: null,
    providers: [{ provide: UserNotices, useValue: notices }],
  });
  if (user) {
    // Has to be done before the address is opened, since the guard decides during that first
    // navigation.
    await signInAs(user);
  }
  await RouterTestingHarness.create(address);
  return TestBed.inject(Router).url;
}

async function signInAs(user: Partial<CurrentUserState>): Promise<void> {
  // The guard asks the loaded session, and answers '/login' as long as there is none, whatever the
  // store holds.
  await TestBed.inject(SessionLoader).load();
  TestBed.inject(Store).dispatch(
    CurrentUserActions.setCurrentUserData({
      userProfile: { permissions: {}, companyId: 'acme', username: 'anna', ...user },
    }),
  );
}

const historyEntry = () => TestBed.inject(Location).getState();

afterEach(() => {
  // The class for a learning platform's frame is set on the body, which outlives the test's
  // injector.
  document.body.className = '';
  localStorage.clear();
  notices.showReleaseNote.mockReset();
});

describe('a guarded page', () => {
  const anna = { userId: 4 };

  // The wanted address travels whole, with query and fragment, encoded into one parameter. When
  // both steps are open, the initial password comes before the terms of use. A launch by a
  // learning platform passes in spite of an initial password.
  it.each([
    ['nobody', undefined, '/login?redirect=%2Fhome%3Ffilter%3Dx%23top'],
    ['nobody after a failed sign-in', {}, '/login?redirect=%2Fhome%3Ffilter%3Dx%23top'],
    ['a signed-in user', anna, '/home?filter=x#top'],
    [
      'an initial password',
      { ...anna, initialPassword: true, showTermsOfUse: true },
      '/login/change-password?redirect=%2Fhome%3Ffilter%3Dx%23top',
    ],
    [
      'open terms of use',
      { ...anna, showTermsOfUse: true },
      '/login/terms-of-use?redirect=%2Fhome%3Ffilter%3Dx%23top',
    ],
    [
      'a launch by a learning platform',
      { ...anna, sessionType: 'LTI', initialPassword: true },
      '/home?filter=x#top',
    ],
  ])('opened by %s', async (_, user, address) => {
    await expect(openAs(user, '/home?filter=x#top')).resolves.toBe(address);
  });

  it('offers the release note, but not to a learning platform’s frame, which shows no header', async () => {
    await openAs(anna, '/home');
    await vi.waitFor(() => expect(notices.showReleaseNote).toHaveBeenCalledTimes(1));
    expect(document.body.className).toBe('');
    // The second user needs a fresh start, but the mock keeps its count: still one call afterwards
    // means that none was added.
    localStorage.clear();
    TestBed.resetTestingModule();
    await openAs({ ...anna, sessionType: 'LTI' }, '/home');
    expect(notices.showReleaseNote).toHaveBeenCalledTimes(1);
    expect(document.body.className).toBe('lti-mode-components--hidden');
  });
});

describe('after a sign-in', () => {
  // In the second row the parameter decodes to '/home?a=1+2&b=%23#top'; its plus is read as a
  // space and comes out as '%20', while '%23' stays part of the value. A further sign-in step
  // keeps the whole query for later. Foreign hosts, an empty value, a sign-in page and a repeated
  // parameter all fall back to the given path.
  it.each([
    ['/login', '/home', '/home'],
    ['/login?redirect=%2Fhome%3Fa%3D1%2B2%26b%3D%2523%23top', '/home', '/home?a=1%202&b=%23#top'],
    [
      '/login?redirect=%2Fhome%3Fa%3D1&x=2',
      '/login/terms-of-use',
      '/login/terms-of-use?redirect=%2Fhome%3Fa%3D1&x=2',
    ],
    ['/login?redirect=https:%2F%2Fevil.example', '/home', '/home'],
    ['/login?redirect=%2F%2Fevil.example', '/home', '/home'],
    ['/login?redirect=%2F%5Cevil.example', '/home', '/home'],
    ['/login?redirect=', '/home', '/home'],
    ['/login?redirect=%2Flogin', '/home', '/home'],
    ['/login?redirect=%2Fa&redirect=%2Fb', '/home', '/home'],
  ])('%s and the path %s lead to %s', async (address, path, target) => {
    await openAs({ userId: 4 }, address);
    await TestBed.inject(RedirectHandlerService).navigateTo({ path });
    expect(TestBed.inject(Router).url).toBe(target);
  });

  it('the next page gets what is handed over, and the browser’s history does not', async () => {
    await openAs({ userId: 4 }, '/login');
    const router = TestBed.inject(Router);
    let info: unknown;
    // The current navigation is gone once it has ended, so the last info seen is kept.
    router.events.subscribe(() => (info = router.currentNavigation()?.extras.info ?? info));
    const state = { password: 'secret' };
    await TestBed.inject(RedirectHandlerService).navigateTo({ path: '/login/change-password', state });
    expect(info).toEqual(state);
    expect(JSON.stringify(historyEntry())).not.toContain('secret');
  });

  it('a page that is loaded again finds what it kept in its entry of the history, and no more', async () => {
    await openAs(undefined, '/login');
    // Only `kept` may pass through the sign-in; the other value stands for anything else in the
    // state.
    const state = { kept: { list: 2 }, bypassGuard: true };
    await TestBed.inject(Router).navigateByUrl('/home', { state });
    expect(TestBed.inject(Router).url).toBe('/login?redirect=%2Fhome');

    await signInAs({ userId: 4 });
    // The state was handed to the sign-in page's entry by the guard, and has to be carried on from
    // there to the target.
    await TestBed.inject(RedirectHandlerService).navigateTo({ path: '/home' });
    expect(TestBed.inject(Router).url).toBe('/home');
    expect(historyEntry()).toMatchObject({ kept: { list: 2 } });
    expect(historyEntry()).not.toHaveProperty('bypassGuard');
  });

  it('the application takes the place of the start loader', async () => {
    document.body.insertAdjacentHTML('beforeend', '<div class="start-loader"></div><div id="core"></div>');
    await openAs({ userId: 4 }, '/login');
    await TestBed.inject(RedirectHandlerService).navigateTo({ path: '/home' });
    const display = (selector: string) => document.querySelector<HTMLElement>(selector)?.style.display;
    // Reads the inline styles, which the two elements inserted above did not have before the
    // navigation.
    expect([display('.start-loader'), display('#core')]).toEqual(['none', 'flex']);
  });
});
