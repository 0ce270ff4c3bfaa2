import { InjectionToken, Type } from '@angular/core';

/** Loads the bell of the wide header with its menu; the notifications area provides it. */
export const LOAD_NOTIFICATION_BELL = new InjectionToken<() => Promise<Type<unknown>>>(
  'the bell of the header',
);
