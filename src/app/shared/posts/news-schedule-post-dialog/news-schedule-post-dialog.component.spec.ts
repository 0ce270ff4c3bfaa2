/*
 * Opens the schedule dialog through `DialogService`, as the app does, and works its fields and
 * button through harnesses. The clock is faked at 14 March 2026, 10:15:40, because what counts as
 * past depends on it. `open` returns the harnesses and a spy that records what the dialog closes
 * with.
 */
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatButtonHarness } from '@angular/material/button/testing';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { PlannedTimeHarness } from '@app/shared/pickers/planned-time/planned-time.harness';
import { setUpClient } from '@testing/client';
import { NewsSchedulePostDialogComponent } from './news-schedule-post-dialog.component';

/**
 * The dialog renders outside any component; this empty one only provides a fixture from which the
 * document-wide loader is made.
 */
@Component({ template: '' })
class Host {}

describe('NewsSchedulePostDialogComponent', () => {
  // The clock keeps running with real time, since waiting in the harnesses and in `vi.waitFor`
  // could otherwise hang on timers that never fire.
  beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 2, 14, 10, 15, 40), shouldAdvanceTime: true }));
  afterEach(() => vi.useRealTimers());

  const open = async (inputDate: Date) => {
    setUpClient();
    const loader = TestbedHarnessEnvironment.documentRootLoader(TestBed.createComponent(Host));
    const dialog = TestBed.inject(DialogService).open(NewsSchedulePostDialogComponent, {
      data: { title: 'schedule_post', itemName: 'post', inputDate, minDate: new Date() },
    });
    // Called once the dialog closes, whether with a time or without, so an uncalled spy means it
    // is still open.
    const closedWith = vi.fn();
    void dialog.then(closedWith);
    const time = await loader.getHarness(PlannedTimeHarness);
    const button = await loader.getHarness(MatButtonHarness.with({ text: 'schedule' }));
    return { time, button, closedWith };
  };

  it('answers with the chosen day and time', async () => {
    const { time, button, closedWith } = await open(new Date(2026, 2, 14, 10, 16, 40));
    // An incomplete time blocks the button; the full one entered next frees it again.
    await time.enter({ hours: '' });
    expect(await time.getError()).toBe('invalid_date_time');
    expect(await button.isDisabled()).toBe(true);
    await time.enter({ date: '03/20/2026', hours: '7', minutes: '5' });
    await button.click();
    // Months count from 0, so 2 is March.
    await vi.waitFor(() => expect(closedWith).toHaveBeenCalledWith(new Date(2026, 2, 20, 7, 5)));
  });

  it('refuses a time in the past at once', async () => {
    // 9:00 lies before 10:15:40, and the error must show although nothing was touched.
    const { time, button } = await open(new Date(2026, 2, 14, 9));
    expect(await time.getError()).toBe('schedule_in_the_past');
    expect(await button.isDisabled()).toBe(true);
  });

  it('notices that the proposed time has passed while it stood open', async () => {
    const { time, button, closedWith } = await open(new Date(2026, 2, 14, 10, 16, 40));
    // Moves the clock past the proposed 10:16 without touching the form. The button is therefore
    // still enabled, and only the check made on pressing it finds the error.
    vi.setSystemTime(new Date(2026, 2, 14, 10, 17));
    await button.click();
    expect(await time.getError()).toBe('schedule_in_the_past');
    expect(closedWith).not.toHaveBeenCalled();
  });
});
