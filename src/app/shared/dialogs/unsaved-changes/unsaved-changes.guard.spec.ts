import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter, withRouterConfig } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { selectCurrentAccount, selectCurrentUserInfo } from '@app/core/store';
import { MockStore, provideMockStore } from '@ngrx/store/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { PageWithForm, UnsavedChangesGuard } from './unsaved-changes.guard';

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class FormPage implements PageWithForm {
  static isDirty = true;
  isFormDirty = () => FormPage.isDirty;
}

describe('UnsavedChangesGuard', () => {
  async function setup(isDirty: boolean) {
    FormPage.isDirty = isDirty;
    TestBed.configureTestingModule({
      providers: [
        provideRouter(
          [
            { path: 'form', component: FormPage, canDeactivate: [UnsavedChangesGuard] },
            { path: '**', children: [] },
          ],
          withRouterConfig({ canceledNavigationResolution: 'computed' }),
        ),
        provideTranslateService(),
        provideMockStore({
          selectors: [
            { selector: selectCurrentAccount, value: {} },
            { selector: selectCurrentUserInfo, value: { companyId: 'acme', username: 'ann' } },
          ],
        }),
      ],
    });
    const harness = await RouterTestingHarness.create('/list');
    await harness.navigateByUrl('/form');
    TestBed.inject(DraftsService);
    return TestBed.inject(Router);
  }

  const settle = () => new Promise(resolve => setTimeout(resolve));
  // The router is busy until there is an answer, so harnesses would wait for ever.
  const dialogs = () => document.querySelectorAll('trelva-unsaved-changes-dialog').length;
  const answer = (text: string) =>
    vi.waitFor(() => {
      const buttons = [...document.querySelectorAll<HTMLElement>('mat-dialog-actions button')];
      buttons.find(button => button.textContent?.trim().startsWith(text))!.click();
    });

  it.each<[string, boolean, (store: MockStore) => unknown]>([
    ['without changes', false, () => undefined],
    ['whose user is signed out', true, store => store.overrideSelector(selectCurrentAccount, undefined)],
    [
      'whose user has given way to an added account',
      true,
      store =>
        store.overrideSelector(selectCurrentUserInfo, { companyId: 'birch', username: 'ben' } as never),
    ],
  ])('lets go of a page %s', async (_, isDirty, change) => {
    const router = await setup(isDirty);
    const store = TestBed.inject(MockStore);
    change(store);
    store.refreshState();
    expect(await router.navigateByUrl('/news')).toBe(true);
    expect(dialogs()).toBe(0);
  });

  it.each([
    ['leave', true, '/news'],
    ['stay', false, '/form'],
  ])('asks about changes; the answer %s decides', async (text, leaves, address) => {
    const router = await setup(true);
    const navigation = router.navigateByUrl('/news');
    await answer(text);
    expect(await navigation).toBe(leaves);
    expect(router.url).toBe(address);
  });

  it('asks once for two attempts, and the later one counts', async () => {
    const router = await setup(true);
    void router.navigateByUrl('/news');
    await vi.waitFor(() => expect(dialogs()).toBe(1));
    const later = router.navigateByUrl('/chat');
    await settle();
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
    await vi.waitFor(() => expect(location.path()).toBe('/form'));
    expect(router.url).toBe('/form');

    location.back();
    await answer('leave');
    await vi.waitFor(() => expect(router.url).toBe('/list'));
  });
});
