import { signal } from '@angular/core';

export type LoginFieldName = 'companyId' | 'username' | 'password';

/** What the sign-in form holds. Plain signals: the framework's forms would be a fifteenth of the first download. */
export class LoginFields {
  readonly companyId = signal('');
  readonly username = signal('');
  readonly password = signal('');
  readonly rememberUser = signal(false);

  /** Blanks count in a password only. */
  isMissing(name: LoginFieldName): boolean {
    return !(name === 'password' ? this.password() : this[name]().trim());
  }

  isComplete(): boolean {
    return !this.isMissing('companyId') && !this.isMissing('username') && !this.isMissing('password');
  }
}
