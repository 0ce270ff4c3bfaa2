import { format } from 'date-fns';

/** How many users a report lists for one period. */
export const MAX_LISTED_USERS = 250;

/** What a report is narrowed to. Without one it covers the whole company. */
export type ReportScope =
  | readonly [kind: 'user', user: { userId: number }]
  | readonly [kind: 'team', team: { teamId: number }]
  | null
  | undefined;

export function scopeQuery(scope: ReportScope): { userId?: number; teamId?: number } {
  if (!scope) {
    return {};
  }
  return scope[0] === 'user' ? { userId: scope[1].userId } : { teamId: scope[1].teamId };
}

/** The day as the user's calendar has it. */
export const calendarDay = (date: Date) => format(date, 'yyyy-MM-dd');

/** A moment in UTC, its zone written the way the server reads it. */
export const timestamp = (date?: Date) => date?.toISOString().replace('Z', '+0000');

/** The arguments that all reports over time end with. */
export type OverTime = [start: Date, end: Date, timeZone: string, binningMode: string, scope?: ReportScope];

export const overTimeQuery = (...[start, end, timeZone, binningMode, scope]: OverTime) => ({
  startDate: calendarDay(start),
  endDate: calendarDay(end),
  timeZone,
  binningMode,
  ...scopeQuery(scope),
});
