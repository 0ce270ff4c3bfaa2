import { DestroyRef, EnvironmentInjector, createComponent, inject } from '@angular/core';
import { ChatMessage } from '../../state';
import { ChatMessageComponent } from './chat-message.component';

const OWN = { channelId: 0, message: '…', timestamp: '2000-01-01T00:00:00Z', user: { userId: 0 } };

/** One of each kind of content that asks the server for nothing. */
const SAMPLES = [
  { ...OWN, user: { userId: 1, screenName: '…' }, message: 'example.org' },
  { ...OWN, status: 'PENDING', repliedMessage: OWN },
  { ...OWN, deleted: true },
  { ...OWN, attachedMedia: [{ mime: 'audio/' }] },
  {
    ...OWN,
    attachedApp: {
      item: { options: ['…'] },
      statistics: { aggregateResponses: [1], answeredCount: 1, totalAnswerCount: 1 },
    },
  },
] as ChatMessage[];

/**
 * The first message of a kind takes several times as long as the next: its code is compiled, its styles are
 * added and its icons parsed. So each kind is made once out of sight, while the browser has nothing to do.
 */
export function rehearseRowsWhenIdle(): void {
  const environmentInjector = inject(EnvironmentInjector);
  const page = inject(DestroyRef);

  const rehearse = ([message, ...rest]: ChatMessage[]) =>
    window.requestIdleCallback?.(() => {
      if (message && !page.destroyed) {
        const row = createComponent(ChatMessageComponent, { environmentInjector });
        row.setInput('message', message);
        row.setInput('currentUserId', OWN.user.userId);
        row.changeDetectorRef.detectChanges();
        row.destroy();
        rehearse(rest);
      }
    });
  rehearse(SAMPLES);
}
