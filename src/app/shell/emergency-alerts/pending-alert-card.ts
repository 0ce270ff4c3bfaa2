import { InjectionToken, Type } from '@angular/core';

/**
 * Loads the card that shows an alert (`trelva-news-alert-post`); the news area provides it. It takes
 * `alert`, `isAuthor`, `isGuestUser`, `isPending` and `showPopover`, and tells with `closeDialog` that
 * the user has read the alert. Without it, no alert is shown.
 */
export const LOAD_PENDING_ALERT_CARD = new InjectionToken<() => Promise<Type<unknown>>>(
  'the card of a pending alert',
);
