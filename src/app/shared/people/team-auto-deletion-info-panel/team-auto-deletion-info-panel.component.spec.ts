import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { openPage } from '@testing/page';
import { TeamAutoDeletionInfoPanelComponent } from './team-auto-deletion-info-panel.component';

describe('TeamAutoDeletionInfoPanelComponent', () => {
  async function show(expiryDate: string | null, allowedToManageTeams: boolean, isLarge = true) {
    const { fixture } = await openPage(TeamAutoDeletionInfoPanelComponent, {
      isLarge,
      user: { permissions: { allowedToManageTeams } },
      inputs: { expiryDate },
    });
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
