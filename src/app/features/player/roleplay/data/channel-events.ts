import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MessageDTO } from '@app/api/model/message-dto';
import { EventBusService } from '@app/core/events/event-bus.service';
import { isSameUser } from '@app/core/session/user/is-same-user';
import { selectCurrentUser } from '@app/core/store';
import { Store } from '@ngrx/store';

type ChatbotEvent = 'add-chatbot-message' | 'chatbot-typing' | 'chatbot-session-end' | 'chatbot-error';

/** Listens to one conversation: not to other channels, nor to a channel of the same number in another account. */
export function injectChannelEvents(channelId: () => number | undefined) {
  const bus = inject(EventBusService);
  const lifetime = inject(DestroyRef);
  const currentUser = inject(Store).selectSignal(selectCurrentUser);
  return (type: ChatbotEvent, listen: (message: MessageDTO) => void): void => {
    bus
      .on(type)
      .pipe(takeUntilDestroyed(lifetime))
      .subscribe(({ payload }) => {
        if (
          channelId() &&
          payload.channelId === channelId() &&
          isSameUser(currentUser())(payload.receivedForUser)
        ) {
          listen(payload);
        }
      });
  };
}
