import { format } from 'date-fns';

/** How many users a report lists for one period. */
export const MAX_LISTED_USERS = 250;

/** The day as the user's calendar has it. */
export const calendarDay = (date: Date) => format(date, 'yyyy-MM-dd');

/** A moment in UTC, its zone written the way the server reads it. */
export const timestamp = (date?: Date) => date?.toISOString().replace('Z', '+0000');
