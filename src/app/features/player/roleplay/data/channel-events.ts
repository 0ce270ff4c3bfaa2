import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MessageDTO } from '@app/api/model/message-dto';
import { EventBusService } from '@app/core/events/event-bus.service';
import { ofCurrentAccount } from '@app/core/events/of-current-account';

type ChatbotEvent = 'add-chatbot-message' | 'chatbot-typing' | 'chatbot-session-end' | 'chatbot-error';

/** Listens to one conversation: not to other channels, nor to a channel of the same number in another account. */
export function injectChannelEvents(channelId: () => number | undefined) {
  const bus = inject(EventBusService);
  return (type: ChatbotEvent, listen: (message: MessageDTO) => void): void => {
    bus
      .on(type)
      .pipe(ofCurrentAccount(), takeUntilDestroyed())
      .subscribe(({ payload }) => {
        if (channelId() && payload.channelId === channelId()) {
          listen(payload);
        }
      });
  };
}
