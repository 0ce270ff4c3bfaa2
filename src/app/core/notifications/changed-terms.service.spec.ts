/*
 * Sends changes of the terms through the event bus and watches the prompt, the store and the
 * dispatched actions. The prompt is a mock whose promise each test controls, so a dialog can stay
 * open while further changes arrive. Signing out is recognised by the type of its action,
 * collected from the store's stream of actions.
 */
import { TestBed } from '@angular/core/testing';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { TestClient, setUpClient } from '@testing/client';
import { EventBusService } from '../events/event-bus.service';
import { selectTermsOfUse } from '../store';
import { ChangedTermsService } from './changed-terms.service';
import { NotificationPrompts } from './notification-prompts';

describe('ChangedTermsService', () => {
  const confirmChangedTerms = vi.fn();
  let client: TestClient;
  let actions: string[];
  const signOut = '[Authentication service] unsubscribe push notification and logout';

  beforeEach(() => {
    // Takes away the answers of the test before, and its count of calls.
    confirmChangedTerms.mockReset();
    client = setUpClient({
      user: { userId: 7 },
      providers: [{ provide: NotificationPrompts, useValue: { confirmChangedTerms } }],
    });
    actions = [];
    // Subscribed before the service starts, so that no action of it is missed.
    TestBed.inject(ScannedActionsSubject).subscribe((action: Action) => actions.push(action.type));
    TestBed.inject(ChangedTermsService).init();
  });

  // By default the message is for the signed-in account; another companyId makes it one for an
  // account in the background, even with the same userId.
  async function change(mediaUUID: string, companyId = 'acme'): Promise<void> {
    TestBed.inject(EventBusService).emit({
      type: 'TERMS_OF_USE_CHANGED',
      payload: {
        messageType: 'TERMS_OF_USE_CHANGED',
        enterprise: { termsOfUse: { mediaUUID } },
        receivedForUser: { userId: 7, screenName: 'Ann', companyId },
      },
    });
    // Gives a prompt that has already settled the time to be handled before the next change.
    await new Promise(resolve => setTimeout(resolve));
  }

  it('asks once for several changes, with the newest terms, and signs out who refuses', async () => {
    let answer: (isAccepted: boolean) => void = () => undefined;
    // The promise's function runs at once, so "answer" is ready before the first change and the
    // dialog stays open until it is called.
    confirmChangedTerms.mockReturnValue(new Promise<boolean>(resolve => (answer = resolve)));
    await change('terms-1');
    await change('terms-2');
    expect(confirmChangedTerms).toHaveBeenCalledTimes(1);
    // The second change opened no dialog, yet its terms are stored, because storing comes before
    // the step that skips changes during a prompt.
    expect(TestBed.inject(Store).selectSignal(selectTermsOfUse)()).toEqual({ mediaUUID: 'terms-2' });
    expect(actions).not.toContain(signOut);
    answer(false);
    await vi.waitFor(() => expect(actions).toContain(signOut));
  });

  it('goes on after an acceptance and after a failure', async () => {
    // The first prompt fails and the second is accepted. The failure must be reported without
    // ending the subscription, or "terms-2" would go unasked. It must not count as a refusal
    // either.
    confirmChangedTerms.mockRejectedValueOnce(new Error('not loaded')).mockResolvedValue(true);
    await change('terms-1');
    await change('terms-2');
    expect(confirmChangedTerms).toHaveBeenCalledTimes(2);
    expect(client.takeErrors()).toEqual([new Error('not loaded')]);
    expect(actions).not.toContain(signOut);
  });

  it('leaves accounts in the background alone', async () => {
    await change('terms-1', 'birch');
    expect(confirmChangedTerms).not.toHaveBeenCalled();
  });
});
