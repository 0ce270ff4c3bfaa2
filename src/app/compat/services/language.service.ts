import { Injectable, inject } from '@angular/core';
import { EventBusService } from '@app/core/events/event-bus.service';
import { getSupportedLanguages } from '@app/core/language/languages';

/** The older pages share their texts and formats with all others, so announcing a language switches it. */
@Injectable({ providedIn: 'root' })
export class Language {
  private readonly eventBus = inject(EventBusService);

  readonly languages = getSupportedLanguages();

  set(code?: string): void {
    if (code) {
      this.eventBus.emit({ type: 'LANGUAGE_SET', payload: code });
    }
  }
}
