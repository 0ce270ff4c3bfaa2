import { DestroyRef, EnvironmentInjector, inject } from '@angular/core';
import { rehearse } from '@app/core/util/rehearse';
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

/** Makes the first message of each kind faster, while the browser has nothing to do. */
export function rehearseRowsWhenIdle(): void {
  const injector = inject(EnvironmentInjector);
  const page = inject(DestroyRef);

  const rehearseRows = ([message, ...rest]: ChatMessage[]) =>
    window.requestIdleCallback?.(() => {
      if (message && !page.destroyed) {
        rehearse(ChatMessageComponent, injector, { message, currentUserId: OWN.user.userId });
        rehearseRows(rest);
      }
    });
  rehearseRows(SAMPLES);
}
