/*
 * Drives the whole way of adding an account through the real dialogs in the document, with a fake
 * server and a stubbed authentication service behind them. `start` begins the flow, and `signIn`
 * fills the first dialog and decides through its argument which steps follow. From there each test
 * types, clicks and waits for the title of the next dialog. The outcome is read from the requests
 * sent, the navigation or the dispatched action.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { AccountActions } from '@app/core/store';
import { Store } from '@ngrx/store';
import { of } from 'rxjs';
import { PasswordStrengthService } from '@app/shared/forms/password/password-strength.service';
import { setUpClient } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { AddAccountService } from './add-account.service';

describe('AddAccountService', () => {
  // Shared by the tests. `start` clears the recorded calls but not the implementations, so
  // `reloginWithNewPassword` keeps answering, while each test sets the answer of `addAccount`
  // itself.
  const authentication = {
    addAccount: vi.fn(),
    reloginWithNewPassword: vi.fn(() => of({})),
  };
  let server: FakeServer;
  const all = <E extends Element>(selector: string) => [
    ...document.querySelectorAll<E>(`mat-dialog-container ${selector}`),
  ];
  /** What the user sees; the browser's password manager reads one more. */
  const fields = () => all<HTMLInputElement>('input').filter(({ hidden }) => !hidden);
  const values = () => fields().map(({ value }) => value);
  // Compares the titles of all open dialogs. Without a title it expects an empty list, so that
  // `waitForDialog()` waits until the last dialog has gone.
  const waitForDialog = (title?: string) =>
    vi.waitFor(() => expect(all('h2').map(h2 => h2.textContent)).toEqual(title ? [title] : []));

  function start() {
    vi.clearAllMocks();
    server = new FakeServer().on('POST /rest/users/', () => undefined);
    setUpClient({
      server,
      providers: [
        { provide: ngAuthenticationService, useValue: authentication },
        {
          provide: PasswordStrengthService,
          useValue: { calculateStrength: () => of({ message: 'fair', isValid: true }) },
        },
      ],
    });
    // The navigation is replaced by a mock, so that the test can see the request for
    // '/auth/refresh' without leaving its page.
    const goTo = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    const dispatch = vi.spyOn(TestBed.inject(Store), 'dispatch');
    // Not awaited: the promise stays pending until the dialogs have been dealt with, which is what
    // the tests do next.
    void TestBed.inject(AddAccountService).start();
    return { goTo, dispatch };
  }

  function fill(...texts: string[]): void {
    // Disabled fields are left out before the texts are counted off. In the password dialog the
    // old password is disabled, so `fill('better')` reaches the new one although that is the
    // second field.
    fields()
      .filter(({ disabled }) => !disabled)
      .forEach((input, index) => {
        input.value = texts[index] ?? '';
        // Setting `value` from code fires no event, and Angular forms learn of the change through
        // `input`.
        input.dispatchEvent(new Event('input', { bubbles: true }));
      });
  }

  async function click(text: string): Promise<void> {
    const find = () => all<HTMLButtonElement>('button').find(button => button.textContent.trim() === text);
    // A click on a disabled button does nothing, so this waits until the form has become valid. A
    // button that is not there yet yields undefined, which fails the expectation and keeps the
    // wait going too.
    await vi.waitFor(() => expect(find()?.disabled).toBe(false));
    find()?.click();
  }

  async function signIn(owes: { initialPassword: boolean; showTermsOfUse: boolean }): Promise<void> {
    authentication.addAccount.mockResolvedValue(owes);
    await waitForDialog('add_another_account');
    // The spaces are there on purpose: the company and the user name are to be trimmed, while the
    // password must arrive as ' secret ', since a space may be part of it.
    fill(' acme ', ' ann ', ' secret ');
    await click('login');
  }

  it('has the new account settle its password and its terms, then makes it the current one', async () => {
    const { goTo } = start();
    await signIn({ initialPassword: true, showTermsOfUse: true });
    expect(authentication.addAccount).toHaveBeenCalledWith({
      companyId: 'acme',
      username: 'ann',
      password: ' secret ',
    });

    await waitForDialog('change_password');
    // The old password is already filled in from the sign-in, and the user has to type just the
    // new one.
    expect(values()).toEqual([' secret ', '']);
    fill('better');
    await click('change_password');
    expect(server.sent('/changePassword')).toEqual([{ newPassword: 'better' }]);

    await waitForDialog('terms_and_conditions');
    // The refresh has to wait for the terms: leaving now would skip a step that the account still
    // owes.
    expect(goTo).not.toHaveBeenCalled();
    await click('agree');
    await waitForDialog();
    expect(server.asked('/acceptTermsOfUse')).toHaveLength(1);
    await vi.waitFor(() => expect(goTo).toHaveBeenCalledWith('/auth/refresh'));
  });

  it('takes a new password for changed that was saved although nobody had answered', async () => {
    start();
    await signIn({ initialPassword: true, showTermsOfUse: false });
    await waitForDialog('change_password');
    // Status 0 is how Angular's HTTP client reports a request that got no answer, so it stays open
    // whether the password was saved.
    server.fail('/changePassword', 0);
    fill('better');
    await click('change_password');
    // Back to one disabled field, the old password: the form can be sent again.
    await vi.waitFor(() => expect(all('input:disabled')).toHaveLength(1));
    // The repeat is refused because the old password no longer holds. That is taken as proof that
    // the first attempt was saved: the dialog closes and the new password is used to sign in.
    server.fail('/changePassword', 403);
    await click('change_password');
    await waitForDialog();
    expect(authentication.reloginWithNewPassword).toHaveBeenCalledWith('better');
  });

  it('signs the new account out when its terms are refused', async () => {
    const { goTo, dispatch } = start();
    await signIn({ initialPassword: false, showTermsOfUse: true });
    await waitForDialog('terms_and_conditions');
    await click('disagree');
    await vi.waitFor(() => expect(dispatch).toHaveBeenCalledWith(AccountActions.unsubscribePNAndLogout()));
    expect(goTo).not.toHaveBeenCalled();
  });

  it('waits for the server, then shows what was wrong and asks for the password again', async () => {
    start();
    let fail: (failure: unknown) => void = () => undefined;
    // Keeps the sign-in pending until the test calls `fail`. The executor of a promise runs at
    // once, so `fail` is the real `reject` before the dialog is even filled.
    authentication.addAccount.mockReturnValue(new Promise((_, reject) => (fail = reject)));
    await waitForDialog('add_another_account');
    fill('acme', 'ann', 'wrong');
    await click('login');
    await vi.waitFor(() => expect(all('input:disabled')).toHaveLength(3));
    // Escape must not close the dialog while the answer is outstanding; otherwise the alert
    // expected below would have no place to appear.
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));

    fail({ message: 'login_error_user' });
    await vi.waitFor(() => expect(all('[role=alert]')[0]?.textContent).toContain('login_error_user'));
    // The company and the user name stay for the next attempt, and the password alone is emptied.
    expect(values()).toEqual(['acme', 'ann', '']);
  });
});
