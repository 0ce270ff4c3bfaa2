import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { CurrentUserActions } from '@app/core/store';
import { provideRootStore } from '@app/core/store/root-store';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { ScreenSize } from '@app/shared/layout/breakpoints';
import { TeamAutoDeletionInfoPanelComponent } from './team-auto-deletion-info-panel.component';

describe('TeamAutoDeletionInfoPanelComponent', () => {
  async function show(expiryDate: string | null, allowedToManageTeams: boolean, isLarge = true) {
    TestBed.configureTestingModule({
      providers: [
        provideRootStore(),
        provideRouter([{ path: '**', children: [] }]),
        provideTranslateService(),
        { provide: ScreenSize, useValue: { isLarge: signal(isLarge) } },
      ],
    });
    const userProfile = { userId: 1, permissions: { allowedToManageTeams } };
    TestBed.inject(Store).dispatch(CurrentUserActions.setCurrentUserData({ userProfile }));
    const fixture = TestBed.createComponent(TeamAutoDeletionInfoPanelComponent);
    fixture.componentRef.setInput('expiryDate', expiryDate);
    await fixture.whenStable();
    return fixture.nativeElement as HTMLElement;
  }

  it.each([
    ['2026-11-03T00:00:00Z', true, true],
    ['2026-11-03T00:00:00Z', false, false],
    [null, true, false],
  ])('for the date %s and the right %s shows: %s', async (date, isAllowed, isShown) => {
    expect(!!(await show(date, isAllowed)).textContent).toBe(isShown);
  });

  it('leads to the feedback dialog on large screens and to its page on small ones', async () => {
    (await show('2026-11-03T00:00:00Z', true)).querySelector('button')!.click();
    await vi.waitFor(() => expect(document.querySelector('trelva-feedback-dialog')).not.toBeNull());

    TestBed.resetTestingModule();
    (await show('2026-11-03T00:00:00Z', true, false)).querySelector('button')!.click();
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/account/my-profile/feedback'));
  });
});
