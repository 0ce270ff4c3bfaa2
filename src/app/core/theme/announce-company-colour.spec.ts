/*
 * Follows the company's colour from the store to the event bus. The conditions are met one after
 * the other, and the bus must stay silent until the last of them holds.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { setUpClient } from '@testing/client';
import { EventBusService } from '../events/event-bus.service';
import { CurrentEnterpriseActions, CurrentUserActions } from '../store';
import { announceCompanyColour } from './announce-company-colour';

it('announces the company’s colour once the user owes nothing, also when it is taken back', () => {
  setUpClient({ user: null });
  const colours: (string | null)[] = [];
  TestBed.inject(EventBusService)
    .on('set-theme-color')
    .subscribe(({ payload }) => colours.push(payload.baseColor));
  // The listener above is in place first, so that no announcement is missed.
  TestBed.runInInjectionContext(announceCompanyColour);
  const store = TestBed.inject(Store);
  const owes = { initialPassword: true, showTermsOfUse: true };
  const changes = [
    CurrentUserActions.setCurrentUserData({ userProfile: { userId: 7, permissions: {}, ...owes } }),
    CurrentEnterpriseActions.updateEnterpriseDetails({ enterprise: { baseColour: '#aa3300' } }),
    CurrentUserActions.updateInitialPasswordFlag({ initialPassword: false }),
  ];
  for (const change of changes) {
    store.dispatch(change);
    // Runs the effect after each change; with a single tick at the end, an announcement made too
    // early would go unnoticed.
    TestBed.tick();
  }
  expect(colours).toEqual([]);
  store.dispatch(CurrentUserActions.updateShowTermsOfUse({ showTermsOfUse: false }));
  TestBed.tick();
  store.dispatch(
    CurrentEnterpriseActions.updateEnterpriseDetails({ enterprise: { baseColour: null } as never }),
  );
  TestBed.tick();
  // `null` is announced like a colour; only undefined is held back.
  expect(colours).toEqual(['#aa3300', null]);
});
