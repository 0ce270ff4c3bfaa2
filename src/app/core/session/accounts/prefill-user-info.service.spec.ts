/*
 * Checks through real storage that a user remembered earlier returns to the form from a copy of
 * their own, and that looking up an unknown user empties the form.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { PrefillUserInfoService } from './prefill-user-info.service';

describe('PrefillUserInfoService', () => {
  const ann = { companyId: 'acme', username: 'ann', email: 'ann@acme.example' };
  const ben = { companyId: 'acme', username: 'ben' };
  let prefill: PrefillUserInfoService;
  // An empty form yields null, which passes through JSON.parse as 'null' and comes out as null
  // again.
  const shown = async () => JSON.parse((await firstValueFrom(prefill.getPrefilledUserInfo())) ?? 'null');

  beforeEach(() => (prefill = TestBed.inject(PrefillUserInfoService)));
  afterEach(() => localStorage.clear());

  it('shows the last remembered user, and brings back one who was remembered before', async () => {
    await prefill.storeUserInfo(ann, true);
    await prefill.storeUserInfo(ben, true);
    await expect(shown()).resolves.toEqual(ben);
    // Both parts are joined and lowercased, so 'ACME' and 'Ann' give 'acmeann', the key that ann
    // was stored under.
    await expect(prefill.isUserExistInStorage({ companyId: 'ACME', username: 'Ann' })).resolves.toBe(true);
    await expect(shown()).resolves.toEqual(ann);
  });

  it('shows nobody after a user who was never remembered, or who signed out', async () => {
    await prefill.storeUserInfo(ann, true);
    await expect(prefill.isUserExistInStorage(ben)).resolves.toBe(false);
    await expect(shown()).resolves.toBeNull();
    await prefill.removeUserInfo(ann);
    await expect(prefill.isUserExistInStorage(ann)).resolves.toBe(false);
  });
});
