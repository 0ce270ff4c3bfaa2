import type { MobileHeaderData } from '@app/core/store';

/** A route's data for the bar above its page on small screens. The title is a translation key. */
export const mobileHeader = (title: string, buttons: MobileHeaderData = { allowToBack: true }) => ({
  mobileHeader: { title, ...buttons } satisfies MobileHeaderData,
});
