/*
 * Runs the guard within the router, on two small pages, and reads the outcome from the
 * navigation's result, the address and the number of open dialogs. Both pages share one static
 * flag that says whether they are dirty: setup() sets it, and a test changes it later to play a
 * save that went through. Only '/form' carries the guard, while '/draft' serves the question about
 * a change of owner. Saves are subjects tracked in PendingWork, so that each test decides when
 * they end.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { GuardsCheckStart, ROUTER_CONFIGURATION } from '@angular/router';
import { PendingWork } from '@app/core/events/pending-work';
import { ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { AccountActions } from '@app/core/store';
import { Subject, filter, firstValueFrom } from 'rxjs';
import { FakeCompanies } from '@testing/fake-companies';
import { Page, openPage } from '@testing/page';
import { holdReloadsWhile } from './hold-reload';
import { PageWithForm, UnsavedChangesGuard } from './unsaved-changes.guard';

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class FormPage implements PageWithForm {
  /**
   * Static, so that a test can change it without the instance that the router made. It outlives a
   * test, which is why setup() sets it anew.
   */
  static isDirty = true;
  isFormDirty = () => FormPage.isDirty;
}

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class DraftPage extends FormPage {
  /**
   * Comes before isFormDirty when a reload is judged: false is not nullish, so the `??` in
   * hold-reload.ts stops there, even for a dirty draft.
   */
  losesByReload = () => false;
}

