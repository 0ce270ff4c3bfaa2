/*
 * Checks that the offer of notifications survives both a change of page and another notice, and
 * that it ends with the user's press. Each case runs the same path and differs in the button and
 * the expected answer.
 */
import { TestBed } from '@angular/core/testing';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { openPage } from '@testing/page';
import { ShellPrompts } from './shell-prompts';

describe('the offer to allow notifications', () => {
  it.each([
    ['notifications_allow', true],
    ['close', false],
  ])('outlasts other pages and notices, until the user presses %s', async (button, answer) => {
    const page = await openPage('/home', { providers: [ShellPrompts] });
    // Not awaited here, because the promise resolves only after the press below.
    const offer = TestBed.inject(ShellPrompts).offerNotifications();
    await page.expectNotice('notifications_offer');
    await page.goTo('/messages');
    // This error takes the place of the offer; once it is closed, the offer has to appear again by
    // itself.
    TestBed.inject(SnackBarNotificationService).error('server_error');
    await (await page.expectNotice('server_error')).press('close');
    await (await page.expectNotice('notifications_offer')).press(button);
    expect(await offer).toBe(answer);
  });
});
