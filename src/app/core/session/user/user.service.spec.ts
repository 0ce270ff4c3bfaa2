/*
 * Runs UserService against the store that the test client sets up, first with nobody signed in,
 * then right after one dispatched action. The service reads signals of the store, so the
 * expectations need no waiting.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { setUpClient } from '@testing/client';
import { CurrentUserActions } from '../../store';
import { UserService } from './user.service';

describe('UserService', () => {
  let service: UserService;

  beforeEach(() => {
    setUpClient({ user: null });
    service = TestBed.inject(UserService);
  });

  it('knows nobody before the sign-in', () => {
    // A missing id must not match a missing id: undefined is refused before anything is compared.
    expect(service.isCurrentUser({})).toBe(false);
    expect(service.isCurrentUserById(undefined)).toBe(false);
    expect(service.isGuestUser()).toBe(false);
  });

  it('knows the signed-in user at once, and not the same id in another company', () => {
    const userProfile = {
      userId: 7,
      enterpriseId: 3,
      companyId: 'acme',
      screenName: 'Ann',
      email: 'ann@acme.example',
      role: 'ROLE_GUEST_USER' as const,
      permissions: { isAdmin: true },
    };
    TestBed.inject(Store).dispatch(CurrentUserActions.setCurrentUserData({ userProfile }));

    expect(service.isCurrentUser({ userId: 7, companyId: 'acme' })).toBe(true);
    // Id 7 passes the check by id, then "birch" fails against "acme".
    expect(service.isCurrentUser({ userId: 7, companyId: 'birch' })).toBe(false);
    expect(service.isGuestUser()).toBe(true);
    expect(service.currentUserPermissions).toEqual({ isAdmin: true });
    // The email, role and permissions of the profile must stay out of this record.
    expect(service.getUserForWebSocket()).toEqual({ userId: 7, enterpriseId: 3, screenName: 'Ann' });
  });
});