describe('UnsavedChangesGuard', () => {
  let page: Page;

  async function setup(isDirty: boolean) {
    FormPage.isDirty = isDirty;
    // Starting at '/list' leaves an entry in the history before the form, to which the test of the
    // back button returns.
    page = await openPage('/list', {
      server: new FakeCompanies(),
      routes: [
        { path: 'form', component: FormPage, canDeactivate: [UnsavedChangesGuard] },
        { path: 'draft', component: DraftPage },
      ],
      providers: [{ provide: ROUTER_CONFIGURATION, useValue: { canceledNavigationResolution: 'computed' } }],
    });
    await page.goTo('/form');
    return page.router;
  }

  const dialogs = () => document.querySelectorAll('trelva-unsaved-changes-dialog').length;
  // Matches only the start of the label, so that the long and the short wording both fit.
  const answer = async (text: string) => (await page.dialog()).press(new RegExp(`^${text}`));
  const ben = { companyId: 'birch', username: 'ben', password: 'secret' };

  // The first row has a clean form. The other two are dirty and pass because the page's owner is
  // no longer here.
  it.each<[string, boolean, () => unknown]>([
    ['without changes', false, () => undefined],
    [
      'whose user is signed out',
      true,
      () => page.store.dispatch(AccountActions.removeAccount({ userId: 1, companyId: 'acme' })),
    ],
    [
      'whose user has given way to an added account',
      true,
      () => TestBed.inject(ngAuthenticationService).addAccount(ben),
    ],
  ])('lets go of a page %s', async (_, isDirty, change) => {
    const router = await setup(isDirty);
    await change();
    expect(page.mayReload()).toBe(true);
    expect(await router.navigateByUrl('/news')).toBe(true);
    expect(dialogs()).toBe(0);
  });

  it.each([
    ['leave', true, '/news'],
    ['stay', false, '/form'],
  ])('asks about changes; the answer %s decides', async (text, leaves, address) => {
    const router = await setup(true);
    expect(page.mayReload()).toBe(false);
    // Not awaited yet: the navigation stays pending until the dialog is answered, so waiting here
    // would block the test.
    const navigation = router.navigateByUrl('/news');
    await answer(text);
    expect(await navigation).toBe(leaves);
    expect(router.url).toBe(address);
  });

  it.each([
    ['leave', true],
    ['stay', false],
  ])('asks before the session ends amid an upload; the answer %s decides', async (text, mayEnd) => {
    await setup(false);
    // The form is clean, so all three questions end up in mayReload(). This handler objects to a
    // reload as an upload would, and it needs an injection context because it calls inject().
    TestBed.runInInjectionContext(() => holdReloadsWhile(() => true));
    const guard = TestBed.inject(UnsavedChangesGuard);
    for (const question of ['mayEndPage', 'mayReload', 'mayChangeOwner'] as const) {
      // Both calls come before the answer, so once() gives them the same promise and a single
      // press settles both: 'leave' yields [true, true]. It forgets the promise afterwards, so the
      // next question in the loop opens a dialog of its own.
      const decisions = Promise.all([guard[question](), guard[question]()]);
      await answer(text);
      expect(await decisions).toEqual([mayEnd, mayEnd]);
    }
  });

  it('asks before another account takes over, but not about a draft, which waits for its writer', async () => {
    await setup(true);
    const guard = TestBed.inject(UnsavedChangesGuard);
    const decision = guard.mayChangeOwner();
    await answer('stay');
    expect(await decision).toBe(false);

    // Clean on the way to '/draft', or the guard would ask there. Dirty again afterwards, to show
    // that losesByReload() decides and not the form.
    FormPage.isDirty = false;
    await page.goTo('/draft');
    FormPage.isDirty = true;
    expect(await guard.mayChangeOwner()).toBe(true);
  });

  it('shows that signing out waits for a save', async () => {
    await setup(true);
    const work = TestBed.inject(PendingWork);
    const save = new Subject<void>();
    work.track('save', save).subscribe({ complete: () => (FormPage.isDirty = false) });
    const mayEnd = TestBed.inject(UnsavedChangesGuard).mayEndPage();
    // The guard tracks its own wait as a load; this line goes on once that shows.
    await firstValueFrom(work.isNoticeable.pipe(filter(isNoticeable => isNoticeable)));
    save.complete();
    expect(await mayEnd).toBe(true);
    expect(await firstValueFrom(work.isNoticeable)).toBe(false);
  });

  it.each([
    ['goes on once it is saved', true, '/news'],
    ['asks once that has failed', false, '/form'],
  ])('waits for the end of a save, and %s', async (_, isSaved, address) => {
    const router = await setup(true);
    const request = new Subject<void>();
    TestBed.inject(PendingWork)
      .track('save', request)
      .subscribe({ complete: () => (FormPage.isDirty = !isSaved) });
    // Listens before the navigation starts, so that the event can't be missed. A save that ended
    // before the guards run would leave the guard nothing to wait for.
    const isAsked = firstValueFrom(router.events.pipe(filter(event => event instanceof GuardsCheckStart)));
    const navigation = router.navigateByUrl('/news');
    await isAsked;
    request.complete();
    if (!isSaved) {
      await answer('stay');
    }
    expect(await navigation).toBe(isSaved);
    expect(router.url).toBe(address);
  });

  it.each([
    ['the user', () => answer('leave')],
    ['a late answer', (save: Subject<void>) => save.complete()],
  ])('asks after a while when nobody answers a save, and %s decides', async (_, decide) => {
    const router = await setup(true);
    const save = new Subject<void>();
    TestBed.inject(PendingWork)
      .track('save', save)
      .subscribe({ complete: () => (FormPage.isDirty = false) });
    // The clock is faked before the navigation, since the guard's timer has to start on it.
    // Advancing by 10,000 ms ends the wait while the save is still open; the dialog then runs in
    // real time.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    const navigation = router.navigateByUrl('/news');
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    await vi.waitFor(() => expect(dialogs()).toBe(1));
    await decide(save);
    expect(await navigation).toBe(true);
    await vi.waitFor(() => expect(dialogs()).toBe(0));
    // When the user leaves, the form is still dirty and abandonSaves() drops the save. In the
    // other row the save has completed, which ends the subscription as well.
    expect(save.observed).toBe(false);
  });

  it('stops what the page that was left had still to send, and nothing of another', async () => {
    await setup(false);
    const work = TestBed.inject(PendingWork);
    const [earlier, current, deletion] = [new Subject(), new Subject(), new Subject()];
    work.track('save', earlier).subscribe();
    await page.goTo('/news');
    work.track('save', current).subscribe();
    work.track('action', deletion).subscribe();
    // A navigation that leaves the page as it is, like that to the contacts beside it.
    await page.goTo('/news?sort=title');
    // Only `current` ends: `earlier` was tracked on the form page, and `deletion` is an action and
    // no save. The changed query in between doesn't count as leaving '/news'.
    work.abandonSaves();
    expect([earlier, current, deletion].map(({ observed }) => observed)).toEqual([true, false, true]);
  });

  it('asks once for two attempts, and the later one counts', async () => {
    const router = await setup(true);
    // The second navigation supersedes this one, so its result is ignored. The later guard call
    // finds the open question through once(), and one 'leave' leads to '/chat'.
    void router.navigateByUrl('/news');
    await vi.waitFor(() => expect(dialogs()).toBe(1));
    const later = router.navigateByUrl('/chat');
    await page.settle();
    expect(dialogs()).toBe(1);
    await answer('leave');
    expect(await later).toBe(true);
    expect(router.url).toBe('/chat');
  });

  it("keeps address and history when the user stays after the browser's back button", async () => {
    const router = await setup(true);
    router.setUpLocationChangeListener();
    const location = TestBed.inject(Location);
    location.back();
    await answer('stay');
    // The back step moves the address before the guard has answered. With 'computed' the router
    // undoes it by a step in the history, so the entry of '/list' is still there for the second
    // attempt.
    await vi.waitFor(() => expect(location.path()).toBe('/form'));
    expect(router.url).toBe('/form');

    location.back();
    await answer('leave');
    await vi.waitFor(() => expect(router.url).toBe('/list'));
  });
});
