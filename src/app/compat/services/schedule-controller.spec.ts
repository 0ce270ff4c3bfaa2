/*
 * Runs ScheduleController on fake timers with the clock fixed at noon on 10 January 2030, which
 * makes the delayed check and the default time exact.
 */
import { TestBed } from '@angular/core/testing';
import { setUpClient } from '@testing/client';
import { ScheduleController } from './schedule-controller';

/**
 * The clock is faked before the controller is made, because the constructor already reads the
 * current time.
 */
function open(resultHandler: (date: Date) => Promise<unknown> = () => Promise.resolve()) {
  setUpClient({});
  vi.useFakeTimers({ now: new Date(2030, 0, 10, 12) });
  const close = vi.fn();
  const request = { title: 'schedule', itemName: 'content', resultHandler };
  return { close, dialog: TestBed.runInInjectionContext(() => new ScheduleController(request, close)) };
}

afterEach(() => vi.useRealTimers());

it.each([
  [null, 'invalid_date_time'],
  [new Date(2030, 0, 9), 'schedule_in_the_past'],
])('tells of the day %s once the typing has stopped', async (day, error) => {
  const { dialog } = open();
  dialog.scheduleDate = day;
  // One millisecond short of the timeout nothing is reported; the next one fires the check.
  vi.advanceTimersByTime(1999);
  expect(dialog.error()).toBe('');
  vi.advanceTimersByTime(1);
  expect(dialog.error()).toBe(error);
  await expect(dialog.schedule()).rejects.toThrow(error);
});

it('closes with the chosen day at the chosen time, unless that is refused', async () => {
  const { dialog, close } = open(vi.fn().mockRejectedValueOnce(new Error()).mockResolvedValue(undefined));
  dialog.scheduleDate = new Date(2030, 1, 3);
  await dialog.schedule();
  expect([dialog.error(), close.mock.calls]).toEqual(['schedule_in_the_past', []]);

  await dialog.schedule();
  // The time was never set, so 12:01 is the default of one minute after noon, joined to 3
  // February.
  expect(close.mock.calls).toEqual([[new Date(2030, 1, 3, 12, 1)]]);
});
