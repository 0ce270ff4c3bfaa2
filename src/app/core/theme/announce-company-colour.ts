/*
 * Turns three values of the store into one event: an effect reads them as signals and emits
 * `set-theme-color`, which `ThemeService` listens for.
 */
import { effect, inject } from '@angular/core';
import { EventBusService } from '@app/core/events/event-bus.service';
import { selectEnterpriseBaseColour, selectInitialPassword, selectShowTermsOfUse } from '@app/core/store';
import { Store } from '@ngrx/store';

/** Once nothing stands between the user and the client, it takes the colour of the company. */
export function announceCompanyColour(): void {
  const store = inject(Store);
  const eventBus = inject(EventBusService);
  const baseColour = store.selectSignal(selectEnterpriseBaseColour);
  const hasInitialPassword = store.selectSignal(selectInitialPassword);
  const hasOpenTerms = store.selectSignal(selectShowTermsOfUse);
  // Needs an injection context, like the calls of `inject` above. It runs again when a signal that
  // it read last time changes.
  effect(() => {
    const baseColor = baseColour();
    // `null` passes on purpose: it makes the theme go back to the configured colours.
    if (baseColor !== undefined && !hasInitialPassword() && !hasOpenTerms()) {
      eventBus.emit({ type: 'set-theme-color', payload: { baseColor } });
    }
  });
}
