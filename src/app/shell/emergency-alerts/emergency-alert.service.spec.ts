/*
 * Checks the path of an alert from the store to a dialog in the document and back out again. A
 * small card takes the place of the real one, handed in through the same token that the service
 * injects, and its button reports the alert as read. The tests add, change and withdraw alerts by
 * dispatching actions, then wait until the texts of the open dialogs match.
 */
import { ChangeDetectionStrategy, Component, Type, input, output } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CurrentUserActions, EmergencyAlertActions, PendingAlert } from '@app/core/store';
import { TestClient, setUpClient } from '@testing/client';
import { EmergencyAlertService } from './emergency-alert.service';
import { LOAD_PENDING_ALERT_CARD } from './pending-alert-card';

/** Stands for the card of the news area. */
@Component({
  template: `
    <p>{{ alert().message }}{{ isGuestUser() ? ' (guest)' : '' }}</p>
    <button (click)="closeDialog.emit(alert().id)">Read</button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class CardComponent {
  /**
   * The inputs and the output have to match the names that the dialog binds. `isPending` and
   * `showPopover` are therefore declared although this template has no use for them.
   */
  readonly alert = input.required<PendingAlert>();
  readonly isAuthor = input.required<boolean>();
  readonly isGuestUser = input.required<boolean>();
  readonly isPending = input(false);
  readonly showPopover = input(true);
  readonly closeDialog = output<number>();
}

describe('EmergencyAlertService', () => {
  const loadCard = vi.fn<() => Promise<Type<unknown>>>();
  let client: TestClient;
  const add = (id: number, message: string) =>
    client.store.dispatch(EmergencyAlertActions.addPendingAlert({ alert: { id, message } }));
  // One text for each open dialog, so a second dialog on top of the first would show up as an
  // extra entry.
  const dialogs = () =>
    [...document.querySelectorAll('mat-dialog-container')].map(
      dialog => dialog.querySelector('p')?.textContent,
    );
  const expectDialogs = (...texts: string[]) => vi.waitFor(() => expect(dialogs()).toEqual(texts));

  beforeEach(() => {
    // The reset also drops a rejection that an earlier test may have left queued.
    loadCard.mockReset().mockResolvedValue(CardComponent);
    client = setUpClient({ providers: [{ provide: LOAD_PENDING_ALERT_CARD, useValue: loadCard }] });
    TestBed.inject(EmergencyAlertService).init();
  });

  it('shows one alert after another, each until it has been read', async () => {
    add(1, 'Fire');
    add(2, 'Flood');
    await expectDialogs('Fire');
    // Escape must have no effect: the way on to the second alert is the button of the card.
    document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));
    document.querySelector<HTMLElement>('mat-dialog-container button')?.click();
    await expectDialogs('Flood');
    document.querySelector<HTMLElement>('mat-dialog-container button')?.click();
    await expectDialogs();
  });

  it('shows the new text of an alert in the open dialog', async () => {
    add(1, 'Fire');
    await expectDialogs('Fire');
    // Adding an alert with a known id replaces its text, and the open dialog has to follow.
    add(1, 'Fire in hall 2');
    await expectDialogs('Fire in hall 2');
  });

  it('closes the dialog of an alert that is withdrawn', async () => {
    add(1, 'Fire');
    await expectDialogs('Fire');
    client.store.dispatch(EmergencyAlertActions.removePendingAlert({ id: 1 }));
    await expectDialogs();
  });

  it('tells the card about a guest', async () => {
    client.store.dispatch(
      CurrentUserActions.setCurrentUserData({ userProfile: { role: 'ROLE_GUEST_USER', permissions: {} } }),
    );
    add(1, 'Fire');
    await expectDialogs('Fire (guest)');
  });

  it('tries again when the dialog cannot be loaded', async () => {
    // Just the timers are faked, so that the retry delay can be skipped while promises go on as
    // usual.
    vi.useFakeTimers({ toFake: ['setTimeout', 'setInterval'] });
    // Fails the first load only; the second call gets the card again from the default set in
    // `beforeEach`.
    loadCard.mockRejectedValueOnce(new Error('offline'));
    add(1, 'Fire');
    await vi.advanceTimersByTimeAsync(100);
    // The failure has to be reported as well as retried, or nobody would learn of it.
    await vi.waitFor(() => expect(client.takeErrors()).toEqual([new Error('offline')]));
    expect(dialogs()).toEqual([]);
    // Lets the delay before the retry run out.
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    await expectDialogs('Fire');
  });
});
