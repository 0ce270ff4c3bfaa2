/*
 * Drives a small routed page through its rendered form, to check how `FormPage` and
 * `<trelva-form-page>` work together. Each test calls `setup()` first, then types, submits and
 * plays the server by hand through `answer`. That leaves time between sending and answering to
 * look at the saving state, to submit again or to leave the page.
 */
import { HarnessLoader } from '@angular/cdk/testing';
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { HttpErrorResponse } from '@angular/common/http';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, Validators } from '@angular/forms';
import { MatButtonHarness } from '@angular/material/button/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { Subject } from 'rxjs';
import { FormSimpleInputComponent } from '../form-simple-input/form-simple-input.component';
import { FormSimpleInputHarness } from '../form-simple-input/form-simple-input.harness';
import { plainText } from '@app/core/language/text-key';
import { FormPage } from './form-page';
import { FormPageComponent } from './form-page.component';
import { provideNoticeSpy } from '@testing/notice-spy';
import { setUpClient } from '@testing/client';

let answer = new Subject<string>();

@Component({
  imports: [FormPageComponent, FormSimpleInputComponent],
  template: `
    <trelva-form-page titleText="create_user" isAlwaysEnabled [page]="page">
      <trelva-form-simple-input
        [inputField]="email"
        [errorTexts]="{ required: 'field_required', duplicate: 'in_use' }"
      />
    </trelva-form-page>
  `,
})
class Page {
  /**
   * Must stand before `page`, whose options read it at once.
   */
  readonly email = new FormControl('', Validators.required);
  readonly page = new FormPage({
    form: this.email,
    // Reads the variable only when a save starts, so a test can put in a new subject for its next
    // attempt.
    save: () => answer,
    success: plainText('saved'),
    fieldErrors: { EMAIL_ALREADY_EXISTS: [this.email, 'duplicate'] },
    backTo: '/users',
  });
}

describe('a page with a form', () => {
  const notice = vi.fn();

  const setup = async () => {
    answer = new Subject();
    // The spy is shared by all tests, and the calls of an earlier one would be counted here.
    notice.mockReset();
    setUpClient({ routes: [{ path: 'create', component: Page }], providers: [provideNoticeSpy(notice)] });
    const router = await RouterTestingHarness.create();
    const { page, email } = await router.navigateByUrl('/create', Page);
    const loader = TestbedHarnessEnvironment.loader(router.fixture);
    const field = await loader.getHarness(FormSimpleInputHarness);
    return { router, page, email, loader, field };
  };
  const submit = async (loader: HarnessLoader) =>
    (await loader.getHarness(MatButtonHarness.with({ selector: '[type=submit]' }))).click();
  const serverError = (errorCode: string) => new HttpErrorResponse({ status: 400, error: { errorCode } });

  it('says what is missing before it sends anything', async () => {
    const { loader, field, page } = await setup();
    // The empty field is invalid from the start, but says so only once it was changed or the form
    // was sent.
    expect(await field.getErrors()).toEqual([]);
    await submit(loader);
    expect(await field.getErrors()).toEqual(['field_required']);
    // `submit()` of the component focuses the first wrong field after the next rendering.
    expect(document.activeElement?.tagName).toBe('INPUT');
    expect(page.isSaving()).toBe(false);
  });

  it('saves once, then leaves for the list when no page came before', async () => {
    const { loader, field, page } = await setup();
    await field.setValue('ann@example.org');
    expect(page.isFormDirty()).toBe(true);
    await submit(loader);
    expect(page.isSaving()).toBe(true);
    // Goes past the button and straight to the page's own check. A second save would subscribe
    // again and make two observers.
    page.submit();
    expect(answer.observers).toHaveLength(1);
    answer.next('');
    // `next` marks the form as pristine and leaves; only the end of the stream sets `isSaving`
    // back to false.
    answer.complete();
    expect(page.isFormDirty()).toBe(false);
    expect(notice.mock.calls).toEqual([[{ message: 'saved' }, 'success']]);
    // The page starts the navigation without handing out its promise, so the test has to wait for
    // the address.
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/users'));
  });

  it('leads nowhere once the user has left', async () => {
    const { router, page } = await setup();
    await router.navigateByUrl('/teams');
    // Leaving destroyed the page's component, which closed its `FormPage`: the call returns before
    // it navigates.
    page.goBack();
    await router.fixture.whenStable();
    expect(TestBed.inject(Router).url).toBe('/teams');
  });

  it("brings the server's complaint to its field and keeps what was typed", async () => {
    const { loader, field, page } = await setup();
    await field.setValue('ann@example.org');
    await submit(loader);
    answer.error(serverError('EMAIL_ALREADY_EXISTS'));
    // The code finds its entry in `fieldErrors`, which sets `duplicate` on the control, and
    // `errorTexts` turns that into `in_use`. No notice is shown as well.
    expect(await field.getErrors()).toEqual(['in_use']);
    expect(notice).not.toHaveBeenCalled();

    // A subject that has failed would pass the same error to the next subscriber at once.
    answer = new Subject();
    // A new value runs the validators again, which clears the server's error. Until then the form
    // is invalid and can't be sent.
    await field.setValue('bea@example.org');
    expect(await field.getErrors()).toEqual([]);
    await submit(loader);
    answer.error(serverError('UNKNOWN'));
    // Neither `UNKNOWN` nor the status 400 has an entry in `fieldErrors`, so the failure goes to
    // the notice.
    expect(notice.mock.calls).toEqual([[{ message: 'server_error' }, 'error']]);
    expect(await field.getValue()).toBe('bea@example.org');
    expect(page.isFormDirty()).toBe(true);
  });

  it('moves nobody who has left while it was saving', async () => {
    const { router, loader, field } = await setup();
    await field.setValue('ann@example.org');
    await submit(loader);
    await router.navigateByUrl('/news');
    // The save outlives its page: the answer still brings the notice, but the closed page no
    // longer goes to `/users`.
    answer.next('');
    await router.fixture.whenStable();
    expect(notice).toHaveBeenCalled();
    expect(TestBed.inject(Router).url).toBe('/news');
  });
});
