/*
 * Checks a handful of small services, each test standing on its own. Where a service talks to a
 * server, the test first sets up a client or a page with prepared answers, then takes the service
 * from `TestBed` and looks at what it returns or at the request it sent. `NewsValidation`,
 * `MacBuilder` and `toRememberedAccount` need no injection and are called directly with plain
 * values. Global functions of the browser are replaced where a real call would leave the test.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { HashedTranslationLoader } from '@app/core/language/hashed-translation.loader';
import { TokenStore } from '@app/core/session/token-store';
import { ConfirmationDialogComponent } from '@app/shared/dialogs/confirmation-dialog.component';
import { provideTranslateLoader } from '@ngx-translate/core';
import { EmptyPage, setUpClient } from '@testing/client';
import { openPage } from '@testing/page';
import { CompanyConfigService } from './company-config.service';
import { FileDownloadService } from './file-download.service';
import { MacBuilder } from './mac-builder.service';
import { ModalService } from './modal.service';
import { NewsValidation } from './news-validation.service';
import { toRememberedAccount } from './remembered-account';
import { TeamsService } from './teams.service';
import { CustomTranslateStaticFilesLoaderFactory } from './translation-loader.service';

describe('The small services of the older pages', () => {
  it('answers teams with the filter that found them, and opens one in place of the page', async () => {
    const page = await openPage('/reports');
    const bakery = { teamId: 3, name: 'Bakery' };
    // The answer is bound to the full query, so `listTeams(0, 'bak')` has to send its two
    // arguments as `page=0` and `filter=bak` to get the bakery back.
    page.server.on('GET /teams/search/simple?page=0&filter=bak', () => [bakery]);
    const teams = TestBed.inject(TeamsService);
    expect(await teams.listTeams(0, 'bak')).toMatchObject({ query: 'bak', teams: [bakery] });

    // Spied on only after the page has opened, so that just the navigation of `goToProfile`
    // counts. Angular's router calls `Location.go` for a new history entry, but not for
    // `replaceUrl`, so no call means that the old page was replaced.
    const pushed = vi.spyOn(TestBed.inject(Location), 'go');
    await teams.goToProfile(3);
    expect(page.address()).toBe('/teamProfile/3');
    expect(pushed).not.toHaveBeenCalled();
  });

  it('resolves with what a dialog answers, and rejects when it is dismissed', async () => {
    const page = await openPage(EmptyPage);
    const data = { title: 'warning', message: 'dirty_modal_warning', primaryButtonText: 'yes' } as const;
    // Hands out the pending promise instead of awaiting it, because it settles only once the
    // dialog is answered or dismissed, which the test does afterwards.
    const open = () => TestBed.inject(ModalService).openModal(ConfirmationDialogComponent, { data }).result;

    const answered = open();
    await (await page.dialog()).press('yes');
    expect(await answered).toBe(true);

    const dismissed = open();
    // The dialog has to stand before the next step: without a backdrop the optional call would do
    // nothing, and `dismissed` would stay pending.
    await page.dialog();
    document.querySelector<HTMLElement>('.cdk-overlay-backdrop')?.click();
    await expect(dismissed).rejects.toThrow('dismissed');
  });

  it.each([
    ['https://acme.example/rest/media/1', 'Bearer secret'],
    ['https://other.example/rest/media/1', null],
  ])('saves %s under its name, and shows the token only to its own server', async (url, authorization) => {
    const { server } = setUpClient();
    TestBed.inject(TokenStore).current = {
      ...{ id: 'acme-ann', companyId: 'acme', username: 'ann', server: 'https://acme.example' },
      ...{ access_token: 'secret', refresh_token: '' },
    };
    const saved: string[] = [];
    // Puts the type of the blob into its address, so that the expectation on `saved` also proves
    // that `mime` reached the file.
    URL.createObjectURL = file => `blob:${(file as Blob).type}`;
    const click = vi.spyOn(HTMLAnchorElement.prototype, 'click');
    // Records the link instead of following it. It is a `function` and not an arrow, because
    // `this` has to be the anchor that was clicked.
    click.mockImplementation(function (this: HTMLAnchorElement) {
      saved.push(this.download, this.href);
    });
    // Registered before the expectations, so the real `click` comes back even when one of them
    // fails.
    onTestFinished(() => click.mockRestore());
    server.on('/rest/media/1', () => new ArrayBuffer(3));

    TestBed.inject(FileDownloadService).downloadFile({ url, name: 'plan.pdf', mime: 'application/pdf' });

    // `downloadFile` isn't awaited here, so the test polls until the link was clicked. Only then
    // is the request sure to be on the server's list.
    await vi.waitFor(() => expect(saved).toEqual(['plan.pdf', 'blob:application/pdf']));
    // `headers.get` yields null for a header that wasn't sent, which is what the second row
    // expects.
    expect(server.requests.at(-1)?.headers.get('Authorization')).toBe(authorization);
  });

  // Each row holds the company, then whether it has learning, then feedback. `wqmb` and `acmewqmb`
  // both go without learning while `wqmb-test` keeps it, so containing those letters isn't enough.
  // An unknown company has both.
  it.each([
    ['wqmb', false, true],
    ['acmewqmb', false, true],
    ['wqmb-test', true, true],
    ['kavrin', true, false],
    [undefined, true, true],
  ])('knows whether the company %s has learning and feedback', (companyId, hasLearn, hasFeedback) => {
    // Has to come before the first `inject`, since `TestBed` takes no more overrides once its
    // injector exists.
    TestBed.overrideProvider(Endpoint, { useValue: { getCompanyId: () => companyId } });
    const company = TestBed.inject(CompanyConfigService);
    expect([company.hasLearn(), company.hasFeedback()]).toEqual([hasLearn, hasFeedback]);
  });

  it('loads the texts of a language, and rejects with the code of one that it cannot get', async () => {
    const { server } = setUpClient({ providers: [provideTranslateLoader(HashedTranslationLoader)] });
    // Only French gets an answer. The two other languages fail, and the loader rejects with the
    // bare code, hence `toBe` and not `toThrow`.
    server.on('common.fr', () => ({ yes: 'Oui' }));
    const loader = TestBed.inject(CustomTranslateStaticFilesLoaderFactory);

    expect(await loader.load({ key: 'fr' })).toEqual({ yes: 'Oui' });
    await expect(loader.load({ key: 'it' })).rejects.toBe('it');
    await expect(loader.load({ key: 'nl' })).rejects.toBe('nl');
  });

  it('shows the error of a field only after a change or after sending', () => {
    const form = new FormGroup({ title: new FormControl('', Validators.required) });
    const hasError = (submitted: boolean) => new NewsValidation().hasError({ form, submitted }, 'title');
    // The required title is empty and therefore invalid from the start. Untouched and unsent it
    // shows nothing; sending alone is enough to show the error.
    expect([hasError(false), hasError(true)]).toEqual([false, true]);
    form.controls.title.markAsDirty();
    expect(hasError(false)).toBe(true);
    // `setValue` leaves the field dirty, so with `submitted` true as well, only the valid value
    // can explain that no error shows.
    form.controls.title.setValue('Open day');
    expect(hasError(true)).toBe(false);
  });

  it('writes an authentication code that can stand in an address', async () => {
    // A fixed result for a fixed key and message, so any change to the algorithm or the encoding
    // fails here. It has `-` and `_` where ordinary base64 has `+` and `/`, and no `=` at its end.
    expect(await new MacBuilder().build('key', 'message 1')).toBe(
      '24zEv6FmQJhvQ-jvpfWLb_aH11BOS-8vx6VlylnxoMY',
    );
  });

  it('remembers an account without its credentials', () => {
    const account = { companyId: 'acme', username: 'ann', lastLogin: 5, automaticLogin: true };
    // `toEqual` fails on additional keys that have a value, so a password or token that was
    // carried over would be noticed.
    const signedIn = { ...account, password: 'secret', token: 'secret' };
    expect(toRememberedAccount(signedIn)).toEqual(account);
  });
});
