import { isToday } from 'date-fns';

let latest = new Date();

/** The same date all day long, so that a template can ask for it: a tab may stay open over night. */
export const today = (): Date => (isToday(latest) ? latest : (latest = new Date()));
